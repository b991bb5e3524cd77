/** The place of what keeps the home-screen widget up to date. Silent until there is a widget. Mounted once. */
export function HomeWidgetSync() {
  return null;
}
