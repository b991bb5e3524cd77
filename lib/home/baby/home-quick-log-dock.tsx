/*
 * Lays out one row of buttons: up to four activity kinds, shared out on both sides of a larger add
 * button. It keeps no state and logs nothing itself. A press or long press on a kind hands that
 * kind to the caller's callback, and the middle button calls `onAdd`.
 */
import { StyleSheet, View } from 'react-native';

import type { BabyActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

const MOST_KINDS = 4;

interface QuickLogDockProps {
  kinds: readonly BabyActivityKind[];
  onQuickLog: (kind: BabyActivityKind) => void;
  onOpenDetails: (kind: BabyActivityKind) => void;
  onAdd: () => void;
}

/** Logs what happens all day with one press, and opens the form of the same with a long one. */
export function QuickLogDock({ kinds, onQuickLog, onOpenDetails, onAdd }: QuickLogDockProps) {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  // The caller's order decides what is seen: kinds after the fourth are dropped without a sign.
  const shown = kinds.slice(0, MOST_KINDS);
  // Rounded up, so an odd count puts the extra button before the add button: three kinds stand as
  // 2 and 1, four as 2 and 2. With no kinds the add button stands alone.
  const half = Math.ceil(shown.length / 2);

  // Serves as the `map` callback for both halves. The kind is also the React key, so the caller
  // must not list one twice.
  const kindButton = (kind: BabyActivityKind) => (
    <ChunkyButton
      key={kind}
      accessibilityLabel={t(`activity.${kind}`)}
      width={minTouch}
      background={colors.activity[kind].soft}
      depthColor={colors.activity[kind].depth}
      onPress={() => onQuickLog(kind)}
      onLongPress={() => onOpenDetails(kind)}
      style={styles.button}
    >
      <Icon name={kind} color={colors.activity[kind].on} />
    </ChunkyButton>
  );

  return (
    <View style={styles.row}>
      {shown.slice(0, half).map(kindButton)}
      <ChunkyButton
        accessibilityLabel={t('quickLog.add')}
        width={minTouch + 12}
        height={minTouch + 4}
        onPress={onAdd}
        style={styles.button}
      >
        <Icon name="plus" size="lg" color={colors.onPrimary} />
      </ChunkyButton>
      {shown.slice(half).map(kindButton)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  // A narrow screen has a little less than their width.
  button: { flexShrink: 1 },
});
