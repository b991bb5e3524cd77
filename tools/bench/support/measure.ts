/** The one form of all figures: what was measured, beside what, the goal, and whether it is met. */

function print(what: string, ...columns: string[]): void {
  process.stdout.write(`${what.padEnd(60)}${columns.map((column) => column.padStart(12)).join('')}\n`);
}

/** The runner collects the lines that end in the second word. */
const verdict = (met: boolean) => (met ? 'met' : 'MISSED');

const inMilliseconds = (time: number) => `${time.toFixed(time < 10 ? 3 : 0)} ms`;

/** The heads of the columns; the baseline is what the next ratios stand beside. */
export function printHeads(baseline = ''): void {
  print('', 'app', baseline, baseline && 'ratio', 'goal');
}

/** Two median times, or counts, of which the first may be `goal` times the second at most. */
export function printRatio(
  what: string,
  app: number,
  baseline: number,
  goal: number,
  format = inMilliseconds,
): void {
  const ratio = app / baseline;
  const figures = [app, baseline].map(format);
  print(what, ...figures, ratio.toFixed(2), `≤ ${goal.toFixed(2)}`, verdict(ratio <= goal));
}

/** A figure whose goal is a number of its own. */
export function printLimit(what: string, figure: number, limit: number, unit = 'ms'): void {
  print(what, `${figure.toFixed(0)} ${unit}`, '', '', `≤ ${limit} ${unit}`, verdict(figure <= limit));
}

export async function timeOf(job: () => unknown): Promise<number> {
  const started = performance.now();
  await job();
  return performance.now() - started;
}

export function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;
}

/** The two take turns, so that whatever else the machine does slows both. */
export async function compare(
  operation: string,
  rounds: number,
  app: () => unknown,
  baseline: () => unknown,
  goal = 1.5,
): Promise<void> {
  const times: { app: number[]; baseline: number[] } = { app: [], baseline: [] };
  for (let round = 0; round < rounds; round++) {
    times.app.push(await timeOf(app));
    times.baseline.push(await timeOf(baseline));
  }
  printRatio(operation, median(times.app), median(times.baseline), goal);
}
