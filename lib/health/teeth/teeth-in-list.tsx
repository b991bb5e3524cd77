/*
 * Turns a map of teeth that are in into a card of rows, the earliest tooth first, each opening its
 * stored entry by id. It walks `TEETH` and looks each tooth up by key, so a key that `TEETH`
 * doesn't have gets no row.
 */
import type { Entry } from '@/data/entry/entry';
import { asHeading, calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { PressRow } from '@/ui/kit/press-row';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import { shortToothName, TEETH } from './teeth';

/** The teeth in the order they came. */
export function TeethInList({ teethIn }: { teethIn: ReadonlyMap<string, Entry<'firsts'>> }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const rows = TEETH.flatMap((tooth) => {
    const entry = teethIn.get(tooth.key);
    // The empty array makes `flatMap` drop a tooth that isn't in yet. Teeth with the same start
    // keep their order from `TEETH`, as the sort below is stable.
    return entry ? { tooth, id: entry.id, date: entry.startedAt } : [];
  }).sort((a, b) => a.date.getTime() - b.date.getTime());

  return (
    <Card style={{ gap: space.md }}>
      {rows.map(({ tooth, id, date }) => (
        <PressRow
          key={tooth.key}
          role="button"
          onPress={() => openScreen({ pathname: '/entry/firsts', params: { id } })}
          style={{ gap: space.sm }}
        >
          <RowText
            title={asHeading(shortToothName(tooth, t), language)}
            hint={calendarText(date, 'dayMonthYear', language)}
          />
          <Icon name="chevronRight" color={colors.textMuted} />
        </PressRow>
      ))}
    </Card>
  );
}
