/** What a new connection is told first. On the phone the background task has one of its own, so none claims the file. */
export const CLAIM_DATABASE: string | null = null;
