/*
 * Offers the twelve months of one year as pills in rows of three. The year and the marked month
 * come from the parent, and a press gives back that year with the pressed month. Nothing is kept
 * here, so the parent decides what happens next, such as closing the list.
 */
import { StyleSheet, View } from 'react-native';

import { asHeading, calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';
import { BoxedText } from './boxed-text';
import { type Month, monthInRange } from './calendar';

interface MonthChooserProps {
  shown: Month;
  minimumDate?: Date;
  maximumDate?: Date;
  onChoose: (month: Month) => void;
}

/**
 * Counted from 0 as Date does: 0 is January and 11 is December.
 */
const MONTHS = Array.from({ length: 12 }, (_, month) => month);

export function MonthChooser({ shown, minimumDate, maximumDate, onChoose }: MonthChooserProps) {
  const { language } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();

  return (
    <View style={[styles.months, { rowGap: space.sm, paddingTop: space.sm }]}>
      {MONTHS.map((month) => {
        const target = { year: shown.year, month };
        // Marks the month on screen, which need not be the month of the selected day.
        const selected = month === shown.month;
        // The marked month is tested like the others, so it can be filled and faded at the same
        // time.
        const disabled = !monthInRange(target, minimumDate, maximumDate);
        const pill = {
          minHeight: minTouch,
          borderRadius: radius.pill,
          backgroundColor: selected ? colors.primary : colors.surface,
        };
        return (
          <View key={month} style={styles.column}>
            <Pressable
              role="button"
              aria-selected={selected}
              disabled={disabled}
              onPress={() => onChoose(target)}
              style={[styles.month, pill, disabled && styles.disabled]}
            >
              <BoxedText
                height={minTouch}
                variant="bodyBold"
                color={selected ? colors.onPrimary : colors.text}
              >
                {asHeading(calendarText(new Date(shown.year, month, 1), 'shortMonth', language), language)}
              </BoxedText>
            </Pressable>
          </View>
        );
      })}
    </View>
  );
}

/**
 * Three columns of 33.33% come to 99.99%, just under the full width. Rounded up to 34% they would
 * make 102%, and the third would wrap onto the next row. The pill takes 86% of its column, which
 * leaves the space between neighbours.
 */
const styles = StyleSheet.create({
  months: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { width: '33.33%', alignItems: 'center' },
  month: { width: '86%', alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.35 },
});
