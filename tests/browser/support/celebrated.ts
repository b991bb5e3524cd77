/**
 * In the page, before the app: every baby, also one that the family's server brings, begins with all that the calendar
 * has to celebrate as seen. The home still checks, and offers records, achievements and a pregnancy's moments.
 */
export function calendarCelebrated(year: number) {
  const upTo = (kind: string, last: number) => Array.from({ length: last }, (_, at) => `${kind}-${at + 1}`);
  const holidays = ['mother', 'father', 'christmas'].map((day) => `special-${day}-${year}`);
  const keys = [...upTo('month', 11), ...upTo('year', 5), 'days-100', 'days-1000', ...holidays];
  const seen = JSON.stringify({ keys, achievements: null });

  const { getItem } = Storage.prototype;
  Storage.prototype.getItem = function (name) {
    return getItem.call(this, name) ?? (/^pref:celebrations:[\da-f-]{36}$/.test(name) ? seen : null);
  };
}
