/*
 * Draws one tooth of the chart as a checkbox, placed and turned by `toothPlace` and shaped by its
 * type. Its look depends on whether it has an entry, and if not, on whether it is the next one
 * expected. A tap hands `useOneTapLog` a first that carries the tooth's key, by which the tooth is
 * found again later.
 */
import { StyleSheet, type ViewStyle } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Entry } from '@/data/entry/entry';
import { toothLabel } from '@/data/entry/schedule-title';
import { useOneTapLog } from '@/editor/use-one-tap-log';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { toothPlace } from './arch-layout';
import type { Tooth, ToothType } from './teeth';

/**
 * Used for the style and for centring the tooth on its place, so both must read it from here.
 */
const HEIGHT = 30;
/**
 * Widens the touch area on each side: a tooth 30 high can be pressed over 38.
 */
const REACH = 4;

/** The corners at the `tip` face the other arch, those at the `root` the gum. */
const INCISOR = { width: 26, tip: 13, root: 6 };
const MOLAR = { width: 28, tip: 26 / 3, root: 8 };
/**
 * Keyed by `ToothType`, so a new type doesn't compile until it has a shape here.
 */
const SHAPES: Record<ToothType, typeof INCISOR> = {
  ci: INCISOR,
  li: INCISOR,
  c: { ...INCISOR, width: 24 },
  m1: MOLAR,
  m2: MOLAR,
};

interface ToothButtonProps {
  babyId: string;
  tooth: Tooth;
  /** In its arch, from the left. */
  position: number;
  /** There once the tooth is in. */
  entry: Entry<'firsts'> | undefined;
  /**
   * Matters only without an `entry`: a tooth that is in has one look.
   */
  next: boolean;
}

export function ToothButton({ babyId, tooth, position, entry, next }: ToothButtonProps) {
  const { t } = useTranslation();
  const { colors, motion, shadow } = useTheme();
  const { readOnly } = useData();
  const tap = useOneTapLog(babyId, entry);

  const title = toothLabel(tooth.key, t);
  const { x, y, degrees } = toothPlace(tooth.arch, position);
  const { width, tip, root } = SHAPES[tooth.type];
  // The gum is above the upper teeth and below the lower ones. An upper `ci` gets corners of 6 at
  // the top and 13 at the bottom, a lower one 13 and 6.
  const [above, below] = tooth.arch === 'u' ? [root, tip] : [tip, root];
  // `x` and `y` are the middle of the tooth, hence half the size comes off: at x 100 one of width
  // 26 starts at 87. The rotation turns about that middle and so doesn't shift it.
  const shape = {
    left: x - width / 2,
    top: y - HEIGHT / 2,
    width,
    borderTopLeftRadius: above,
    borderTopRightRadius: above,
    borderBottomLeftRadius: below,
    borderBottomRightRadius: below,
  };
  const { on } = colors.activity.firsts;
  const look: ViewStyle = entry
    ? { backgroundColor: colors.surface, borderWidth: 2.5, borderColor: on, boxShadow: shadow }
    : {
        backgroundColor: colors.background,
        borderWidth: 1.5,
        borderStyle: next ? 'solid' : 'dashed',
        borderColor: next ? colors.primary : colors.border,
      };

  return (
    <Pressable
      role="checkbox"
      aria-checked={entry !== undefined}
      aria-label={title}
      hitSlop={REACH}
      disabled={readOnly}
      onPress={() => tap({ kind: 'firsts', data: { title, tooth: tooth.key } }, t('teeth.saved'))}
      style={({ pressed }) => [
        styles.tooth,
        shape,
        look,
        { transform: [{ rotate: `${degrees}deg` }, { scale: pressed ? motion.pressScale : 1 }] },
      ]}
    >
      {entry && <Icon name="sparkles" size={HEIGHT / 2} color={on} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tooth: { position: 'absolute', height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
