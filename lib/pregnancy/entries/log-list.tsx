/*
 * Draws logged entries as the rows of one card: the caller's function fills a row, and a trash
 * button beside it deletes that entry through usePregnancyWrite. The list keeps no state of its
 * own, so a deleted row goes once the caller passes entries without it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Card } from '@/ui/kit/card';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { usePregnancyWrite } from '../record/use-pregnancy-write';

interface LogListProps<Logged> {
  babyId: string;
  entries: readonly Logged[];
  /** What stands in an entry's row, side by side. */
  children: (entry: Logged, index: number) => ReactNode;
}

/** What was logged, each with its way to be deleted. Nothing while there is none. */
export function LogList<Logged extends { id: string }>({ babyId, entries, children }: LogListProps<Logged>) {
  const { t } = useTranslation();
  const { minTouch, space } = useTheme();
  const { removeEntry } = usePregnancyWrite(babyId);
  // Only after the hooks: React needs the same ones on each render, also when the last entry has
  // just been deleted.
  if (entries.length === 0) return null;
  return (
    <Card style={{ gap: space.md, paddingVertical: space.md, paddingRight: space.xs }}>
      {entries.map((entry, index) => (
        <View key={entry.id} style={styles.row}>
          <View style={[styles.row, styles.content, { gap: space.sm }]}>{children(entry, index)}</View>
          <IconButton
            icon="trash"
            label={t('common.delete')}
            size={minTouch}
            onPress={() => void answerOnce(() => removeEntry(entry.id))}
          />
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1 },
});
