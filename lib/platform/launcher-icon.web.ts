/*
 * Changes the page's icon in a browser: a name is looked up among line drawings, the drawing is
 * written out as SVG on a coloured tile, and the picture goes into the page's `link` element as a
 * data address. A name without a drawing brings back the page's own icon. The name chosen last is
 * held in memory only, so it is null again after a reload.
 */
import { __iconData as baby } from 'lucide-react-native/icons/baby';
import { __iconData as cake } from 'lucide-react-native/icons/cake';
import { __iconData as calendar } from 'lucide-react-native/icons/calendar-days';
import { __iconData as smile } from 'lucide-react-native/icons/face-slightly-smiling';
import { __iconData as flame } from 'lucide-react-native/icons/flame';
import { __iconData as flower } from 'lucide-react-native/icons/flower-2';
import { __iconData as footprints } from 'lucide-react-native/icons/footprints';
import { __iconData as hourglass } from 'lucide-react-native/icons/hourglass';
import { __iconData as moon } from 'lucide-react-native/icons/moon';
import { __iconData as moonStar } from 'lucide-react-native/icons/moon-star';
import { __iconData as treePine } from 'lucide-react-native/icons/tree-pine';

import type { LauncherIcon } from './launcher-icon-types';

type Drawing = typeof moon;

/** The icon of the day is the page's own. */
const DRAWINGS: Record<string, Drawing> = {
  default: moon,
  month: calendar,
  birthday: cake,
  streak: flame,
  tooth: smile,
  steps: footprints,
  night: moonStar,
  christmas: treePine,
  belly: baby,
  trimester: flower,
  countdown: hourglass,
};

const SKY = '#6B5BA0';
const LINES = '#FFF0C2';

let current: string | null = null;

/** In a browser it is the icon of the page. */
export const launcherIcon: LauncherIcon | null = {
  current: async () => current,
  async change(name) {
    const link = document.querySelector<HTMLLinkElement>('link[rel="icon"]');
    if (!link) return;
    current = name;
    // Only the first change notes the page's own address: by the second, `href` may hold a
    // drawing.
    link.dataset.own ??= link.href;
    const drawing = DRAWINGS[name];
    link.href = drawing ? pictureOf(drawing) : link.dataset.own;
  },
};

function pictureOf({ node }: Drawing): string {
  const lines = node.map(([tag, attributes]) => {
    const written = Object.entries(attributes).map(([name, value]) => `${name}="${value}"`);
    return `<${tag} ${written.join(' ')}/>`;
  });
  // Lucide draws on a square of 24. A view from -5 that is 34 wide ends at 29, which leaves 5
  // units of tile on either side.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-5 -5 34 34">
    <rect x="-5" y="-5" width="34" height="34" rx="8" fill="${SKY}"/>
    <g fill="none" stroke="${LINES}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round">${lines.join('')}</g>
  </svg>`;
  // The colours contain `#`, which would end the address there if it weren't encoded.
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}
