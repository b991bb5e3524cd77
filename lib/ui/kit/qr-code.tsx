/*
 * Turns the value into a matrix of modules and draws the dark ones as a single path, scaled to the
 * size asked for. Screen readers get the label instead.
 */
import { View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { qrMatrix } from '@/platform/links/qr-matrix';

import { useTheme } from '../theme/theme-context';

interface QRCodeProps {
  value: string;
  size: number;
  label: string;
}

/** The light rim that scanners need, in modules. */
const QUIET_ZONE = 4;

/** Dark on light, by night too. */
export function QRCode({ value, size, label }: QRCodeProps) {
  const { scheme, colors, radius } = useTheme();
  const rows = qrMatrix(value);
  // The rim counts on both sides: 21 modules make a side of 29.
  const side = rows.length + 2 * QUIET_ZONE;
  const [paper, ink] = scheme === 'dark' ? [colors.inverse, colors.onInverse] : [colors.surface, colors.text];
  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={{ alignSelf: 'center', borderRadius: radius.md, backgroundColor: paper }}
    >
      <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
        <Path d={modulesPath(rows)} fill={ink} />
      </Svg>
    </View>
  );
}

/**
 * Each dark module becomes a closed unit square, shifted by the rim; a light one adds nothing, so
 * the paper shows.
 */
function modulesPath(rows: boolean[][]): string {
  return rows
    .flatMap((row, y) => row.map((dark, x) => (dark ? `M${x + QUIET_ZONE} ${y + QUIET_ZONE}h1v1h-1z` : '')))
    .join('');
}
