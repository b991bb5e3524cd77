import type { Translate } from './i18n';

/** "Vera", "Vera and Leo", "Vera, Leo and Max". */
export function joinNames(t: Translate, names: readonly string[]): string {
  if (names.length < 2) return names.join('');
  return `${names.slice(0, -1).join(', ')} ${t('pregnancy.hello.and')} ${names.at(-1)}`;
}
