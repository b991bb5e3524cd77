/*
 * Shows the activities as rows at computed heights and saves a new order when one is moved. During
 * a drag only local state changes, and the rows take the places they would have; the drop clears
 * that state and stores the result.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { haptics } from '@/platform/screen/haptics';
import { useScrollHold } from '@/platform/screen/scroll-hold';
import { useSettings } from '@/settings/settings';
import { useTheme } from '@/ui/theme/theme-context';

import { ActivityRow } from './activity-row';
import { dropIndex, moveItem } from './move-item';

/**
 * Places in the stored order: where the held row started and where it would land now.
 */
interface Drag {
  from: number;
  to: number;
}

/** The activities in the user's order. Rows are moved by their arrows, or by holding and dragging them. */
export function ActivityList() {
  const { activityOrder, setActivityOrder } = useSettings();
  const { minTouch, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  const [drag, setDrag] = useState<Drag | null>(null);
  useScrollHold(drag !== null);

  // All rows are of one height, so that places can be counted: it grows with the text.
  const height = (minTouch + 2 * space.md) * Math.max(1, fontScale);
  // The distance from the top of one row to the next, gap included.
  const slot = height + space.sm;
  const count = activityOrder.length;
  const shownOrder = drag ? moveItem(activityOrder, drag.from, drag.to) : activityOrder;

  // A row let go where it began stores nothing.
  function move(from: number, to: number) {
    if (from !== to) setActivityOrder(moveItem(activityOrder, from, to));
  }

  // Called for each movement, but it ticks and renders only when the target place changes.
  function dragTo(from: number, offset: number) {
    const to = dropIndex(from, offset, slot, count);
    if (drag?.to === to) return;
    haptics.tick();
    setDrag({ from, to });
  }

  // Counts the place from the final offset, not from the last one shown.
  function drop(from: number, offset: number) {
    setDrag(null);
    move(from, dropIndex(from, offset, slot, count));
  }

  // Rows are rendered in the stored order and only their top follows the drag, so index still
  // names the held row. The height leaves out the gap after the last row.
  return (
    <View style={{ height: count * slot - space.sm }}>
      {activityOrder.map((kind, index) => (
        <ActivityRow
          key={kind}
          kind={kind}
          top={shownOrder.indexOf(kind) * slot}
          height={height}
          onMoveUp={index > 0 ? () => move(index, index - 1) : undefined}
          onMoveDown={index < count - 1 ? () => move(index, index + 1) : undefined}
          dragged={drag?.from === index}
          onDrag={(offset) => dragTo(index, offset)}
          onDrop={(offset) => drop(index, offset)}
        />
      ))}
    </View>
  );
}
