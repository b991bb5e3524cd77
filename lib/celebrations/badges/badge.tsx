/*
 * Draws an achievement by its count: a stitched badge that floats once it is earned, a ring filled
 * in proportion while it is begun, and a faint icon in a dashed circle at zero. Badge chooses
 * among them and lays the icon on top; Ring draws both unearned forms.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';

import { Bob } from '@/studio/motion/bob';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { isEarned, type Progress } from './read-progress';
import { StitchedBadge } from './stitched-badge';

interface BadgeProps {
  progress: Progress;
  size: number;
}

/** An achievement as earned, begun or untouched. By their `place` neighbours float out of step. */
export function Badge({ progress, size, place }: BadgeProps & { place: number }) {
  const { colors } = useTheme();
  const { icon, kind, n } = progress;
  const palette = colors.activity[kind];
  const earned = isEarned(progress);

  const badge = (
    <View style={[styles.badge, { width: size, height: size }]}>
      {earned ? (
        <StitchedBadge shape="scallop" size={size} color={palette.base} inset={6} />
      ) : (
        <Ring progress={progress} size={size} />
      )}
      <View style={n === 0 && styles.faint}>
        <Icon name={icon} size={0.36 * size} color={n === 0 ? colors.textMuted : palette.on} />
      </View>
    </View>
  );
  // Only an earned badge floats. Place 0 gets a duration of 1500 and a tilt of −6, place 1 gets
  // 1630 and 6.
  if (!earned) return badge;
  return (
    <Bob distance={3} duration={1500 + 130 * place} tilt={place % 2 === 0 ? -6 : 6}>
      {badge}
    </Bob>
  );
}

function Ring({ progress: { kind, n, goal }, size }: BadgeProps) {
  const { colors } = useTheme();
  const { base, depth, soft } = colors.activity[kind];
  const centre = size / 2;
  // The 4 left at the edge hold the outer half of the widest stroke, 2.5, which would otherwise be
  // cut off.
  const circle = { cx: centre, cy: centre, r: centre - 4 };
  // The circumference. One dash of its earned share, then a gap as long as the whole, paints a
  // single arc: at size 88 the radius is 40 and the length about 251, so 5 of 20 gives a dash of
  // about 63. A circle's stroke begins at the right, hence the turn by −90 degrees to the top.
  const length = 2 * Math.PI * circle.r;
  return (
    <Svg aria-hidden width={size} height={size} style={StyleSheet.absoluteFill}>
      {n === 0 ? (
        <Circle
          {...circle}
          fill={colors.surfaceMuted}
          stroke={colors.border}
          strokeWidth={2}
          strokeDasharray={[5, 6]}
        />
      ) : (
        <>
          <Circle {...circle} fill={soft} stroke={base} strokeWidth={3} />
          <Circle
            {...circle}
            fill="none"
            stroke={depth}
            strokeWidth={5}
            strokeLinecap="round"
            strokeDasharray={[(length * n) / goal, length]}
            transform={`rotate(-90 ${centre} ${centre})`}
          />
        </>
      )}
    </Svg>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center' },
  faint: { opacity: 0.45 },
});
