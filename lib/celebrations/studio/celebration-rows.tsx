/** The rows of options that only a celebration's card has. */
import { Image, StyleSheet } from 'react-native';

import { toggleItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { Choices, ChoicesOrNone, NoneOption, Option } from '@/studio/bar/option';
import { StudioField } from '@/studio/bar/studio-field';
import { BADGE_SHAPES } from '@/studio/drawings/badge-path';
import { Hat, hatColorsFor } from '@/studio/drawings/hat';
import { HATS } from '@/studio/drawings/hat-parts';
import { BURSTS } from '@/studio/festive/sunburst';
import type { Studio } from '@/studio/frame/use-studio';
import { Icon } from '@/ui/kit/icon';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from '../card/card-content';
import type { CelebrationTexts } from '../card/celebration-texts';
import { BACKGROUNDS, type CelebrationLook, DOODLES, MOODS } from './celebration-look';
import { backdropFill, BackdropGlyph, BadgeGlyph, BurstGlyph, TextGlyph } from './previews';
import { usePickPhoto } from './use-pick-photo';

/**
 * In characters, as the `maxLength` of the fields below.
 */
const LONGEST = { eyebrow: 40, title: 50 };

/**
 * What the rows have in common. `look` holds the user's own choices and may lack any field, and
 * `content` is what the card shows. Rows write through `studio.change` only, never to `content`.
 */
export interface RowProps {
  studio: Studio<CelebrationLook>;
  content: CardContent;
}

/** Shows and hides each text. */
export function TextsRow({ studio: { look, change } }: RowProps) {
  const { t } = useTranslation();
  // Absent means that nothing is hidden.
  const { hidden = [] } = look;
  return (['eyebrow', 'title', 'phrase', 'statsIntro'] as const).map((text) => {
    // The phrase isn't among the hideable texts. It is hidden by being empty, so undefined, the
    // celebration's own caption, counts as shown.
    const shown = text === 'phrase' ? look.phrase !== '' : !hidden.includes(text);
    // Hiding the phrase overwrites it, so showing it again brings back the celebration's caption
    // and not one the user typed: 'Ours' becomes '' and then undefined. The other texts keep their
    // wording, as only their names go in and out of `hidden`.
    const toggle = () =>
      text === 'phrase'
        ? change({ phrase: shown ? '' : undefined }, 'phrase')
        : change({ hidden: toggleItem(hidden, text) });
    return (
      <Option key={text} label={t(`share.texts.${text}`)} selected={shown} onPress={toggle}>
        <TextGlyph text={text} shown={shown} />
      </Option>
    );
  });
}

/**
 * A hidden text has no field. `??` and not `||` matters for the values: a field that the user has
 * emptied holds '' and stays empty while they type on, instead of filling up with the default
 * again. The default itself is only displayed, and enters the look no sooner than the text is
 * edited.
 */
export function TextFields({ studio: { look, change }, texts }: RowProps & { texts: CelebrationTexts }) {
  const { t } = useTranslation();
  return (
    <>
      {!look.hidden?.includes('eyebrow') && (
        <StudioField
          label={t('share.texts.eyebrow')}
          value={look.eyebrowText ?? texts.defaultEyebrow}
          maxLength={LONGEST.eyebrow}
          onChangeText={(eyebrowText) => change({ eyebrowText }, 'eyebrow')}
        />
      )}
      {!look.hidden?.includes('title') && (
        <StudioField
          label={t('share.texts.title')}
          // A field of one line would swallow the break, and with it the space between two words.
          value={look.titleText ?? texts.defaultTitle.replaceAll('\n', ' ')}
          maxLength={LONGEST.title}
          onChangeText={(titleText) => change({ titleText }, 'title')}
        />
      )}
    </>
  );
}

/**
 * The caption has three states: undefined for the celebration's own, '' for none, and anything
 * else for one typed by the user, in which case neither option is marked.
 */
export function PhraseRow({ studio: { look, change } }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <Option
        label={t('share.phraseOriginal')}
        icon="reset"
        selected={look.phrase === undefined}
        onPress={() => change({ phrase: undefined }, 'phrase')}
      />
      <NoneOption selected={look.phrase === ''} onPress={() => change({ phrase: '' }, 'phrase')} />
    </>
  );
}

/**
 * The mark follows `content`, since the look has no background until one is chosen. Picking
 * `vivid` stores it by name, which `sameDesign` treats like an absent one.
 */
export function BackgroundRow({ studio, content }: RowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Choices
      values={BACKGROUNDS}
      chosen={content.background}
      labelOf={(background) => t(`share.backgrounds.${background}`)}
      previewOf={(background) => <BackdropGlyph background={background} content={content} />}
      fillOf={(background) => backdropFill(colors, content.kind, background)}
      onChoose={(background) => studio.change({ background })}
    />
  );
}

/**
 * A look may list several doodles, but this row sets one at a time and marks the first: with
 * `['star', 'heart']` the star is marked, and a tap on the crown leaves `['crown']`. Undefined
 * goes back to the celebration's own doodles, while 'none' asks for a card without them.
 */
export function DoodlesRow({ studio: { look, change }, content }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <Option
        label={t('share.phraseOriginal')}
        icon="reset"
        selected={look.doodles === undefined}
        onPress={() => change({ doodles: undefined })}
      />
      <ChoicesOrNone
        values={DOODLES}
        chosen={look.doodles === 'none' ? 'none' : look.doodles?.[0]}
        labelOf={(name) => t(`share.doodles.${name}`)}
        previewOf={(name) => <Icon name={name} color={content.palette.on} />}
        onChoose={(name) => change({ doodles: name === 'none' ? name : [name] })}
      />
    </>
  );
}

/**
 * There is no option for no mood, as the mascot needs a face. The reset removes the field, so the
 * celebration decides again.
 */
export function MoodRow({ studio: { look, change } }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <Option
        label={t('share.original')}
        icon="reset"
        selected={!look.mood}
        onPress={() => change({ mood: undefined })}
      />
      <Choices
        values={MOODS}
        chosen={look.mood}
        labelOf={(mood) => t(`share.moods.${mood}`)}
        previewOf={(mood) => <Mascot size={40} mood={mood} />}
        onChoose={(mood) => change({ mood })}
      />
    </>
  );
}

/**
 * 'none' is stored like a hat and isn't the same as an absent field, which leaves the matter to
 * the celebration. Until the user chooses, `look.hat` is undefined. The previews take their colors
 * from the theme and the kind of celebration.
 */
export function HatRow({ studio: { look, change }, content }: RowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ChoicesOrNone
      values={HATS}
      chosen={look.hat}
      labelOf={(hat) => t(`share.hats.${hat}`)}
      previewOf={(hat) => <Hat kind={hat} size={26} {...hatColorsFor(hat, colors, content.kind)} />}
      onChoose={(hat) => change({ hat })}
    />
  );
}

/**
 * As with the hats, 'none' is a value that is stored, and `look.burst` is undefined before the
 * first choice.
 */
export function BurstRow({ studio: { look, change } }: RowProps) {
  const { t } = useTranslation();
  return (
    <ChoicesOrNone
      values={BURSTS}
      chosen={look.burst}
      labelOf={(burst) => t(`share.bursts.${burst}`)}
      previewOf={(burst) => <BurstGlyph burst={burst} />}
      onChoose={(burst) => change({ burst })}
    />
  );
}

/**
 * Without a choice the scallop is marked, so this fallback has to agree with the outline that the
 * card draws by default.
 */
export function BadgeRow({ studio: { look, change } }: RowProps) {
  const { t } = useTranslation();
  return (
    <ChoicesOrNone
      values={BADGE_SHAPES}
      chosen={look.badge ?? 'scallop'}
      labelOf={(shape) => t(`share.badges.${shape}`)}
      previewOf={(shape) => <BadgeGlyph shape={shape} />}
      onChoose={(badge) => change({ badge })}
    />
  );
}

/**
 * Offers the mascot, the photos of the month and one from the gallery. A photo that is set but
 * isn't among `monthPhotos` counts as coming from the gallery: with photos a and b, a look with c
 * marks the gallery. If a photo leaves `monthPhotos` while it is on the card, the mark moves there
 * too.
 */
export function PhotoRow({
  studio: { look, change },
  monthPhotos,
}: RowProps & { monthPhotos: readonly string[] }) {
  const { t } = useTranslation();
  // The picked photo ends up in the same field as one of the month's, so choosing either replaces
  // the other.
  const pickPhoto = usePickPhoto((photo) => change({ photo }));
  // The mascot is marked for null as well as for an absent photo, and choosing it stores null.
  return (
    <>
      <Option label={t('share.mascot')} selected={!look.photo} onPress={() => change({ photo: null })}>
        <Mascot size={40} />
      </Option>
      <Choices
        values={monthPhotos}
        chosen={look.photo}
        labelOf={() => t('share.monthPhoto')}
        previewOf={(uri) => <Image source={{ uri }} style={StyleSheet.absoluteFill} />}
        onChoose={(photo) => change({ photo })}
      />
      <Option
        label={t('share.gallery')}
        icon="gallery"
        selected={!!look.photo && !monthPhotos.includes(look.photo)}
        onPress={pickPhoto}
      />
    </>
  );
}
