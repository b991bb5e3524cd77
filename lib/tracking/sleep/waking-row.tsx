/*
 * Draws one waking of a sleep as a row: its number in a badge, a label, the time as a pill to
 * press, and a button to remove it. It keeps no state of its own; a press goes to the parent's
 * callbacks, and the parent hands back new props. A locked field disables the pill and leaves out
 * the remove button.
 */
import { StyleSheet, View } from 'react-native';

import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';
import { FieldError } from '@/ui/form/field-error';
import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { PILL_HEIGHT } from '@/ui/form/value-row';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

const BADGE = 32;
/**
 * The pill has this border with and without an error, so a change of its colour doesn't shift the
 * layout.
 */
const OUTLINE = 2;

interface WakingRowProps {
  number: number;
  time: Date;
  /**
   * A message turns the pill's outline to the danger colour and goes to the line below the row;
   * null leaves the outline transparent.
   */
  error: string | null;
  /** To choose another time. */
  onPress: () => void;
  onRemove: () => void;
}

export function WakingRow({ number, time, error, onPress, onRemove }: WakingRowProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  const palette = colors.activity.sleep;
  const clock = formatClock(time);
  // Half of what the pill lacks to the smallest touch height, added above and below it. With a
  // minTouch of 48 and a pill of 36, each side would get 6.
  const reach = (minTouch - PILL_HEIGHT) / 2;
  // Kept apart from the static styles because it depends on the theme and the error.
  const pill = {
    paddingHorizontal: space.sm,
    borderColor: error ? colors.danger : 'transparent',
    backgroundColor: colors.surfaceMuted,
  };

  return (
    <View>
      <View style={[styles.row, { columnGap: space.sm, minHeight: minTouch }]}>
        <View style={[styles.badge, { backgroundColor: palette.soft }]}>
          <AppText variant="label" color={palette.on}>
            {number}
          </AppText>
        </View>
        <AppText variant="bodyBold" style={styles.label}>
          {t('sleep.waking1')}
        </AppText>
        <Pressable
          role="button"
          aria-label={`${t('sleep.wakingN', { n: number })} · ${clock}`}
          disabled={locked}
          hitSlop={{ top: reach, bottom: reach }}
          onPress={onPress}
          style={({ pressed }) => [styles.pill, pill, dim, pressed && styles.pressed]}
        >
          <AppText variant="bodyBold" color={colors.primary}>
            {clock}
          </AppText>
        </Pressable>
        {!locked && (
          <IconButton
            icon="close"
            label={t('sleep.wakingRemove', { n: number })}
            size={PILL_HEIGHT}
            background={colors.surfaceMuted}
            hitSlop={{ top: reach, bottom: reach, left: space.xs, right: reach }}
            // The next waking moves up under the thumb.
            onPress={() => answerOnce(onRemove)}
          />
        )}
      </View>
      <FieldError message={error} inline />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', alignContent: 'center' },
  badge: {
    minWidth: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flexGrow: 1, flexShrink: 1 },
  pill: {
    minWidth: 2 * PILL_HEIGHT,
    minHeight: PILL_HEIGHT,
    borderWidth: OUTLINE,
    borderRadius: PILL_HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.7 },
});
