/** The preference that names the user whose diary has arrived on this device. */
export const SYNCED_USER = 'sync.syncedUser';
