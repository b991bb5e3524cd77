/*
 * Pairs icons with fixed spots around a picture and wraps each in an entrance and an endless bob.
 * The position is kept apart from the node, so the host can place each icon itself.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';

import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';

import { Bob } from './bob';
import { PopIn } from './pop-in';

export interface FloatingIconItem {
  style: ViewStyle;
  node: ReactNode;
}

function spotsOf(height: number): (ViewStyle & { size: number })[] {
  return [
    { left: '6%', top: 6, size: 30 },
    { right: '8%', top: 20, size: 38 },
    { left: '12%', top: height - 70, size: 24 },
    { right: '14%', top: height - 90, size: 26 },
    { left: '44%', top: -4, size: 18 },
  ];
}

/** Doodles around a picture of that height, one by one, for a host that makes each a layer. `skip` leaves spots free. */
export function floatingIconItems(
  icons: readonly IconName[],
  color: string,
  height: number,
  skip: readonly number[] = [],
): FloatingIconItem[] {
  // Repeats are dropped, but a single icon is shown three times.
  const distinct = [...new Set(icons)];
  const names = distinct.length === 1 ? [...distinct, ...distinct, ...distinct] : distinct;
  // Spots are skipped before pairing, so the icons move up: with spot 1 left out, the second icon
  // takes spot 2.
  const spots = spotsOf(height).filter((_, index) => !skip.includes(index));

  return spots.flatMap(({ size, ...spot }, k): FloatingIconItem[] => {
    const name = names[k];
    // Spots beyond the last name stay empty.
    if (!name) return [];
    const node = (
      <PopIn delay={300 + 120 * k} scale={1} from={12}>
        <Bob distance={6 + 4 * (k % 3)} duration={1400 + 260 * k} delay={150 * k} tilt={10 + 3 * k}>
          <Icon name={name} size={size} color={color} />
        </Bob>
      </PopIn>
    );
    return [{ style: { position: 'absolute', ...spot, width: size, height: size }, node }];
  });
}
