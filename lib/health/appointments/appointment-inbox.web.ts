/** A browser has nothing to watch, and so doesn't fetch the reader of messages at its start. */
export function AppointmentInbox() {
  return null;
}
