/*
 * Shows a finished prediction as a stack of cards: the window in large type, then the usual time
 * awake with the number of samples behind it, then a fixed text on sleep cues. The prediction
 * comes in as a prop and is only formatted here. Its kind selects the wording of the first two
 * cards, while the colours are those of sleep for both kinds.
 */
import { StyleSheet, View } from 'react-native';

import { formatClock, formatDuration } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { SleepPrediction } from './predict-next-sleep';

/**
 * Both kinds need the same three keys, since the cards look them up without a check.
 */
const TEXTS = {
  nap: { label: 'nextSleep.napLabel', window: 'nextSleep.window', basis: 'nextSleep.basis' },
  night: { label: 'nextSleep.nightLabel', window: 'nextSleep.windowNight', basis: 'nextSleep.basisNight' },
} as const;

/** The window, how it was worked out, and that the baby knows better. */
export function PredictionCards({ prediction }: { prediction: SleepPrediction }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // `windowSeconds` is in seconds, 7200 for two hours awake. The current time plays no part here,
  // so a window that has passed is still shown for as long as the caller renders it.
  const { kind, from, to, windowSeconds, samples } = prediction;
  const palette = colors.activity.sleep;
  const texts = TEXTS[kind];

  return (
    <View style={{ gap: space.md }}>
      <Card background={palette.base} style={[styles.row, { gap: space.md }]}>
        <IconBubble name="sleep" palette={palette} size="lg" onColor />
        <View accessible style={styles.texts}>
          <AppText variant="label" color={palette.onMuted}>
            {t(texts.label)}
          </AppText>
          <AppText variant="display" color={palette.on}>
            {t('nextSleep.range', { from: formatClock(from), to: formatClock(to) })}
          </AppText>
        </View>
      </Card>
      <TextCard
        title={t(texts.window, { time: formatDuration(windowSeconds) })}
        text={t(texts.basis, { count: samples })}
      />
      <TextCard title={t('nextSleep.cuesTitle')} text={t('nextSleep.cues')} />
    </View>
  );
}

function TextCard({ title, text }: { title: string; text: string }) {
  const { space } = useTheme();
  return (
    <Card style={{ gap: space.xs }}>
      <AppText variant="bodyBold">{title}</AppText>
      <AppText muted>{text}</AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
