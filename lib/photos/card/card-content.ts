/*
 * Turns a subject and the look chosen for it into the plain values that a card draws: prints with
 * labels, colours, phrase, stickers and art. `cardContent` fills in the look's defaults, lets
 * `cardPhotos` settle the layout, and then words each shot with `itemFor`. Nothing here keeps
 * state, so the same input in another theme or language just gives another result.
 */
import type { Baby } from '@/data/records/baby';
import type { Series } from '@/data/records/photo-series';
import { calendarText } from '@/data/time/calendar-text';
import { withItem } from '@/data/values/with-item';
import { hasText, type Translate } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { weekInfo } from '@/pregnancy/weeks/pregnancy-weeks';
import { numberColors } from '@/studio/stickers/number-colors';
import { stickersOf } from '@/studio/stickers/sticker-kinds';
import type { Theme } from '@/ui/theme/theme';
import { styleOf } from '@/ui/theme/theme-styles';

import { isBirthdaySlot, slotText } from '../monthly/monthly-slots';
import { cardPhotos, type Shot, type Shots } from './card-photos';
import { type PhotoLabel, type PhotoLook, STICKER_SIZES, withDefaults } from './photo-look';

/** From this size on the photo leaves no room for texts. */
const FILLING = 0.8;
/** The last month that has a phrase of its own. */
const LAST_PHRASE = 11;
const CONFETTI_COLORS = ['feed', 'firsts', 'diaper', 'growth', 'sleep'] as const;

/** What a card is about, whatever its look. */
export interface Subject extends Shots {
  baby: Pick<Baby, 'name' | 'sex'>;
  counted: Series;
  growth: string;
}

export interface PhotoCardItem {
  uri: string;
  label: string;
  caption: string;
}

interface Wording {
  t: Translate;
  language: string;
}

/**
 * Taken from the return value, so a field added or renamed in `cardContent` reaches the prints
 * without a second declaration.
 */
export type CardContent = ReturnType<typeof cardContent>;

/** All that the card and its menus show, for one look. */
export function cardContent(subject: Subject, own: PhotoLook, theme: Theme, wording: Wording) {
  const { baby, counted, current, growth } = subject;
  const { t } = wording;
  const look = withDefaults(own);
  // Only the accent falls back to `sleep`. `look.color` is left as it is, because the prints read
  // it to choose between the accent and a gallery colour for their pegs.
  const colorKind = look.color ?? 'sleep';
  const accent = theme.colors.activity[colorKind];
  // Set only for weeks, so it also serves as the test for the size sticker and for turning
  // birthday months into years: month 36 reads 3, week 36 reads 36.
  const week = counted === 'week' ? weekInfo(current.n) : undefined;
  // `layout` can differ from `look.layout`: without photos for the wanted one it is `single`,
  // while `look` keeps the wish.
  const { layouts, layout, shots } = cardPhotos(subject, look.layout);
  const suggested = suggestedPhrase(subject, t);

  return {
    look,
    n: current.n,
    uri: photoUri(current.file),
    layouts,
    layout,
    items: shots.map((shot) => itemFor(shot, look.label, subject, wording)),
    colorKind,
    accent,
    ink: inkOn(look.background, accent, theme),
    confetti: CONFETTI_COLORS.map((kind) => theme.colors.activity[kind].base),
    age: ageCaption(counted, current.n, t),
    phrase: { none: '', auto: suggested, custom: look.phrase ?? '' }[look.phraseMode],
    growth,
    textsShown: look.size < FILLING,
    stickers: week ? stickersOf(look) : withItem(stickersOf(look), 'size', false),
    stickerSize: own.stickerSize ?? STICKER_SIZES.medium,
    art: {
      sex: baby.sex === 'girl' ? ('girl' as const) : ('boy' as const),
      name: baby.name,
      number: String(!week && isBirthdaySlot(current.n) ? current.n / 12 : current.n),
      ...numberColors(look.background, accent),
      colorKind,
      bubbleText: t('share.photo.bubbleText'),
      week,
    },
  };
}

/** None leaves a frame white. */
export function frameTint({ frame = 'white' }: PhotoLook, { colors }: Theme): string | undefined {
  return frame === 'white' ? undefined : colors.activity[frame].soft;
}

function ageCaption(counted: Series, n: number, t: Translate): string {
  return counted === 'week' ? t('pregnancy.belly.week', { week: n }) : t(...slotText('month', n));
}

function itemFor(shot: Shot, kind: PhotoLabel, { baby, counted }: Subject, wording: Wording): PhotoCardItem {
  // Uses the shot's own number, not the card's, so month 2 beside month 3 says "2 months".
  const age = ageCaption(counted, shot.n, wording.t);
  const label =
    kind === 'date'
      ? calendarText(shot.at, 'dayMonthYear', wording.language)
      : { nameAge: baby.name, name: baby.name, age, colorful: '', none: '' }[kind];
  // Only `nameAge` fills both lines, the name above and the age below. An empty label makes the
  // print leave out its texts.
  return { uri: photoUri(shot.file), label, caption: kind === 'nameAge' ? age : '' };
}

function suggestedPhrase({ baby, counted, current: { n } }: Subject, t: Translate): string {
  if (counted === 'week')
    return t('pregnancy.home.sizeAs', { what: t(`pregnancy.sizes.${weekInfo(n).size}`) });
  // The key is built from the number, so `hasText` has to confirm it before `t` gets it. From
  // month 12 on, or without such a text, the general phrase is used.
  const key = `celebrate.month.${n}.text`;
  return n <= LAST_PHRASE && hasText(key) ? t(key, { name: baby.name }) : t('celebrate.eyebrow');
}

/** The colours of what is written on a backdrop. */
function inkOn(background: string, accent: { on: string; onMuted: string }, theme: Theme) {
  // Solid and gradient backdrops are in the accent's colour and need the ink made for it. A night
  // backdrop is dark in a light theme too, so its ink comes from the dark variant of the same
  // style.
  if (background === 'solid' || background === 'gradient') return { text: accent.on, muted: accent.onMuted };
  const { colors } = background === 'night' ? styleOf(theme.styleId).dark : theme;
  return { text: colors.text, muted: colors.textMuted };
}
