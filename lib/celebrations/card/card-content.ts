import type { Baby } from '@/data/records/baby';
import type { Translate } from '@/i18n/i18n';
import { numberColors } from '@/studio/stickers/number-colors';
import type { StickerArtProps } from '@/studio/stickers/sticker-art';
import { stickersOf } from '@/studio/stickers/sticker-kinds';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName, Theme } from '@/ui/theme/theme';

import type { Achievement } from '../achievements';
import type { CelebrationLook } from '../studio/celebration-look';
import type { CelebrationTexts } from './celebration-texts';
import type { CelebrationDecor } from './decorations';

/** What is celebrated, and for whom. */
export interface Occasion extends CelebrationTexts {
  decor: CelebrationDecor;
  /** Its icon stands in the mascot's place. */
  achievement?: Achievement;
  baby: Pick<Baby, 'name' | 'sex'>;
}

/** What is on a card: each thing as the look has it, or else as the occasion does. An empty text isn't drawn. */
export function cardContent(occasion: Occasion, look: CelebrationLook, theme: Theme, t: Translate) {
  const { decor, achievement, baby, bigNumber } = occasion;
  const kind: PaletteName = look.color ?? decor.kind;
  const palette = theme.colors.activity[kind];
  const doodles: readonly IconName[] = look.doodles === 'none' ? [] : (look.doodles ?? decor.icons);
  const background = look.background ?? 'vivid';
  const art: Omit<StickerArtProps, 'kind' | 'size'> = {
    sex: baby.sex === 'girl' ? 'girl' : 'boy',
    name: baby.name,
    number: bigNumber ?? '',
    ...numberColors(background, palette),
    colorKind: kind,
    bubbleText: t('share.photo.bubbleText'),
  };

  return {
    look,
    achievement,
    kind,
    palette,
    doodles,
    /** What the stickers and the mascot are drawn with. */
    art,
    format: look.format ?? 'story',
    background,
    shape: look.shape ?? decor.shape,
    mood: look.mood ?? decor.mood,
    hat: look.hat ?? decor.hat,
    burst: look.burst ?? decor.burst,
    rain: look.rain ?? decor.rain,
    balloons: look.balloons ?? (decor.party ? 'classic' : 'none'),
    stickers: stickersOf(look, bigNumber ? ['number'] : []),
    eyebrow: look.hidden?.includes('eyebrow') ? '' : look.eyebrowText || occasion.defaultEyebrow,
    title: look.hidden?.includes('title') ? '' : look.titleText || occasion.defaultTitle,
    phrase: look.phrase ?? occasion.defaultPhrase,
  };
}

export type CardContent = ReturnType<typeof cardContent>;
