/*
 * Card on what suits the baby's current stage, with extra hints for milk only and for a preterm
 * birth. Closing it stores the stage it was closed at, and the card stays away for as long as the
 * current stage equals the stored one.
 */
import { StyleSheet, View } from 'react-native';

import { usePreference, writePreference } from '@/data/diary/preferences';
import type { TextureStage } from '@/food/baby-age';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconButton } from '@/ui/kit/icon-button';
import { LineIcon } from '@/ui/kit/line-icon';
import { useTheme } from '@/ui/theme/theme-context';

const CLOSED = 'food.stageClosed';
/**
 * Smaller than a comfortable touch target, so `hitSlop` makes up the rest: with a `minTouch` of
 * 48, 10 on each side bring 28 to 48.
 */
const CLOSE_SIZE = 28;

/** What the baby eats at this age. Once closed, it comes back with the next stage. */
export function StageCard({ stage, preterm }: { stage: TextureStage; preterm: boolean }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const closed = usePreference<TextureStage | null>(CLOSED, null);
  // Undefined means the preference isn't known yet, and drawing nothing avoids flashing a card
  // that was closed. The default null matches no stage, so a card never closed is shown. Only the
  // last closed stage is remembered.
  if (closed === undefined || closed === stage) return null;

  const { feed } = colors.activity;
  const milkOnly = stage === 'milkOnly';
  return (
    <Card background={feed.soft} style={{ gap: space.sm, padding: space.md }}>
      <View style={[styles.head, { gap: space.sm }]}>
        <LineIcon name={milkOnly ? 'feed' : 'food'} variant="bodyBold" color={feed.on} />
        <AppText variant="bodyBold" color={feed.on} style={styles.title}>
          {t(`food.stage.${stage}`)}
        </AppText>
        <IconButton
          icon="close"
          label={t('common.close')}
          size={CLOSE_SIZE}
          hitSlop={(minTouch - CLOSE_SIZE) / 2}
          color={feed.on}
          onPress={() => void writePreference(CLOSED, stage)}
        />
      </View>
      {milkOnly && (
        <AppText variant="caption" color={feed.onMuted}>
          {t('food.stage.milkOnlyHint')}
        </AppText>
      )}
      {preterm && (
        <AppText variant="caption" color={feed.onMuted}>
          {t('food.stage.pretermHint')}
        </AppText>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1 },
});
