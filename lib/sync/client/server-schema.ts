/*
 * Describes the server's tables and functions to the compiler, and leaves nothing at run time.
 * `ServerSchema` is the type argument of the client, which derives from it the rows, arguments and
 * results of each call. The diary's tables share one loose row, while those for accounts and
 * families name their columns. No answer is checked against these types, so a column that differs
 * on the server shows up only when it is used.
 */
import type { SyncedTableName } from '@/data/records/synced-rows';

import type { Cursor } from '../engine/sync-state';

/** What `supabase/migrations/` offers the app, in the form that the client takes its types from. */
export interface ServerSchema {
  public: {
    Tables: Record<SyncedTableName, SyncedTable> & {
      families: Table<{ id: string; name: string; created_by: string | null }>;
      /**
       * The relationship lets `loadFamilies` select `families(...)` within a membership and get
       * typed columns back.
       */
      family_members: Table<Membership, [MembershipFamily]>;
      family_invites: Table<Invite>;
      profiles: Table<{ id: string; display_name: string | null }>;
      push_devices: Table<PushDevice>;
      app_flags: Table<{ key: string; audience: string }>;
      app_release: Table<Release>;
    };
    /**
     * No keys at all, so the compiler refuses the name of any view.
     */
    Views: Record<never, never>;
    Functions: {
      create_family_invite: Procedure<{ p_family_id: string }, string>;
      create_family_email_invite: Procedure<{ p_family_id: string; p_email: string }, null>;
      accept_family_invite: Procedure<{ p_code: string }, string>;
      my_family_invites: Procedure<never, ReceivedInvite[]>;
      respond_family_invite: Procedure<{ p_id: string; p_accept: boolean }, string | null>;
      set_member_relationship: Procedure<
        { p_family_id: string; p_user_id: string; p_relationship: string },
        null
      >;
      /** The tables from which a pull would bring something. An older server answers with the code PGRST202. */
      tables_with_news: Procedure<
        { p_cursors: Partial<Record<SyncedTableName, Cursor>>; p_memberships: string[] },
        (SyncedTableName | 'family_members')[]
      >;
      account_photo_paths: Procedure<never, string[]>;
      delete_my_account: Procedure<never, null>;
      am_i_tester: Procedure<never, boolean>;
      app_ping: Procedure<Record<string, unknown>, null>;
    };
  };
}

/** The engine's own tables know the other columns. */
export type ServerRow = {
  id: string;
  server_updated_at: string;
  /**
   * Unknown, so whoever reads such a column must convert or narrow it first, as in
   * `String(row.family_id)`.
   */
  [column: string]: unknown;
};

type SyncedTable = {
  Row: ServerRow;
  /**
   * Any column name passes here: a misspelled one is noticed by the server, not by the compiler.
   */
  Insert: Record<string, unknown>;
  Update: Record<string, unknown>;
  Relationships: [];
};

type Table<Row, Relationships = []> = {
  Row: Row;
  /**
   * All columns are optional, so that a write can leave some out, as `registerPushDevice` does
   * with `update_link`. The compiler won't report a required one that is missing.
   */
  Insert: Partial<Row>;
  Update: Partial<Row>;
  Relationships: Relationships;
};

type Procedure<Args, Returns> = { Args: Args; Returns: Returns };

/**
 * An alias, not an interface: only an alias fits the `Record<string, unknown>` that the client
 * demands of a row.
 */
type Membership = {
  id: string;
  family_id: string;
  user_id: string;
  role: 'owner' | 'caregiver';
  can_write: boolean;
  relationship: string | null;
  created_at: string;
};

type MembershipFamily = {
  foreignKeyName: 'family_members_family_id_fkey';
  columns: ['family_id'];
  /**
   * Many memberships can point to one family; seen from a membership, `families` is still a single
   * object, not a list.
   */
  isOneToOne: false;
  referencedRelation: 'families';
  referencedColumns: ['id'];
};

type Invite = {
  id: string;
  family_id: string;
  code: string;
  email: string | null;
  created_at: string;
  expires_at: string;
  accepted_at: string | null;
  revoked_at: string | null;
};

type ReceivedInvite = { id: string; family_id: string; family_name: string; invited_by: string };

type PushDevice = { token: string; platform: string; lang: string; update_link: boolean; updated_at: string };

type Release = { platform: string; version: string; runtime: string; outdated_runtimes: string[] | null };
