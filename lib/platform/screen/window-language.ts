/** Phones read out and hyphenate an app in the language that they are set to. */
export function setWindowLanguage(_language: string): void {}
