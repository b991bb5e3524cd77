import { HOUR, MINUTE } from '@/data/time/dates';

/** A finished contraction, in milliseconds. */
export interface ContractionSpan {
  start: number;
  end: number;
}

export interface ContractionStats {
  /** Started in the last hour, as are those that the averages are of. */
  count: number;
  /** In seconds. */
  avgDuration: number | null;
  /** From one start to the next, in seconds. */
  avgInterval: number | null;
}

const STRETCH = 10 * MINUTE;
const STRETCHES = [0, 1, 2];
const PATTERN_EACH = 2;
const PATTERN_SECONDS = 30;
const URGENT_COUNT = 6;
const URGENT_LENGTH = 2 * MINUTE;

export function contractionStats(contractions: readonly ContractionSpan[], now: number): ContractionStats {
  const spans = oneAfterAnother(contractions);
  const lastHour = spans.filter(({ start }) => start >= now - HOUR);
  const [first, last] = [lastHour[0], lastHour.at(-1)];
  return {
    count: lastHour.length,
    avgDuration: averageSeconds(lastHour),
    avgInterval:
      first && last && first !== last ? (last.start - first.start) / 1000 / (lastHour.length - 1) : null,
  };
}

/**
 * Very many within ten minutes, or a very long one. It holds for as long as those count in the figures: a quiet quarter
 * of an hour doesn't undo them. Once another has begun, a long one counts for ten minutes after its end only: mostly
 * nobody had ended it in time.
 */
export function isUrgent(contractions: readonly ContractionSpan[], now: number): boolean {
  const spans = oneAfterAnother(contractions);
  const countUpTo = (latest: number) =>
    spans.filter(({ start }) => start > latest - STRETCH && start <= latest).length;
  const lastStart = Math.max(...contractions.map(({ start }) => start));
  const staysLong = ({ start, end }: ContractionSpan) =>
    end - start > URGENT_LENGTH && (start === lastStart || now - end <= STRETCH);
  return contractions
    .filter(({ start }) => start >= now - HOUR)
    .some((span) => staysLong(span) || countUpTo(span.start) >= URGENT_COUNT);
}

/** A regular labour. It holds for the hour too, unless more than ten minutes have gone by since without another. */
export function hasPattern(contractions: readonly ContractionSpan[], now: number): boolean {
  const spans = oneAfterAnother(contractions);
  const rest = spans.findLastIndex(({ start }, index) => (spans[index + 1]?.start ?? now) - start > STRETCH);
  return spans.slice(rest + 1).some(({ start }) => start >= now - HOUR && isRegular(spans, start));
}

/**
 * By their starts. Two parents who time the same contraction without a line have logged two, which overlap. The one that
 * ended first stands for both: the other may have been forgotten, and lie over all that followed.
 */
export function oneAfterAnother(contractions: readonly ContractionSpan[]): ContractionSpan[] {
  const spans: ContractionSpan[] = [];
  for (const span of [...contractions].sort((a, b) => a.end - b.end)) {
    if (span.start >= (spans.at(-1)?.end ?? -Infinity)) spans.push(span);
  }
  return spans;
}

/** At least two in each of the last three stretches of ten minutes, half a minute long on average. */
function isRegular(spans: readonly ContractionSpan[], latest: number): boolean {
  const stretches = STRETCHES.map((back) =>
    spans.filter(({ start }) => start > latest - (back + 1) * STRETCH && start <= latest - back * STRETCH),
  );
  const average = averageSeconds(stretches.flat()) ?? 0;
  return stretches.every(({ length }) => length >= PATTERN_EACH) && average >= PATTERN_SECONDS;
}

function averageSeconds(spans: readonly ContractionSpan[]): number | null {
  if (spans.length === 0) return null;
  return spans.reduce((sum, { start, end }) => sum + end - start, 0) / 1000 / spans.length;
}

/** The moments at which the figures change by themselves, because a contraction grows old. */
export function statsChangeAt(start: number, end = start): number[] {
  // Exactly two minutes aren't long yet, exactly ten are still a pattern, and exactly an hour is still counted.
  return [start + URGENT_LENGTH + 1, start + STRETCH + 1, end + STRETCH + 1, start + HOUR + 1];
}
