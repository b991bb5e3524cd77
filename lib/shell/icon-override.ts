import type { AppIcon } from '@/platform/app/app-icons';

let override: AppIcon | null = null;

/** In place of the icon of the day, until the app is closed for good. */
export function setIconOverride(icon: AppIcon): void {
  override = icon;
}

export function iconOverride(): AppIcon | null {
  return override;
}
