import { PER_LINE } from '../wall/clothesline';
import { currentSlot, MONTHLY_MAX, monthlySlots, upcomingSlots } from './monthly-slots';

/** The open slots and those that fill their last line; while none is to be filled, at least the next. */
export function monthlySections(birth: Date, now: Date) {
  const open = monthlySlots(birth, now);
  const gap = (PER_LINE - (open.length % PER_LINE)) % PER_LINE;
  const shown = [...open, ...upcomingSlots(birth, gap || (currentSlot(birth, now) === null ? 1 : 0), now)];
  return (
    [
      { id: 'firstYear', slots: shown.filter((slot) => slot <= 12) },
      { id: 'secondYear', slots: shown.filter((slot) => slot > 12 && slot <= MONTHLY_MAX) },
      { id: 'birthdays', slots: shown.filter((slot) => slot > MONTHLY_MAX) },
    ] as const
  ).filter(({ slots }) => slots.length > 0);
}
