export const MILESTONE_AREAS = ['social', 'language', 'cognitive', 'movement'] as const;

type MilestoneArea = (typeof MILESTONE_AREAS)[number];

export interface Milestone {
  /** What a first stores of it, and the name of its text. */
  key: string;
  /** The age by which most children have reached it. */
  months: number;
  area: MilestoneArea;
}

/** How many milestones each age has in each area. Their keys count up from 1. */
const GROUPS: readonly (Record<MilestoneArea, number> & { months: number })[] = [
  { months: 2, social: 4, language: 2, cognitive: 2, movement: 3 },
  { months: 4, social: 3, language: 3, cognitive: 2, movement: 5 },
  { months: 6, social: 3, language: 3, cognitive: 3, movement: 3 },
  { months: 9, social: 5, language: 2, cognitive: 2, movement: 4 },
  { months: 12, social: 1, language: 3, cognitive: 2, movement: 4 },
  { months: 15, social: 5, language: 4, cognitive: 2, movement: 2 },
  { months: 18, social: 5, language: 2, cognitive: 2, movement: 6 },
  { months: 24, social: 2, language: 4, cognitive: 3, movement: 4 },
  { months: 30, social: 3, language: 4, cognitive: 4, movement: 4 },
  { months: 36, social: 2, language: 5, cognitive: 2, movement: 3 },
  { months: 48, social: 6, language: 4, cognitive: 3, movement: 4 },
  { months: 60, social: 3, language: 4, cognitive: 6, movement: 2 },
];

export const MILESTONE_AGES: readonly number[] = GROUPS.map(({ months }) => months);

export const MILESTONES: readonly Milestone[] = GROUPS.flatMap(({ months, ...counts }) =>
  MILESTONE_AREAS.flatMap((area) =>
    Array.from({ length: counts[area] }, (_, index) => ({
      key: `m${months}_${area}_${index + 1}`,
      months,
      area,
    })),
  ),
);

/** The last age group that the child has reached, and those worth a look now: that one and the next. */
export function milestoneGroupsAt(ageMonths: number): { current: number | null; open: number[] } {
  const reached = MILESTONE_AGES.filter((months) => months <= ageMonths);
  const first = Math.max(0, reached.length - 1);
  return { current: reached.at(-1) ?? null, open: MILESTONE_AGES.slice(first, first + 2) };
}
