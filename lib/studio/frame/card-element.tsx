import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Magnified } from '@/platform/capture/sharp';
import { MotionClock, useMotionClock } from '@/ui/kit/motion-clock';

import { covering } from '../look/look';
import { STILL_MS } from '../motion/timing';
import { Movable, type MovableProps } from '../movable/movable';
import { useCard } from './card-context';

const BACKDROP = 'background';

export interface CardElementProps extends Pick<
  MovableProps,
  'label' | 'style' | 'clamp' | 'noRotate' | 'snap' | 'pointerEvents' | 'children'
> {
  /** Its name in the look's `place` and `order`. */
  id: string;
  /** The menu that a tap on it opens. */
  menu: string;
  /** The id of the element that it stands in. */
  ridesOn?: string;
}

/** Something on a card that stands where the look has it, and that can be moved while the card is edited. */
export function CardElement({ id, menu, ridesOn, children, ...movable }: CardElementProps) {
  const { width, height, scale, editing, takeover, look, handling, onPlace, openMenu } = useCard();
  const place = look.place?.[id];
  // A backdrop's bitmaps are large enough as they are.
  const magnified = place && id !== BACKDROP ? place.s : 1;
  return (
    <Movable
      {...movable}
      place={place}
      within={ridesOn === undefined ? undefined : look.place?.[ridesOn]}
      width={width}
      height={height}
      scale={scale}
      locked={!editing || takeover !== null}
      onChange={(next) => onPlace(id, next)}
      onDrag={(active) => {
        if (active) handling.selected.set(id);
        handling.dragging.set(active);
      }}
      onTap={() => openMenu(menu)}
    >
      <Magnified by={magnified}>{children}</Magnified>
    </Movable>
  );
}

/** Behind all layers. It can be zoomed and panned, but never leaves a gap. */
export function BackdropElement(element: Pick<CardElementProps, 'label' | 'children'>) {
  return (
    <CardElement
      {...element}
      id={BACKDROP}
      menu="background"
      noRotate
      snap={false}
      clamp={covering}
      style={StyleSheet.absoluteFill}
    />
  );
}

/** What is inside stands still while the look says so of its group. */
export function MotionGroup({ group, children }: { group: string; children: ReactNode }) {
  const { look } = useCard();
  const clock = useMotionClock();
  return <MotionClock value={look.still?.includes(group) ? STILL_MS : clock}>{children}</MotionClock>;
}
