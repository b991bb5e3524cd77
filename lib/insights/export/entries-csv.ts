/*
 * Turns diary entries into CSV text, one record each under translated titles. A single generator
 * does the writing: one export runs it through at once, the other in slices, so both give the same
 * text. For each entry it takes start and end by the local clock, measures time, amount and side
 * by kind, and passes all free text through `field`.
 */
import { describeEntry, type Formatters } from '@/data/entry/describe-entry';
import type { AnyKind, Entry } from '@/data/entry/entry';
import { bottleTotalMl, pumpTotalMl } from '@/data/entry/timer-measures';
import { toDay } from '@/data/time/calendar-day';
import { secondsByClock } from '@/data/time/dates';
import type { Translate } from '@/i18n/i18n';
import { atOnce, inSlices, type Work } from '@/platform/runtime/in-slices';

import { clockMinutes, clockText } from '../clock-minutes';

type AuthorName = (userId: string | null) => string | null | undefined;
type CsvInput = [
  entries: readonly Entry[],
  t: Translate,
  formatters: Formatters,
  now?: number,
  authorName?: AuthorName,
];

/**
 * What is undefined leaves its field blank. An amount of 0 is written as 0, but 0 seconds are left
 * blank.
 */
interface Measures {
  seconds?: number;
  ml?: number;
  side?: string;
}

/**
 * The order must match the fields in `record`, where `dayAndTime` fills two columns at a time:
 * nine items there make these eleven.
 */
const COLUMNS = [
  'date',
  'start',
  'endDate',
  'end',
  'activity',
  'detail',
  'duration',
  'amount',
  'side',
  'note',
  'savedBy',
] as const;

/** Without it some spreadsheets don't take the text for UTF-8. */
const BYTE_ORDER_MARK = '\uFEFF';

/** One line for each entry, earliest first, in local time. */
export function entriesCsv(...input: CsvInput): string {
  return atOnce(writeCsv(...input));
}

/** The same text, with pauses in which the screen can draw. */
export function entriesCsvInSlices(...input: CsvInput): Promise<string> {
  return inSlices(writeCsv(...input));
}

/**
 * `now` is settled once, so every running entry is described as of the same moment, even if the
 * slices take a while.
 */
function* writeCsv(...[entries, t, formatters, now = Date.now(), authorName]: CsvInput): Work<string> {
  const sides = { left: t('feed.left'), right: t('feed.right'), both: t('report.csv.bothSides') };
  const activities = new Map<AnyKind, string>();

  function activityOf(kind: AnyKind): string {
    // Translated and quoted once for each kind, not for each entry.
    const text = activities.get(kind) ?? field(t(`activity.${kind}`));
    activities.set(kind, text);
    return text;
  }

  function record(entry: Entry): string {
    const { startedAt, endedAt } = entry;
    const { seconds, ml, side } = measuresOf(entry, sides);
    // Without an end, or with one equal to the start, a bare comma keeps the two end columns empty
    // and the rest in place.
    const fields = [
      dayAndTime(startedAt),
      endedAt && endedAt.getTime() !== startedAt.getTime() ? dayAndTime(endedAt) : ',',
      activityOf(entry.kind),
      field(describeEntry(entry, t, formatters, now)),
      seconds ? Math.round(seconds / 60) : '',
      ml ?? '',
      field(side),
      field(entry.note),
      field(authorName?.(entry.createdBy)),
    ];
    return `${fields.join()}\n`;
  }

  const lines = [`${BYTE_ORDER_MARK}${COLUMNS.map((column) => field(t(`report.csv.${column}`))).join()}\n`];
  // Sorts a copy, as the list belongs to the caller. Entries with the same start keep their order.
  for (const entry of [...entries].sort((a, b) => a.startedAt.getTime() - b.startedAt.getTime())) {
    lines.push(record(entry));
    // A point at which the sliced run may pause, after each record.
    yield;
  }
  return lines.join('');
}

function dayAndTime(date: Date): string {
  return `${toDay(date)},${clockText(clockMinutes(date))}`;
}

function measuresOf(entry: Entry, sides: Record<'left' | 'right' | 'both', string>): Measures {
  if (entry.kind !== 'feed') {
    // Still running: no minutes yet, so the field stays blank.
    const seconds = entry.endedAt ? secondsByClock(entry.startedAt, entry.endedAt) : 0;
    return { seconds, ml: entry.kind === 'pump' ? pumpTotalMl(entry.data) : undefined };
  }
  const feed = entry.data;
  if (feed.method === 'solids') return {};
  // A bottle of 0 mL keeps its 0, whereas a combined feed without any milk from a bottle leaves
  // the amount blank.
  if (feed.method === 'bottle') return { ml: bottleTotalMl(feed) };

  const { leftSeconds: left, rightSeconds: right } = feed;
  const ml = feed.method === 'combined' ? bottleTotalMl(feed) : 0;
  // Falls to 'right' when neither side has time too, but the next line then drops the side.
  const side = left > 0 && right > 0 ? 'both' : left > 0 ? 'left' : 'right';
  return { seconds: left + right, ml: ml || undefined, side: left + right > 0 ? sides[side] : undefined };
}

/** Notes and names come from imports and from other people too: a spreadsheet must not run one as a formula. */
function field(text: string | null | undefined): string {
  if (!text) return '';
  // Whoever filters a column types ordinary ones.
  const plain = text.replaceAll('\u00a0', ' ');
  // Before the quoting, so that the apostrophe ends up inside the quotes as part of the text.
  const safe = /^[=+\-@\t\r]/.test(plain) ? `'${plain}` : plain;
  // The semicolon counts as well, since spreadsheets in some languages split fields at it. Quotes
  // within the text are doubled.
  return /[",;\n\r]/.test(safe) ? `"${safe.replaceAll('"', '""')}"` : safe;
}
