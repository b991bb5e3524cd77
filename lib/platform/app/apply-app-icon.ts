import { APP_ICONS, type AppIcon, plainIcon, PREGNANCY_ICONS } from './app-icons';
import { launcherIcon } from './launcher-icon';

interface Circumstances {
  /** Whether a pregnancy may be on the icon. */
  expecting: boolean;
  night: boolean;
}

/**
 * Without an `icon` the one that is there stays, unless it tells of a pregnancy that has ended. To be called when the
 * app isn't in front, since a phone may close an app whose icon changes. Never fails.
 */
export async function applyAppIcon(icon: AppIcon | null, { expecting, night }: Circumstances): Promise<void> {
  if (!launcherIcon) return;
  try {
    const shown = await launcherIcon.getAppIcon(APP_ICONS);
    const wanted = icon ?? APP_ICONS.find((name) => name === shown);
    if (!wanted) return;
    const next = !expecting && PREGNANCY_ICONS.includes(wanted) ? plainIcon(night) : wanted;
    if (next !== shown) await launcherIcon.setAppIcon(next, APP_ICONS);
  } catch {
    // The icon stays.
  }
}
