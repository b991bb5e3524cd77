/*
 * Tells more about one badge: its title, what it is earned with, and either that it is done or how
 * far the count has come. BadgePanel decides by `isEarned` and leaves the unfinished case to
 * SoFar. The running count is a hook and can't be called under a condition, so it lives in that
 * component and runs only where it is shown.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Enter } from '@/ui/kit/enter';
import { Icon } from '@/ui/kit/icon';
import { FillBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';

import { isEarned, type Progress } from './read-progress';
import { useRunningCount } from './running-count';

/** What a badge is earned with, and how near that is. */
export function BadgePanel({ progress }: { progress: Progress }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { id, icon, kind } = progress;
  const palette = colors.activity[kind];
  const earned = isEarned(progress);
  return (
    <Enter distance={8}>
      <Card background={palette.soft} style={{ gap: space.sm, padding: space.md }}>
        <View style={[styles.line, { gap: space.sm }]}>
          <Icon name={icon} color={palette.onMuted} />
          <AppText variant="title" color={palette.on} style={styles.title}>
            {t(`celebrate.achievements.${id}.title`)}
          </AppText>
          {earned && <Icon name="check" color={palette.onMuted} />}
        </View>
        <AppText variant="bodyBold">{t(`celebrate.achievements.${id}.text`)}</AppText>
        {earned ? (
          <AppText variant="caption" color={palette.onMuted}>
            {t('celebrate.achievements.done')}
          </AppText>
        ) : (
          <SoFar progress={progress} />
        )}
      </Card>
    </Enter>
  );
}

/**
 * One running count drives both the text and the bar, so they move together. The text rounds it
 * and the bar doesn't: at 12.6 of 20 the text says 13 and the bar stands at 0.63.
 */
function SoFar({ progress: { kind, n, goal } }: { progress: Progress }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const count = useRunningCount(n, 100);
  return (
    <View style={{ gap: space.xs }}>
      <AppText variant="caption" muted style={styles.digits}>
        {t('celebrate.achievements.progress', { n: Math.round(count), goal })}
      </AppText>
      <FillBar share={count / goal} color={colors.activity[kind].base} />
    </View>
  );
}

/**
 * `tabular-nums` gives all digits the same width, so the line doesn't jitter while the number
 * runs.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  digits: { fontVariant: ['tabular-nums'] },
});
