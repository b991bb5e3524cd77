/** The place of what keeps the phone's reminders scheduled. Silent until there are reminders. Mounted once. */
export function ReminderScheduler() {
  return null;
}
