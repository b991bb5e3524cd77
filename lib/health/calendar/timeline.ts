import type { HealthData } from '@/data/entry/entry';

import type { ScheduleItem } from './schedule';
import { canBeGiven } from './vaccinations';

export interface AgeGroup {
  months: number;
  items: ScheduleItem[];
}

/** The youngest age first, also for who was born just before the season for RSV. */
export function groupByAge(schedule: readonly ScheduleItem[]): AgeGroup[] {
  const ages = [...new Set(schedule.map(({ months }) => months))].sort((a, b) => a - b);
  return ages.map((months) => ({ months, items: schedule.filter((item) => item.months === months) }));
}

/** What is logged to tick an item off, as done on a day. */
export function recordOf(item: ScheduleItem, day: Date): HealthData {
  const { kind, key, months, birth, missing = [] } = item;
  if (kind === 'vaccines') {
    const vaccines = missing.filter((vaccine) => canBeGiven(vaccine, birth, day.getTime()));
    return { type: 'vaccine', vaccines, customVaccines: [], visit: key };
  }
  const mark = kind === 'dentist' ? { specialty: 'dentist', dental: months } : { checkup: months };
  return { type: 'doctor', medicines: [], customMedicines: [], ...mark };
}
