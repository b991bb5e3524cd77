/*
 * Shows the state of syncing as an icon, a text and the time since the last pass, with a button
 * that starts one by hand. Everything comes from the sync context, and `statusText` turns it into
 * a text key. A failure changes the icon and its colour, lets the text run over several lines and
 * hides the time.
 */
import { StyleSheet, View } from 'react-native';

import { capitalized } from '@/data/time/calendar-text';
import { formatAgo } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useNow } from '@/ui/kit/use-now';
import { useTheme } from '@/ui/theme/theme-context';

import { type SyncContext, useSync } from '../sync-context';
import { syncErrorKey } from '../sync-errors';

/** Whether this phone has what the others have. */
export function StatusCard() {
  const { t, language } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const sync = useSync();
  const now = useNow(30_000);
  const failed = sync.status === 'error';
  // Undefined leaves the caption out. That happens before the first finished pass, and after a
  // failure even if an earlier pass succeeded, so an old time doesn't stand beside an error.
  const ago = !failed && sync.lastSyncedAt ? formatAgo(sync.lastSyncedAt, now) : undefined;

  return (
    <Card style={[styles.card, { gap: space.md, paddingVertical: space.md }]}>
      <Icon name={failed ? 'close' : 'check'} color={failed ? colors.danger : colors.primary} />
      <View style={styles.texts}>
        {/* It changes with every pass, which must not move what is below. */}
        <AppText variant="bodyBold" oneLine={!failed}>
          {t(statusText(sync))}
        </AppText>
        {ago && (
          <AppText variant="caption" muted>
            {capitalized(ago, language)}
          </AppText>
        )}
      </View>
      <ChunkyButton
        variant="secondary"
        width={minTouch}
        accessibilityLabel={t('sync.syncNow')}
        onPress={sync.syncNow}
      >
        <Icon name="sync" color={colors.primary} />
      </ChunkyButton>
    </Card>
  );
}

/**
 * The order matters: a running pass is reported before anything is read from `lastError`, so a
 * retry shows as syncing even if the former message is still there.
 */
function statusText({ status, lastError, lastSyncedAt }: SyncContext): TextKey {
  if (status === 'syncing') return 'sync.status.syncing';
  if (status === 'error') {
    // The lookup takes an Error, so the stored message is wrapped in one again. A missing message
    // becomes an empty one.
    const key = syncErrorKey(new Error(lastError ?? ''));
    // What a press asked for has to be pressed again. A pass comes back by itself.
    return key === 'sync.errors.network' ? 'sync.status.unreachable' : key;
  }
  // Outside syncing and errors only the time counts: with one the diary is reported as synced,
  // without one as still pending.
  return lastSyncedAt ? 'sync.status.synced' : 'sync.status.pending';
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
