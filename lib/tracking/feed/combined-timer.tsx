/*
 * Shows the buttons that start a side while nothing is timed, and otherwise the timed side with
 * its running time and a button to stop it. It holds no timer state: the parent passes the timer
 * in and replaces it when a callback fires, which switches the view.
 */
import { StyleSheet, View } from 'react-native';

import type { BreastSide } from '@/data/entry/entry';
import { formatStopwatch } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { TickingText } from '@/ui/kit/ticking-text';
import { useTheme } from '@/ui/theme/theme-context';

import { SIDE_BUTTON_HEIGHT } from './breast-side-button';
import { BreastStartButtons } from './breast-start-buttons';
import type { SideTimer } from './combined-draft';

interface CombinedTimerProps {
  /**
   * Null while no side is timed. Its since is in milliseconds, so 90,000 of them since the start
   * reach the stopwatch as 90 seconds.
   */
  timer: SideTimer | null;
  onStart: (side: BreastSide) => void;
  onStop: () => void;
}

/** The stopwatch of one side at a time. */
export function CombinedTimer({ timer, onStart, onStop }: CombinedTimerProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const locked = useFieldLocked();

  // Has to stay below the hooks, which React needs in the same order on each render, also when a
  // timer starts or stops.
  if (!timer) return <BreastStartButtons narrow onPress={onStart} />;
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <View style={styles.half}>
        <AppText variant="bodyBold">{t(`feed.${timer.side}`)}</AppText>
        <TickingText
          variant="display"
          oneLine
          minimumFontScale={0.5}
          textAt={(now) => formatStopwatch((now - timer.since) / 1000)}
        />
      </View>
      <ChunkyButton
        label={t('routine.stopTimer')}
        height={SIDE_BUTTON_HEIGHT}
        locked={locked}
        onPress={onStop}
        style={styles.half}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
});
