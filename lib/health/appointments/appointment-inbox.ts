/** The place of what takes in shared and copied appointments. Silent until they can be read. Mounted once. */
export function AppointmentInbox() {
  return null;
}
