export async function isBatterySavingOn(): Promise<boolean> {
  return false;
}

export function openPhoneSettings(): void {}
