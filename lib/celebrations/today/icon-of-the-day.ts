import { type AppIcon, plainIcon } from '@/platform/app/app-icons';

let chosen: AppIcon | null = null;

export function setIconOfTheDay(icon: AppIcon): void {
  chosen = icon;
}

/** None before the home has looked at the day. A plain one follows the hour at which it is asked for. */
export function iconOfTheDay(night: boolean): AppIcon | null {
  return chosen === 'day' || chosen === 'default' ? plainIcon(night) : chosen;
}
