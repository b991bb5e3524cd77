/** What a new connection is told first. A phone keeps its write-ahead log without claiming the file. */
export const CLAIM_DATABASE: string | null = null;
