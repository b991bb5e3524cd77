/** A browser saves no battery at the app's expense. */
export function BatteryBanner() {
  return null;
}
