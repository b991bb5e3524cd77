/*
 * Draws a card with the day and time of birth and, below, a tile for each of weight, length and
 * week that is known. The measures come in as text, are checked by `isGiven` and then formatted by
 * the formatters from the settings. A fact without a value is dropped, and when none is left the
 * row isn't drawn at all.
 */
import { StyleSheet, View } from 'react-native';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

interface BirthFactsProps {
  baby: Baby;
  /** As a link gives them: whatever is no positive number was not measured. */
  weightG?: string;
  lengthMm?: string;
}

/** When the baby came, how big, and in which week. */
export function BirthFacts({ baby: { birthDate, pregnancy }, weightG, lengthMm }: BirthFactsProps) {
  const { t, language } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { weight, length } = useSettings();
  const palette = colors.activity.pregnancy;
  const day = calendarText(birthDate, 'weekdayAndDate', language);
  // Stays undefined for a baby without a pregnancy, which drops the tile. As a string even week 0
  // would count as known, whereas the number 0 would be filtered out.
  const weeks = pregnancy && String(gestationalAge(dueDateOf(pregnancy), birthDate).weeks);
  // A measure that wasn't given becomes `false` here instead of a formatted zero, so one check for
  // a truthy value sorts all three facts.
  const facts = [
    { fact: 'weight', icon: 'weight', value: isGiven(weightG) && weight.format(Number(weightG)) },
    { fact: 'length', icon: 'growth', value: isGiven(lengthMm) && length.format(Number(lengthMm)) },
    { fact: 'week', icon: 'pregnancy', value: weeks },
  ] as const;
  // The tiles share the row evenly through `flex: 1`, so a single one that is left takes the full
  // width.
  const known = facts.filter(({ value }) => value);
  const tile = { padding: space.sm, borderRadius: radius.md, backgroundColor: palette.soft };

  return (
    <Card style={{ gap: space.md, padding: space.md }}>
      <AppText variant="bodyBold" oneLine style={styles.text}>
        {`${day} · ${formatClock(birthDate)}`}
      </AppText>
      {known.length > 0 && (
        <View style={[styles.row, { gap: space.sm }]}>
          {known.map(({ fact, icon, value }) => (
            <View key={fact} style={[styles.tile, tile]}>
              <Icon name={icon} size="sm" color={palette.onMuted} />
              <AppText variant="title" color={palette.on} oneLine style={styles.text}>
                {value}
              </AppText>
              <AppText variant="caption" color={palette.onMuted} oneLine style={styles.text}>
                {t(`pregnancy.hello.${fact}`)}
              </AppText>
            </View>
          ))}
        </View>
      )}
    </Card>
  );
}

function isGiven(amount: string | undefined): boolean {
  // A missing value becomes `NaN` and fails the comparison, as do `''` and `'0'`, which both
  // become 0. `'Infinity'` passes the first check, and only the second stops it.
  return Number(amount) > 0 && Number.isFinite(Number(amount));
}

/**
 * Stretching the text gives it the width of its tile or card, so that it is centred and held to
 * one line within that width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center' },
  text: { alignSelf: 'stretch', textAlign: 'center' },
});
