/*
 * Shows a mascot with a heading above three placeholder tiles in the colours of sleep, feed and
 * diaper. It reads nothing but texts and theme, so it can be drawn before any record is there, and
 * it offers nothing to act on: whoever renders it decides when it goes.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { AppText } from '@/ui/kit/app-text';
import { Mascot } from '@/ui/kit/mascot';
import { SkeletonTile } from '@/ui/kit/skeleton-tile';
import { useTheme } from '@/ui/theme/theme-context';

/** The outline of the home, while the diary of somebody who has signed in is on its way. */
export function Restoring() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <TopSafeArea>
      <View style={{ gap: space.md, padding: space.md }}>
        <LiveView style={[styles.row, { gap: space.md }]}>
          <Mascot size={56} />
          <AppText role="heading" variant="title" style={styles.fill}>
            {t('welcome.restoring')}
          </AppText>
        </LiveView>
        <SkeletonTile palette={colors.activity.sleep} height={196} button />
        <SkeletonTile palette={colors.activity.feed} height={125} />
        <SkeletonTile palette={colors.activity.diaper} height={125} />
      </View>
    </TopSafeArea>
  );
}

/**
 * `fill` gives the heading the width left beside the mascot, so a long translation wraps there.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
