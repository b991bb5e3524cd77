/*
 * Turns a celebration's address into the words that its card starts with. The address first
 * becomes translation keys, and these count only if both a title and a text exist for them;
 * otherwise the card gets the name and the general label. An achievement is worded differently
 * from the rest, with its own title moved into the phrase. The number for the sticker is found
 * along with the keys, so it can outlive a missing text.
 */
import { decimalText } from '@/data/values/decimal-text';
import { hasText, textOfCode, type Translate } from '@/i18n/i18n';

import { PREGNANCY_MOMENTS } from '../pregnancy-moments';
import { achievementOf, type CelebrationAddress } from './decorations';

/** What a card says until the user writes something else. */
export interface CelebrationTexts {
  defaultEyebrow: string;
  defaultTitle: string;
  defaultPhrase: string;
  /** On the number sticker. */
  bigNumber?: string;
}

/** The moment without a week counts the days that are left. */
const DAYS_TO_GO = 30;

/** A celebration that this version doesn't know has the `name` for its title, and the plain label. */
export function celebrationTexts(
  t: Translate,
  address: CelebrationAddress,
  name: string,
  language: string,
): CelebrationTexts {
  // Worked out for whatever kind comes in, so it means something only where the value is a number;
  // the texts of a record use it.
  const hours = decimalText(Number(address.value), language);
  const keys = keysOf(address, hours);
  const [title, text] = [`celebrate.${keys?.texts}.title`, `celebrate.${keys?.texts}.text`];
  const { bigNumber } = keys ?? {};
  // `keys` is tested first, since without it both keys above merely contain the word "undefined".
  // Month 14 does have keys but no texts, so it ends here with its number 14 kept.
  if (!keys || !hasText(title) || !hasText(text)) {
    return { defaultEyebrow: t('celebrate.eyebrow'), defaultTitle: name, defaultPhrase: '', bigNumber };
  }

  const defaultEyebrow = textOfCode(t, 'celebrate.eyebrows', keys.eyebrow, t('celebrate.eyebrow'));
  // The title is the same for all achievements, and which one it was is told in the phrase. No
  // `bigNumber` is returned.
  if (address.kind === 'achievement') {
    return {
      defaultEyebrow,
      defaultTitle: t('celebrate.achievementTitle'),
      defaultPhrase: `${t(title)} · ${t(text)}`,
    };
  }
  const values = { name, hours };
  return { defaultEyebrow, defaultTitle: t(title, values), defaultPhrase: t(text, values), bigNumber };
}

/**
 * Undefined means that the kind or value isn't recognised. A result is still no promise that its
 * texts exist, which the caller checks.
 */
function keysOf(
  address: CelebrationAddress,
  hours: string,
): { texts: string; eyebrow: string; bigNumber?: string } | undefined {
  const { kind, value } = address;
  // Normalises the key but not the sticker: '06' looks up `month.6` and still shows 06. A word
  // gives NaN, whose key has no text.
  const n = Number(value);
  switch (kind) {
    case 'month':
    case 'year':
      return { texts: `${kind}.${n}`, eyebrow: `${kind}${n}`, bigNumber: value };
    case 'days':
      // Day 0 has a label of its own and no number, as 0 isn't above 0. For 1000 the label is the
      // shared `days` and the sticker says 1000.
      return {
        texts: `days.${n}`,
        eyebrow: n === 0 ? 'days0' : 'days',
        bigNumber: n > 0 ? value : undefined,
      };
    case 'record':
      // NaN fails this comparison as zero does, so 'long' gets the plain card.
      return n > 0 ? { texts: 'record', eyebrow: 'record', bigNumber: `${hours}h` } : undefined;
    case 'special':
      return { texts: `special.${value}`, eyebrow: value };
    case 'pregnancy': {
      // The moment's week goes on the sticker, or 30 for the one without a week. An unknown value
      // also reaches that 30, but the return below then drops it with the rest.
      const moment = PREGNANCY_MOMENTS.find(({ id }) => id === value);
      const bigNumber = String(moment?.week ?? DAYS_TO_GO);
      return moment && { texts: `pregnancy.${value}`, eyebrow: `pregnancy_${value}`, bigNumber };
    }
    default:
      return achievementOf(address) && { texts: `achievements.${value}`, eyebrow: 'achievement' };
  }
}
