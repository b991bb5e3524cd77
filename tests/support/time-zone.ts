import { runInThisContext } from 'node:vm';

/** Moves the clocks to another place. Jest gives tests a copy of `process`, and only the real one moves them. */
export function setTimeZone(zone: string | undefined): void {
  const { env }: NodeJS.Process = runInThisContext('process');
  if (zone) env.TZ = zone;
  else delete env.TZ;
}
