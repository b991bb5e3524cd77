/** The launcher icons, by the names under which the phone knows them; their order is fixed too. */
export const APP_ICONS = [
  'default',
  'day',
  'month',
  'birthday',
  'streak',
  'tooth',
  'steps',
  'night',
  'christmas',
  'belly',
  'trimester',
  'countdown',
] as const;

export type AppIcon = (typeof APP_ICONS)[number];

/** The icon of an ordinary day. */
export function plainIcon(night: boolean): AppIcon {
  return night ? 'default' : 'day';
}

/** Of the weeks before a birth. */
export const PREGNANCY_ICONS: readonly AppIcon[] = ['belly', 'trimester', 'countdown'];
