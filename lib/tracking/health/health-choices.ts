/** What was chosen of a list, by its codes, and what was typed beside it. */
export interface Choices {
  codes: readonly string[];
  own: readonly string[];
}

export const NOTHING_CHOSEN: Choices = { codes: [], own: [] };

export function allChoices({ codes, own }: Choices): string[] {
  return [...codes, ...own];
}

/** Of what is stored in one list. */
export function splitChoices(stored: readonly string[] = [], listed: readonly string[]): Choices {
  return {
    codes: stored.filter((item) => listed.includes(item)),
    own: stored.filter((item) => !listed.includes(item)),
  };
}
