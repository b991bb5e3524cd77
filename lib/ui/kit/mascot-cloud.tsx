/*
 * Draws the cloud in one SVG of 46 units a side, scaled to the size asked for. The body is painted
 * before the face of MascotFace, since later shapes cover earlier ones. The theme gives body and
 * face their colours by sex.
 */
import { View } from 'react-native';
import { Circle, G, Rect } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';

import { useTheme } from '../theme/theme-context';
import { MascotFace, type MascotMood } from './mascot-face';

interface MascotCloudProps {
  size: number;
  mood: MascotMood;
  sex: 'boy' | 'girl';
  outline?: string;
}

/**
 * Has no fill of its own, so each group around it sets one. The ring is this shape with a stroke
 * of 2.4, of which the outer 1.2 stays visible around the body.
 */
const BODY = (
  <>
    <Rect x={3} y={9} width={40} height={32} rx={16} />
    <Circle cx={14} cy={14} r={9} />
    <Circle cx={30} cy={12} r={11} />
  </>
);

export function MascotCloud({ size, mood, sex, outline }: MascotCloudProps) {
  const { activity, meaning } = useTheme().colors;
  const palette = meaning[sex];
  const cheeks = sex === 'girl' ? activity.feed.base : activity.firsts.base;
  return (
    <View aria-hidden>
      <SharpSvg width={size} height={size} viewBox="0 0 46 46">
        {outline && (
          <G fill={outline} stroke={outline} strokeWidth={2.4}>
            {BODY}
          </G>
        )}
        <G fill={palette.base}>{BODY}</G>
        <MascotFace mood={mood} color={palette.on} cheeks={cheeks} />
      </SharpSvg>
    </View>
  );
}
