/*
 * Pins down when slots open, which one is to be filled, and how photos are dated and named. Each
 * case passes its own `now`, so the real clock plays no part.
 */
import {
  currentSlot,
  monthBirthday,
  monthlyPhotoDate,
  monthlySlots,
  slotText,
  upcomingSlots,
} from './monthly-slots';

/**
 * The hour of birth doesn't count: slot 1 falls on 10 July at noon and opens 15 days earlier, on
 * 25 June at noon, as the first two rows show.
 */
const BIRTH = new Date(2025, 5, 10, 8);

test.each([
  ['2025-06-25T11:59', 0, null, 1],
  ['2025-06-25T12:00', 1, 1, 2],
  ['2025-07-30T12:00', 2, 2, 3],
  ['2027-06-17T12:00', 24, 24, 36],
  ['2027-07-10T12:00', 24, null, 36],
  ['2029-01-01T12:00', 25, 36, 48],
  ['2043-06-10T12:00', 40, 216, undefined],
])('on %s, %d slots are open, %s is to be filled and %s comes next', (time, open, current, next) => {
  const now = new Date(time);
  expect(monthlySlots(BIRTH, now)).toHaveLength(open);
  expect(currentSlot(BIRTH, now)).toBe(current);
  expect(upcomingSlots(BIRTH, 1, now)[0]).toBe(next);
});

test('a short month ends the wait, and moves no later slot', () => {
  const dates = [1, 2, 3].map((slot) => monthBirthday(new Date(2025, 0, 31), slot));
  expect(dates).toEqual([new Date(2025, 1, 28, 12), new Date(2025, 2, 31, 12), new Date(2025, 3, 30, 12)]);
});

// On 1 August, slot 2 still lies ahead, on the 10th, so `now` is taken.
test('a photo is never dated ahead', () => {
  const now = new Date(2025, 7, 1);
  expect(monthlyPhotoDate(BIRTH, 1, false, now)).toEqual(new Date(2025, 6, 10, 12));
  expect(monthlyPhotoDate(BIRTH, 2, false, now)).toEqual(now);
});

test('slots are named in years from the third birthday on', () => {
  expect(slotText('month', 24)).toEqual(['monthly.month', { count: 24 }]);
  expect(slotText('missing', 36)).toEqual(['monthly.missingYear', { count: 3 }]);
});
