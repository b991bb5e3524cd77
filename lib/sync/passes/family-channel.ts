import type { RealtimeChannel } from '@supabase/supabase-js';

import type { SyncedTableName } from '@/data/records/synced-rows';
import type { BackendClient } from '../backend';

const DIARY_TABLES: readonly SyncedTableName[] = [
  'entries',
  'babies',
  'photos',
  'foods',
  'meal_plans',
  'shopping_checks',
  'day_notes',
];

const FIRST_WAIT = 1000;
const LONGEST_WAIT = 30_000;

export interface ChannelListener {
  /** Also after every interruption, in which anything may have happened. */
  onOpen(): void;
  /** Until it opens again, nothing more is told. */
  onLost(): void;
  onDiaryChange(): void;
  /** `goneId` is the key of a membership that has ended, in whatever family. */
  onMembersChange(goneId?: string): void;
}

/** Hears that something has changed on the server, never what: the pull brings that. Gives the way to close it. */
export function openFamilyChannel(
  client: Pick<BackendClient, 'channel' | 'removeChannel' | 'realtime'>,
  familyId: string,
  listener: ChannelListener,
): () => void {
  let current: RealtimeChannel | null = null;
  let closed = false;
  let failures = 0;
  let reopening: ReturnType<typeof setTimeout> | undefined;

  async function open() {
    // A token that the client finds while it is joining never reaches the server: the channel would stay silent.
    await client.realtime.setAuth().catch(() => undefined);
    if (closed) return;
    // By a name it knows, the client would hand out the channel that it is still closing.
    const channel = client.channel(`family-${familyId}-${randomSuffix()}`);
    current = channel;
    const tellOfDiary = () => channel === current && listener.onDiaryChange();
    for (const table of DIARY_TABLES) {
      // Not of deletions: everybody hears those of all families, and no row is deleted while its family lives.
      channel.on('postgres_changes', { event: 'INSERT', schema: 'public', table }, tellOfDiary);
      channel.on('postgres_changes', { event: 'UPDATE', schema: 'public', table }, tellOfDiary);
    }
    channel.on<{ id: string }>(
      'postgres_changes',
      { event: '*', schema: 'public', table: 'family_members' },
      (change) =>
        channel === current &&
        listener.onMembersChange(change.eventType === 'DELETE' ? change.old.id : undefined),
    );

    channel.subscribe((status) => {
      if (channel !== current) return;
      if (status === 'SUBSCRIBED') {
        failures = 0;
        return listener.onOpen();
      }
      drop();
      listener.onLost();
      reopening = setTimeout(open, Math.min(LONGEST_WAIT, FIRST_WAIT * 2 ** failures++));
    });
  }

  function drop() {
    clearTimeout(reopening);
    const channel = current;
    current = null;
    if (channel) client.removeChannel(channel).catch(() => undefined);
  }

  void open();
  return () => {
    closed = true;
    drop();
  };
}

function randomSuffix(): string {
  return Array.from({ length: 8 }, () => Math.floor(Math.random() * 36).toString(36)).join('');
}
