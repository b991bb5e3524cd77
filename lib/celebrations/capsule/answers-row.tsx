/*
 * Shows the answers as a row of small cards under a heading, in the order of CAPSULE_MONTHS.
 * Months without an answer, or with an empty one, are filtered out first, so the index counts only
 * the cards that are shown. It sets both their delay and their tilt: with answers for months 1 and
 * 4, the second card has index 1, comes in at 1140 and turns to the right.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { Rise } from '../card/card-texts';
import { CAPSULE_MONTHS, type CapsuleAnswers } from './capsule';

/** What the parents wrote in the first year, month by month. */
export function AnswersRow({ answers, color }: { answers: CapsuleAnswers; color: string }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The negative margin undoes the side padding of the card's column, so the row scrolls right up
  // to the edges; its own padding of space.lg brings the first card back in line.
  return (
    <View style={[styles.yielding, { marginHorizontal: -space.lg }]}>
      <Rise delay={1000}>
        <AppText variant="bodyBold" color={color} style={styles.title}>
          {t('celebrate.capsule.answers')}
        </AppText>
      </Rise>
      <ScrollView style={styles.yielding}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[
            styles.cards,
            { gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.sm },
          ]}
        >
          {CAPSULE_MONTHS.filter((month) => answers[month]).map((month, index) => (
            <Rise key={month} delay={1050 + 90 * index}>
              <Card
                style={[styles.card, index % 2 === 0 ? styles.left : styles.right, { padding: space.md }]}
              >
                <AppText variant="caption" muted numberOfLines={2}>
                  {`${t('celebrate.capsule.month', { n: month })} · ${t(`celebrate.capsule.q${month}`)}`}
                </AppText>
                <AppText variant="label" numberOfLines={4}>
                  {answers[month]}
                </AppText>
              </Card>
            </Rise>
          ))}
        </ScrollView>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  // On a low screen it scrolls, and never pushes the buttons away.
  yielding: { flexGrow: 0, flexShrink: 1 },
  title: { textAlign: 'center' },
  cards: { flexGrow: 1, justifyContent: 'center' },
  card: { width: 230 },
  left: { transform: [{ rotate: '-1.5deg' }] },
  right: { transform: [{ rotate: '1.5deg' }] },
});
