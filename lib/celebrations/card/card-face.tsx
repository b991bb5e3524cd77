import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CapturedImage } from '@/platform/capture/captured-image';
import { Hat, hatColorsFor } from '@/studio/drawings/hat';
import type { HatKind } from '@/studio/drawings/hat-parts';
import { Bob } from '@/studio/motion/bob';
import { Ripples } from '@/studio/motion/ripples';
import { Enter } from '@/ui/kit/enter';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';
import { Element } from './element';

/** Of the face's square. */
const PICTURE = 0.76;

/** In parts of the face's square, and in degrees. */
const TILTED_HAT = { top: -0.22, left: 0.085, turn: -18 };
const HAT_SPOTS: Partial<Record<HatKind, typeof TILTED_HAT>> = {
  bow: { top: 0.5, left: 0.2, turn: 0 },
  crown: { top: -0.2, left: 0.22, turn: 0 },
  flowers: { top: -0.2, left: 0.22, turn: 0 },
  grad: { top: -0.2, left: 0.22, turn: -8 },
};

interface CardFaceProps {
  content: CardContent;
  /** The side of the square in whose middle it stands. */
  size: number;
}

/** The mascot or a photo, with a hat; or an achievement's icon. */
export function CardFace({ content, size }: CardFaceProps) {
  const { achievement, palette } = content;
  const side = PICTURE * size;
  return (
    <Enter delay={200} duration={700} distance={10} pop>
      <Bob distance={achievement ? 6 : 10} duration={1800}>
        <View style={[styles.centred, { width: side, height: side }]}>
          {achievement ? (
            <>
              <Ripples color={palette.on} size={side} />
              <IconBubble name={achievement.icon} palette={palette} size={0.7 * size} onColor />
            </>
          ) : (
            <>
              <Portrait content={content} side={side} />
              <WornHat content={content} size={size} />
            </>
          )}
        </View>
      </Bob>
    </Enter>
  );
}

function Portrait({ content: { look, mood, art }, side }: { content: CardContent; side: number }) {
  const { colors } = useTheme();
  /** A design may outlive its photo, which goes with the baby whose it was. */
  const [unreadable, setUnreadable] = useState<string>();
  if (!look.photo || look.photo === unreadable) {
    // On a card or a sky of the cloud's own colour only the rim tells them apart.
    return <Mascot size={side} mood={mood} sex={art.sex} outline={colors.surface} />;
  }
  return (
    <View style={[styles.ring, { borderRadius: side / 2, backgroundColor: colors.surface }]}>
      <CapturedImage
        uri={look.photo}
        onUnreadable={() => setUnreadable(look.photo ?? undefined)}
        resizeMode="cover"
        style={[styles.photo, { borderRadius: side / 2 }]}
      />
    </View>
  );
}

function WornHat({ content: { hat, kind }, size }: CardFaceProps) {
  const { colors } = useTheme();
  if (hat === 'none') return null;
  const { top, left, turn } = HAT_SPOTS[hat] ?? TILTED_HAT;
  return (
    <Element name="hat" ridesOn="face" style={[styles.hat, { top: top * size, left: left * size }]}>
      <View style={{ transform: [{ rotate: `${turn}deg` }] }}>
        <Hat kind={hat} size={0.36 * size} {...hatColorsFor(hat, colors, kind)} />
      </View>
    </Element>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  ring: { ...StyleSheet.absoluteFill, padding: 4 },
  photo: { flex: 1 },
  hat: { position: 'absolute' },
});
