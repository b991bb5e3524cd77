export function print(operation: string, ...figures: string[]): void {
  process.stdout.write(`${operation.padEnd(56)}${figures.map((figure) => figure.padStart(11)).join('')}\n`);
}

/** The heads of the columns that `compare` fills. */
export function printHeads(baseline: string): void {
  print('Median times in ms', 'app', baseline, 'ratio', 'goal');
}

export function printRatio(operation: string, app: number, baseline: number, goal: number): void {
  const ratio = app / baseline;
  const verdict = ratio > goal ? ['missed'] : [];
  print(operation, app.toFixed(3), baseline.toFixed(3), ratio.toFixed(2), goal.toFixed(2), ...verdict);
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
