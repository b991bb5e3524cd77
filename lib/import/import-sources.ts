/** The apps whose exports can be read, in the order in which they are offered. */
export const IMPORT_SOURCES = [
  { key: 'nara', name: 'Nara Baby' },
  { key: 'huckleberry', name: 'Huckleberry' },
  { key: 'babyplus', name: 'Baby+' },
  { key: 'nighp', name: 'Baby Tracker (Nighp)' },
  { key: 'easybaby', name: 'Baby Tracker (Easy)' },
  { key: 'babydaybook', name: 'Baby Daybook' },
  { key: 'piyolog', name: 'PiyoLog' },
  { key: 'babyconnect', name: 'Baby Connect' },
  { key: 'napper', name: 'Napper' },
  { key: 'digerati', name: 'Breastfeeding & Baby Tracker (Digerati)' },
] as const;

export type ImportSource = (typeof IMPORT_SOURCES)[number]['key'];
