/** From this temperature on it is a fever. */
export const FEVER_C = 38;

const YOUNG_INFANT_MONTHS = 3;

/** So young that fever and fever medicines are for a doctor to judge. */
export function isYoungInfant(birthDate: Date, now: number = Date.now()): boolean {
  const end = new Date(birthDate);
  end.setMonth(end.getMonth() + YOUNG_INFANT_MONTHS);
  return end.getTime() > now;
}
