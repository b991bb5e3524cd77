import type { HealthData } from '@/data/entry/entry';

import type { ScheduleItem } from './schedule';

export interface AgeGroup {
  months: number;
  items: ScheduleItem[];
}

/** The youngest age first, also where an early tooth has brought a later visit forward. */
export function groupByAge(schedule: readonly ScheduleItem[]): AgeGroup[] {
  const ages = [...new Set(schedule.map(({ months }) => months))].sort((a, b) => a - b);
  return ages.map((months) => ({ months, items: schedule.filter((item) => item.months === months) }));
}

/** What is logged to tick an item off. */
export function recordOf({ kind, key, months, missing = [] }: ScheduleItem): HealthData {
  if (kind === 'vaccines') return { type: 'vaccine', vaccines: [...missing], customVaccines: [], visit: key };
  const mark = kind === 'dentist' ? { specialty: 'dentist', dental: months } : { checkup: months };
  return { type: 'doctor', medicines: [], customMedicines: [], ...mark };
}
