import { PATIENCE } from '../client/timed-fetch';
import { isTimeout } from '../sync-errors';

/** How many rows the line carries in one request, in one direction. */
export interface Pace {
  rows: number;
}

/** What a request should take, so that one on a line that gets slower still ends in time. */
const GOAL = PATIENCE / 3;

/**
 * Exchanges as many rows as the line carries, `most` at the most. After a timeout it begins again with a single one: that
 * soon shows how many would do, and if it runs out of time too, the line is dead.
 */
export async function atPace<Row>(
  pace: Pace,
  most: number,
  exchange: (size: number) => Promise<Row[]>,
): Promise<Row[]> {
  for (;;) {
    const size = Math.min(pace.rows, most);
    const start = Date.now();
    try {
      const rows = await exchange(size);
      const time = Math.max(1, Date.now() - start);
      // How long a few rows take says little of how long many would.
      if (rows.length === size) pace.rows = Math.ceil((size * GOAL) / time);
      return rows;
    } catch (error) {
      if (size === 1 || !isTimeout(error)) throw error;
      pace.rows = 1;
    }
  }
}
