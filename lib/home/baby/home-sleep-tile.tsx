/*
 * Shows the state of the last sleep and the buttons that change it. The texts come from
 * `sleepTexts`, the frame from `HomeTile`, and the presses go back to the caller, which holds the
 * data. Whether a sleep is running decides the buttons, their labels, the tip and whether the card
 * itself can be pressed.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { NextSleepLine } from '@/insights/next-sleep/next-sleep-line';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { FirstSleepTip } from './home-first-sleep-tip';
import { sleepTexts } from './home-sleep-texts';
import { HomeTile } from './home-tile';

interface HomeSleepTileProps {
  babyName: string;
  lastSleep: Entry<'sleep'> | null;
  /**
   * Used for the line about the next sleep, which stands there once the last sleep has ended.
   */
  recentSleeps: readonly Entry<'sleep'>[];
  now: number;
  /**
   * Takes away the buttons and the tip. A running sleep can still be opened by pressing the card.
   */
  readOnly: boolean;
  /** Starts a sleep, or ends the running one. */
  onToggle: () => void;
  /**
   * Gets the running sleep, since its button exists just while there is one.
   */
  onWaking: (sleep: Entry<'sleep'>) => void;
  /**
   * Passed on to the tip, which sits inside the tile while the caller hears about its showing.
   */
  onTip: (visible: boolean) => void;
}

/** How long the baby has been asleep or awake, with what changes it. A running sleep opens its editor. */
export function HomeSleepTile({
  babyName,
  lastSleep,
  recentSleeps,
  now,
  readOnly,
  onToggle,
  onWaking,
  onTip,
}: HomeSleepTileProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Above a scale of 1 the two buttons may wrap; at 1 or below they share one row and shrink to
  // fit.
  const { fontScale } = useWindowDimensions();
  const palette = colors.activity.sleep;
  // Null both when the last sleep has ended and when there is no sleep yet, so the main button
  // offers a start in either case.
  const running = lastSleep?.endedAt ? null : lastSleep;
  // Spread into both buttons, so that they look alike on the coloured card.
  const look = { background: colors.surface, foreground: palette.on, depthColor: palette.depth };

  // While a sleep runs, the value is a function of the time, so the seconds tick inside the tile
  // and don't depend on how often `now` changes.
  return (
    <HomeTile
      kind="sleep"
      {...sleepTexts(lastSleep, now, t)}
      onPress={
        running ? () => openScreen({ pathname: '/entry/sleep', params: { id: running.id } }) : undefined
      }
    >
      {lastSleep?.endedAt && <NextSleepLine recentSleeps={recentSleeps} now={now} color={palette.on} />}
      {!readOnly && (
        <View>
          <View style={[styles.buttons, fontScale > 1 && styles.wrapping, { gap: space.sm }]}>
            {running && (
              <ChunkyButton
                {...look}
                label={t('sleep.waking')}
                onPress={() => onWaking(running)}
                style={styles.button}
              />
            )}
            <ChunkyButton
              {...look}
              label={t(running ? 'sleep.stop' : 'sleep.start')}
              onPress={onToggle}
              style={styles.button}
            />
          </View>
          <FirstSleepTip name={babyName} sleeping={running !== null} onShow={onTip} />
        </View>
      )}
    </HomeTile>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row' },
  // Who asked for large type gets a second row rather than small type.
  wrapping: { flexWrap: 'wrap' },
  button: { flexGrow: 1, flexShrink: 1 },
});
