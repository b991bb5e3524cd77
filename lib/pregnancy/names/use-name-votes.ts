import { LOCAL_VOTER, type NameVotes, signedBy } from '@/data/pregnancy/name-voters';
import { useSync } from '@/sync/sync-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { likes, matches, otherVoters, toggleVote } from './name-votes';

export interface Ballot {
  /** The user's own, in the order liked. */
  liked: readonly string[];
  matched: readonly string[];
  othersVoted: boolean;
  likes(name: string): boolean;
  toggle(name: string): void;
  /** Never takes a vote back, however often it is called. */
  add(name: string): void;
}

/** The votes on names, as the user of this device sees and gives them. */
export function useNameVotes(baby: PregnancyProfile): Ballot {
  const userId = useSync().session?.user.id;
  const { change } = usePregnancyWrite(baby.id);
  const voter = userId ?? LOCAL_VOTER;

  // On a profile that is in no family yet, whoever voted before signing in is the one who is signed in now.
  const seen = (votes?: NameVotes) => (userId && !baby.familyId ? signedBy(votes, userId) : votes);
  const vote = (next: (votes?: NameVotes) => NameVotes | undefined) =>
    void change(({ nameVotes }) => ({ nameVotes: next(seen(nameVotes)) }));
  const votes = seen(baby.pregnancy.nameVotes);

  return {
    liked: votes?.[voter] ?? [],
    matched: matches(votes),
    othersVoted: otherVoters(votes, voter) > 0,
    likes: (name) => likes(votes, voter, name),
    toggle: (name) => vote((stored) => toggleVote(stored, voter, name)),
    add: (name) => vote((stored) => (likes(stored, voter, name) ? stored : toggleVote(stored, voter, name))),
  };
}
