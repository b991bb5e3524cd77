import type { LauncherIcon } from './launcher-icon-types';

const SKY = '#6B5BA0';
/** What stands for the pictures that only a phone has. */
const SYMBOLS: Record<string, string> = {
  default: '🌙',
  month: '📅',
  birthday: '🎂',
  streak: '🔥',
  tooth: '🦷',
  steps: '👣',
  night: '😴',
  christmas: '🎄',
  belly: '🤰',
  trimester: '🌷',
  countdown: '⏳',
};

let current: string | null = null;

/** In a browser it is the icon of the page. */
export const launcherIcon: LauncherIcon | null = {
  current: async () => current,
  async change(name) {
    const link = document.querySelector<HTMLLinkElement>('link[rel="icon"]');
    if (!link) return;
    current = name;
    link.dataset.own ??= link.href;
    link.href = symbolIcon(name) ?? link.dataset.own;
  },
};

function symbolIcon(name: string): string | null {
  const symbol = SYMBOLS[name];
  if (!symbol) return null;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="7" fill="${SKY}"/><text x="16" y="23" font-size="20" text-anchor="middle">${symbol}</text></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
}
