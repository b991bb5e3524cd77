import type { PregnancyRecord } from '@/data/baby';

/** The names that each voter likes, by the voter's account, or under "local" without one. */
export type NameVotes = PregnancyRecord['nameVotes'];

/** Case makes no other name, but an accent does. */
export function isSameVote(a: string, b: string): boolean {
  return a.trim().toLowerCase() === b.trim().toLowerCase();
}

/** What all who have voted like, as the first of them spelled it. It takes two to agree. */
export function matches(votes: NameVotes = {}): string[] {
  const [first = [], ...others] = Object.values(votes).filter((names) => names.length > 0);
  if (others.length === 0) return [];
  return first.filter((name) => others.every((names) => names.some((other) => isSameVote(name, other))));
}

/** What anybody likes, the matches first. */
export function likedNames(votes: NameVotes = {}): string[] {
  return [...new Set([...matches(votes), ...Object.values(votes).flat()])];
}
