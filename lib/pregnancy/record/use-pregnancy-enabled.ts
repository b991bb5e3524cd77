/** The switch behind every place that offers a pregnancy. */
export function usePregnancyEnabled(): boolean {
  return true;
}
