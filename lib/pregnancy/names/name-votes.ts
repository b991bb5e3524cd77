import { isSameVote, type NameVotes } from '@/data/pregnancy/name-voters';

export function likes(votes: NameVotes = {}, voterKey: string, name: string): boolean {
  return votes[voterKey]?.some((liked) => isSameVote(liked, name)) ?? false;
}

/** A voter who takes back the last vote keeps an empty list. */
export function toggleVote(votes: NameVotes = {}, voterKey: string, name: string): NameVotes {
  const own = votes[voterKey] ?? [];
  const others = own.filter((liked) => !isSameVote(liked, name));
  return { ...votes, [voterKey]: others.length < own.length ? others : [...own, name.trim()] };
}

export function otherVoters(votes: NameVotes = {}, voterKey: string): number {
  return Object.entries(votes).filter(([key, names]) => key !== voterKey && names.length > 0).length;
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
