/*
 * Asks for a mood with a row of faces, one for each entry in MOODS, that act as radio buttons. The
 * chosen mood isn't kept here: it comes in as value, and a press reports the next one through
 * onChange, so the parent has to pass it back for the row to change. Colour marks the chosen face,
 * and aria-checked says the same to screen readers.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { MOODS } from './symptoms';

/**
 * Halved for the radius below, which makes the badge a circle.
 */
const BADGE = 48;

interface MoodFieldProps {
  value: number | undefined;
  /** None when the chosen one is pressed again. */
  onChange: (mood: number | undefined) => void;
}

export function MoodField({ value, onChange }: MoodFieldProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { base, on } = colors.activity.pregnancy;
  const question = t('pregnancy.symptoms.moodQuestion');
  return (
    <FieldGroup>
      <AppText variant="bodyBold">{question}</AppText>
      {/* Into the card's margins: five thumbs need the room. */}
      <View role="radiogroup" aria-label={question} style={[styles.moods, { marginHorizontal: -space.md }]}>
        {MOODS.map(({ mood, icon }) => {
          const label = t(`pregnancy.symptoms.moods.m${mood}`);
          // With 4 chosen, a press on 4 reports undefined and a press on 2 reports 2. As a press
          // on the chosen face clears it, a double press would undo itself, which is why onPress
          // goes through answerOnce.
          const chosen = mood === value;
          return (
            <Pressable
              key={mood}
              role="radio"
              aria-checked={chosen}
              aria-label={label}
              onPress={() => answerOnce(() => onChange(chosen ? undefined : mood))}
              style={[styles.mood, { minWidth: minTouch, gap: space.xs }]}
            >
              <View style={[styles.badge, { backgroundColor: chosen ? base : colors.surfaceMuted }]}>
                <Icon name={icon} size="lg" color={chosen ? on : colors.textMuted} />
              </View>
              <AppText variant="caption" muted={!chosen} maxFontSizeMultiplier={1} style={styles.label}>
                {label}
              </AppText>
            </Pressable>
          );
        })}
      </View>
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  moods: { flexDirection: 'row' },
  mood: { flex: 1, alignItems: 'center' },
  badge: {
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { textAlign: 'center' },
});
