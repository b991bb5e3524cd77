/**
 * Nothing is reported as held back in a browser, and there are no settings to open.
 */
export async function isBatteryOptimized(): Promise<boolean> {
  return false;
}

export function openPhoneSettings(): void {}
