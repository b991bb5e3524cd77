/*
 * Shows the name of an entry's author on a small chip in the colour of their relationship. Without
 * an author or a label for them it draws nothing, so callers can place it beside any entry.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { relationshipColor } from '@/sync/relationship';
import { useSync } from '@/sync/sync-context';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { type Authored, authorLabel, entryAuthor } from './entry-author';

/** Who saved an entry or a note, where several people keep the diary. */
export function AuthorChip({ entry, outlined = false }: { entry: Authored; outlined?: boolean }) {
  const { t } = useTranslation();
  const { borderWidth, colors, radius, space } = useTheme();
  // `useSync` is a hook and must run on every render, so it stays above the early return.
  const author = entryAuthor(entry, useSync());
  const label = author && authorLabel(author, t);
  if (!label) return null;

  const palette = colors.activity[relationshipColor(author.relationship)];
  const look = {
    backgroundColor: palette.soft,
    borderRadius: radius.pill,
    paddingHorizontal: space.sm,
    borderWidth: outlined ? borderWidth : 0,
    borderColor: palette.base,
  };
  // A screen reader hears the whole phrase with the name, where the eye sees the name alone.
  return (
    <View accessible aria-label={t('sync.savedBy', { name: label })} style={[styles.chip, look]}>
      <AppText variant="tag" color={palette.on} numberOfLines={1}>
        {label}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { maxWidth: '50%', paddingVertical: 2 },
});
