/** The language in which the page is read out, and from which browsers offer to translate it. */
export function setWindowLanguage(language: string): void {
  document.documentElement.lang = language;
}
