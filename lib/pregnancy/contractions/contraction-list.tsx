/*
 * Lists finished contractions as a table of start time, length and time since the one before, with
 * a delete button at the end of each row. A row is compared with its older neighbour, which the
 * list looks up by position, so the order of the spans matters. Deleting is left to the parent,
 * which gets the id.
 */
import { StyleSheet, View } from 'react-native';

import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { ContractionSpan } from './contraction-stats';
import { shortStopwatch } from './contractions';

/**
 * These names are at once React keys, style names and the ends of translation keys; a rename has
 * to be made in all three places.
 */
const COLUMNS = ['colTime', 'colDuration', 'colEvery'] as const;
const DELETE_REACH = 8;

interface ContractionListProps {
  /** Newest first. */
  spans: readonly (ContractionSpan & { id: string })[];
  onDelete: (id: string) => void;
}

/**
 * The heading has the width of the delete button as padding on its right, so that its columns line
 * up with those of the rows. The older neighbour of a row is the next in the list; the last row
 * gets undefined.
 */
export function ContractionList({ spans, onDelete }: ContractionListProps) {
  const { t } = useTranslation();
  const { minTouch, space } = useTheme();
  return (
    <Card style={{ paddingVertical: space.md, paddingLeft: space.md, paddingRight: 0 }}>
      <View style={[styles.row, { paddingRight: minTouch }]}>
        {COLUMNS.map((column) => (
          <AppText key={column} variant="label" muted oneLine style={styles[column]}>
            {t(`pregnancy.contractions.${column}`)}
          </AppText>
        ))}
      </View>
      {spans.map((span, index) => (
        <Row
          key={span.id}
          span={span}
          older={spans[index + 1]}
          onDelete={() => answerOnce(() => onDelete(span.id))}
        />
      ))}
    </Card>
  );
}

interface RowProps {
  span: ContractionSpan;
  /**
   * The contraction before this one in time; undefined for the oldest, which then shows a dash and
   * no difference.
   */
  older: ContractionSpan | undefined;
  onDelete: () => void;
}

function Row({ span, older, onDelete }: RowProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  // Undefined without an older one, while 0 is a real result, so the check below is against
  // undefined. With 62 seconds after 50 it is 12.
  const longerBy = older && seconds(span) - seconds(older);
  // The last column runs from start to start, not from end to start: starts at 10:00 and 10:05
  // give 300 seconds, however long the contractions were.
  return (
    <View style={styles.row}>
      <AppText variant="label" oneLine style={styles.colTime}>
        {formatClock(new Date(span.start))}
      </AppText>
      <View style={[styles.colDuration, styles.length, { columnGap: space.xs }]}>
        <AppText variant="label">{shortStopwatch(seconds(span))}</AppText>
        {longerBy !== undefined && (
          <AppText variant="tag" color={longerBy > 0 ? colors.activity.pregnancy.on : colors.textMuted}>
            {difference(longerBy)}
          </AppText>
        )}
      </View>
      <AppText variant="label" muted={!older} oneLine style={styles.colEvery}>
        {older ? shortStopwatch((span.start - older.start) / 1000) : '—'}
      </AppText>
      <IconButton
        icon="trash"
        label={t('common.delete')}
        size={minTouch}
        hitSlop={DELETE_REACH}
        onPress={onDelete}
      />
    </View>
  );
}

/**
 * Not rounded, so that two lengths are subtracted at full precision and rounded once, when shown.
 */
function seconds({ start, end }: ContractionSpan): number {
  return (end - start) / 1000;
}

/**
 * Less than a second either way counts as equal. The size is rounded apart from its sign, so both
 * directions round alike: 1.4 gives +1 s, and −12.6 gives −13 s.
 */
function difference(by: number): string {
  return Math.abs(by) < 1 ? '=' : `${by > 0 ? '+' : '−'}${Math.round(Math.abs(by))} s`;
}

/**
 * The three columns share the width beside the delete button as 9 to 10 to 5. The length may wrap,
 * which puts the difference under it when both don't fit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  colTime: { flex: 9 },
  // With room for the difference beside the length.
  colDuration: { flex: 10 },
  colEvery: { flex: 5 },
  length: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
});
