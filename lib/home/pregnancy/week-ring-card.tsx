/*
 * Draws the large card at the top of the pregnancy's blocks: a ring with the week inside, the size
 * of the baby and a pill with the time left. The age drives all three, and the due date is needed
 * only for the last text.
 */
import { StyleSheet, View } from 'react-native';

import type { GestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { daysLeftText } from '@/pregnancy/weeks/age-texts';
import { formatSize, weekInfo } from '@/pregnancy/weeks/pregnancy-weeks';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { ProgressRing } from '@/ui/kit/progress-ring';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The icon, the word for the week and the large number all have to fit inside a ring of this size.
 */
const RING = 196;

interface WeekRingCardProps {
  age: GestationalAge;
  due: Date;
  /**
   * Changes only the sentence about the size, from one baby to more than one.
   */
  several: boolean;
}

/** How far the pregnancy has come, how big the baby is, and how long there is to go. */
export function WeekRingCard({ age, due, several }: WeekRingCardProps) {
  const { t, language } = useTranslation();
  const { colors, radius, space } = useTheme();
  const palette = colors.activity.pregnancy;
  // Looked up by the same week that stands in the ring, so icon, size and number belong together.
  // The size becomes part of a text key, so a new one needs its text under pregnancy.sizes.
  const row = weekInfo(age.currentWeek);
  // The pill has the surface colour instead of the card's, which is why its text takes no colour
  // from the palette, unlike the other texts.
  const pill = {
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  };
  return (
    <Card background={palette.base} style={[styles.card, { gap: space.md }]}>
      <ProgressRing progress={age.progress} color={palette.on} track={palette.soft} size={RING}>
        <IconBubble name={row.icon} palette={palette} size="lg" onColor />
        <AppText variant="caption" color={palette.onMuted} style={{ marginTop: space.xs }}>
          {t('pregnancy.home.weekWord')}
        </AppText>
        <AppText variant="hero" color={palette.on}>
          {age.currentWeek}
        </AppText>
      </ProgressRing>
      <View>
        <AppText variant="title" color={palette.on} style={styles.centred}>
          {t(several ? 'pregnancy.home.sizeAsMany' : 'pregnancy.home.sizeAs', {
            what: t(`pregnancy.sizes.${row.size}`),
          })}
        </AppText>
        <AppText variant="caption" color={palette.onMuted} style={styles.centred}>
          {formatSize(row, t, language)}
        </AppText>
      </View>
      <View style={pill}>
        <AppText variant="label" style={styles.centred}>
          {daysLeftText(age.daysLeft, due, t, language)}
        </AppText>
      </View>
    </Card>
  );
}

/**
 * Centring the items keeps the pill as narrow as its text rather than stretched over the card. The
 * texts are centred on their own as well, which shows once they wrap.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  centred: { textAlign: 'center' },
});
