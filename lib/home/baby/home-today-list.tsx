/*
 * Shows the first five of today's entries as timeline rows, with a link to the history when there
 * are more. On a day without entries it renders nothing, not even the title.
 */
import { router } from 'expo-router';
import { StyleSheet } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { TimelineRows } from '@/insights/timeline/timeline-rows';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The rows are cut from the front of the list, so the caller has to pass the newest entries first.
 */
const SHOWN = 5;

/** The newest entries of today, and the way to all of them. */
export function HomeTodayList({ entries, now }: { entries: readonly Entry[]; now: number }) {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  // Placed after the hooks, which React needs to run in the same order on each render.
  if (entries.length === 0) return null;
  // The rows also get the uncut list as `all`. The link needs more than five entries: five show no
  // link, six show five rows and a link that counts 6.
  return (
    <Titled title={t('time.today')}>
      <TimelineRows today entries={entries.slice(0, SHOWN)} all={entries} now={now} />
      {entries.length > SHOWN && (
        <Pressable
          role="link"
          onPress={() => router.navigate({ pathname: '/history', params: { today: String(Date.now()) } })}
          style={({ pressed }) => [styles.link, { minHeight: minTouch }, pressed && styles.pressed]}
        >
          <AppText variant="bodyBold" color={colors.primary}>
            {t('home.seeAll', { count: entries.length })}
          </AppText>
        </Pressable>
      )}
    </Titled>
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
