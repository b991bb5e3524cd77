/** Whether English messages write 5 December as 12/05 here, as in the United States. */
export function englishIsMonthFirst(): boolean {
  return /us$/i.test(new Intl.DateTimeFormat().resolvedOptions().locale);
}
