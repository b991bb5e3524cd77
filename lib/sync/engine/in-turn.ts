import type { Database } from '@/platform/database/database-types';
import { takeTurns } from '@/platform/runtime/take-turns';

const chains = new WeakMap<Database, ReturnType<typeof takeTurns>>();

/** Runs, adoption and forgetting never overlap on one diary, whoever asks for them. */
export function inTurn<Result>({ root }: Database, task: () => Promise<Result>): Promise<Result> {
  const chain = chains.get(root) ?? takeTurns();
  chains.set(root, chain);
  return chain(task);
}
