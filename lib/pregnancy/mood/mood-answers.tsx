/*
 * Shows the four answers to one question as a radio group, each a card with a face and its words.
 * The choice belongs to the caller: `chosen` comes in, a press goes out through `onChoose`, and
 * nothing is kept here. The points serve the faces alone, while the texts go by the answer's
 * number.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { PressCard } from '../tools/press-card';
import { EPDS_ANSWERS, EPDS_SCORES, type EpdsAnswer, type EpdsQuestion } from './epds';

/** By an answer's points. */
const FACES = ['smile', 'meh', 'frown', 'annoyed'] as const;

interface MoodAnswersProps {
  question: EpdsQuestion;
  chosen: EpdsAnswer | undefined;
  onChoose: (answer: EpdsAnswer) => void;
}

export function MoodAnswers({ question, chosen, onChoose }: MoodAnswersProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { base, soft, on } = colors.activity.pregnancy;
  // A face follows the points, not the place: answer 0 is a smile in question 1, where it is worth
  // 0, but 'annoyed' in question 3, where it is worth 3.
  return (
    <View role="radiogroup" aria-label={t(`pregnancy.mood.q${question}.text`)} style={{ gap: space.sm }}>
      {EPDS_ANSWERS.map((answer) => {
        const label = t(`pregnancy.mood.q${question}.a${answer}`);
        // Compared, not tested for truth, because 0 is a real answer; while `chosen` is undefined,
        // no card is checked.
        const checked = answer === chosen;
        return (
          <PressCard
            key={answer}
            role="radio"
            aria-checked={checked}
            label={label}
            onPress={() => onChoose(answer)}
            background={checked ? soft : undefined}
            style={[styles.answer, { gap: space.md, borderColor: checked ? base : 'transparent' }]}
          >
            <Icon
              name={FACES[EPDS_SCORES[question][answer]]}
              size="lg"
              color={checked ? on : colors.textMuted}
            />
            <AppText color={checked ? on : colors.text} style={styles.text}>
              {label}
            </AppText>
            {checked && <Icon name="check" color={on} />}
          </PressCard>
        );
      })}
    </View>
  );
}

/**
 * Unchecked cards have the border too, only transparent, so that choosing one doesn't shift the
 * layout.
 */
const styles = StyleSheet.create({
  answer: { flexDirection: 'row', alignItems: 'center', borderWidth: 2 },
  text: { flex: 1 },
});
