import { View } from 'react-native';

import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { Mascot } from '@/ui/kit/mascot';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { Hat, hatColorsFor } from '../drawings/hat';
import { GiantNumber } from '../festive/giant-number';
import { BalloonBunch, Cluster } from './clusters';
import { LetterBlock, LetterTiles, SpeechBubble } from './lettered';
import type { StickerKind } from './sticker-kinds';
import { Toy } from './toys';

/** The size at which a number is as large as its type. */
export const PLAIN_NUMBER = 70 / 1.6;

export interface StickerArtProps {
  kind: StickerKind;
  size: number;
  sex: 'boy' | 'girl';
  /** The baby's. */
  name: string;
  number: string;
  /** For a backdrop on which a white number would be lost. */
  numberColor?: string;
  /** The colour of the number's shadow. */
  outline: string;
  colorKind: PaletteName;
  bubbleText: string;
  /** The row of the pregnancy's table of weeks. */
  week?: { icon: IconName };
}

/** One sticker, cut out with a rim in the colour of paper. */
export function StickerArt({
  kind,
  size,
  sex,
  name,
  number,
  numberColor,
  outline,
  colorKind,
  bubbleText,
  week,
}: StickerArtProps) {
  const { colors } = useTheme();
  const edge = colors.surface;
  switch (kind) {
    case 'mascot':
    case 'sleepy':
      return (
        <Mascot size={size} mood={kind === 'sleepy' ? 'sleeping' : 'excited'} sex={sex} outline={edge} />
      );
    case 'number':
      return (
        <GiantNumber
          value={number}
          color={numberColor ?? edge}
          outline={outline}
          size={size / PLAIN_NUMBER}
        />
      );
    case 'stars':
    case 'hearts':
    case 'moon':
    case 'flowers':
      return <Cluster of={kind} size={size} />;
    case 'balloons':
      return <BalloonBunch size={size} />;
    case 'crown':
      return (
        <Hat kind="crown" size={0.9 * size} outline={edge} {...hatColorsFor('crown', colors, colorKind)} />
      );
    case 'cake':
    case 'ball':
    case 'rings':
      return <Toy kind={kind} size={size} />;
    case 'block':
      return <LetterBlock name={name} size={size} />;
    case 'puzzle':
      return <LetterTiles name={name} size={size} />;
    case 'bubble':
      return <SpeechBubble text={bubbleText} size={size} />;
    case 'size':
      if (!week) return null;
      return (
        <View style={{ padding: 0.05 * size, borderRadius: size, backgroundColor: edge }}>
          <IconBubble name={week.icon} palette={colors.activity.pregnancy} size={size} />
        </View>
      );
    default:
      return null;
  }
}
