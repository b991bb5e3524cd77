import { APP_ICONS, type AppIcon } from '@/celebrations/app-icons';
import { launcherIcon } from '@/platform/app/launcher-icon';

let override: AppIcon | null = null;

/** In place of the icon of the day, until the app is closed for good. */
export function setIconOverride(icon: AppIcon): void {
  override = icon;
}

export function iconOverride(): AppIcon | null {
  return override;
}

/** To be called when the app is left, since a phone may close an app whose icon changes. Never fails. */
export async function applyAppIcon(icon: AppIcon): Promise<void> {
  if (!launcherIcon) return;
  try {
    const current = await launcherIcon.getAppIcon(APP_ICONS);
    if (current !== icon) await launcherIcon.setAppIcon(icon, APP_ICONS);
  } catch {
    // The icon stays.
  }
}
