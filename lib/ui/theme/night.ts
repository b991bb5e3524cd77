/** Whole local hours. The night begins with `start` and is over when `end` begins. */
export interface NightHours {
  start: number;
  end: number;
}

export const DEFAULT_NIGHT_HOURS: NightHours = { start: 19, end: 7 };

export function isNight(date: Date, { start, end }: NightHours): boolean {
  const hour = date.getHours();
  return start > end ? hour >= start || hour < end : hour >= start && hour < end;
}
