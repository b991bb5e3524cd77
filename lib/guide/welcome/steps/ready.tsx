/*
 * Closes the welcome with the baby's age and a list of what the app offers next. The cards come
 * already chosen and in order; textsOf finds the words for each, and FeatureRow draws it. The age
 * in the heading is worked out here from the date of birth, while `age` in months only picks the
 * texts.
 */
import { StyleSheet, View } from 'react-native';

import type { Sex } from '@/data/records/baby';
import { isSameDay } from '@/data/time/dates';
import { formatAge } from '@/data/time/format-time';
import { correctedAgeSince } from '@/food/baby-age';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Mascot } from '@/ui/kit/mascot';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { StepTitle } from '../step-title';
import { foodsForAge, nextCheckupMonths, type ReadyCard } from '../welcome-rules';
import { FeatureRow } from './feature-row';
import type { Look } from './look';

/**
 * Every ReadyCard must have a look here, or the Record won't compile.
 */
const READY_CARD_LOOKS: Record<ReadyCard, Look> = {
  newborn: { icon: 'feed', kind: 'feed' },
  food: { icon: 'food', kind: 'feed' },
  sleep: { icon: 'sleep', kind: 'sleep' },
  checkup: { icon: 'syringe', kind: 'health' },
  family: { icon: 'account', kind: 'pump' },
};

/**
 * `weeks` must be null for a baby who isn't preterm, whatever the form still holds.
 */
interface ReadyProps {
  name: string;
  sex: Sex | 'none';
  birthDate: Date;
  /** At birth, of a preterm baby. */
  weeks: number | null;
  cards: readonly ReadyCard[];
  /**
   * In months and corrected for a preterm baby, so it can be lower than the age shown in the
   * heading.
   */
  age: number;
}

export function Ready({ name, sex, birthDate, weeks, cards, age }: ReadyProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Follows useMinute, so the ages stay right while the screen is left open.
  const now = new Date(useMinute());
  // Without a corrected date the caption is left out.
  const corrected = correctedAgeSince(birthDate, weeks, now);
  return (
    <>
      <View style={[styles.row, { gap: space.md }]}>
        <Mascot size={84} sex={sex === 'girl' ? 'girl' : 'boy'} />
        <View style={styles.fill}>
          {/* On the day of birth the age is a phrase, which ends no sentence. */}
          <AppText muted>{isSameDay(birthDate, now) ? name : t('welcome.ready.has', { name })}</AppText>
          <AppText variant="hero" numberOfLines={2} adjustsFontSizeToFit>
            {formatAge(birthDate, now)}
          </AppText>
          {corrected && (
            <AppText variant="caption" muted>
              {t('welcome.ready.corrected', { age: formatAge(corrected, now) })}
            </AppText>
          )}
        </View>
      </View>
      <StepTitle>{t('welcome.ready.title', { name })}</StepTitle>
      <View style={{ gap: space.sm }}>
        {cards.map((card) => (
          <FeatureRow
            key={card}
            {...READY_CARD_LOOKS[card]}
            {...textsOf(card, age, cards.includes('family'), t)}
          />
        ))}
      </View>
    </>
  );
}

/**
 * Most cards have a fixed title and hint under their own key. The food card and the checkup card
 * depend on the age, and the food hint also on whether the family card is in the list.
 */
function textsOf(card: ReadyCard, age: number, shared: boolean, t: Translate) {
  if (card === 'food') {
    const count = foodsForAge(age);
    // With a count of 0 both title and hint switch to the milk-only texts; from 1 up the title
    // gets the count.
    const texts = count > 0 ? 'welcome.ready.foods' : 'welcome.ready.milkOnly';
    return {
      title: t(texts, { count }),
      hint: t(`${texts}Hint`, { context: shared ? 'family' : undefined }),
    };
  }
  const hint = t(`welcome.ready.${card}Hint`);
  // Past this line only the checkup card is left.
  if (card !== 'checkup') return { title: t(`welcome.ready.${card}`), hint };
  // null means there is no month to name, so the title speaks of checkups in general. The test is
  // for null and not for falsy, so a 0 would still count as a month.
  const count = nextCheckupMonths(age);
  return {
    title: count === null ? t('welcome.ready.checkups') : t('welcome.ready.checkup', { count }),
    hint,
  };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
