/*
 * Shows how far a video has come, with a button that calls `onCancel`. It keeps no state:
 * `progress` comes from outside and is turned into one whole percentage, which feeds the screen
 * reader's value, the text and the bar, so the three agree.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { clamp01 } from '@/ui/kit/easings';
import { Icon } from '@/ui/kit/icon';
import { FillBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';

const BADGE = 40;

/** Stands in the studio's panel while a video is made. */
export function VideoProgress({ progress, onCancel }: { progress: number; onCancel: () => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { soft, on } = colors.meaning.highlight;
  // Clamped first, so that a share outside 0 to 1 can't leave the range announced to screen
  // readers. A share of 0.346 becomes 35, and the bar gets 0.35, so it moves in hundredths too.
  const percent = Math.round(clamp01(progress) * 100);
  // Used twice: as the text beside the badge, and as the label of the accessible group, which is
  // read out in place of the texts inside it.
  const title = t('share.video.title');

  return (
    <View style={{ padding: space.lg, paddingBottom: space.sm, gap: space.md }}>
      {/* Without the button: screen readers don't look into a progress bar. */}
      <View
        accessible
        role="progressbar"
        aria-label={title}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={percent}
        style={{ gap: space.md }}
      >
        <View style={[styles.row, { gap: space.md }]}>
          <View style={[styles.badge, { backgroundColor: soft }]}>
            <Icon name="video" size="sm" color={on} />
          </View>
          <AppText variant="bodyBold" style={styles.title}>
            {title}
          </AppText>
          <AppText variant="bodyBold">{`${percent} %`}</AppText>
        </View>
        <FillBar share={percent / 100} color={colors.primary} trackColor={colors.surfaceMuted} />
      </View>
      <ChunkyButton variant="secondary" label={t('share.video.stop')} onPress={onCancel} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  badge: {
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { flex: 1 },
});
