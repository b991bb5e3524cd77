import { isRecord, parseJson, timestamp } from '@/data/records/stored-values';
import { sameValue } from '@/data/values/same-value';

import { joinCard, splitCard } from './card-pieces';
import { mergeDayNotes } from './merge-day-notes';
import type { LocalRow, SyncedTable } from './tables';
import { isWiped, type WipedProfiles } from './wiped-rows';

type Fields = Record<string, unknown>;

/** What a value was before, and whose change stays where both sides have made one. */
interface Past {
  /** Either side may have begun from any of these. */
  known: readonly unknown[];
  oursWins: boolean;
  /** Lists are the answers to a question. Many allow only one, so the two sides' aren't joined. */
  answers?: boolean;
}

/** Columns whose text is JSON. */
const JSON_COLUMNS = ['data', 'medical', 'pregnancy', 'foods', 'tried_by'];

const FEED_TIMER = ['leftSeconds', 'rightSeconds', 'running', 'firstSide', 'lastSide'];

/** Fields that only make sense together, so that all of a group come from one side. In `sexes` the place counts. */
const TOGETHER = [
  FEED_TIMER,
  [
    ...['dueDate', 'datedBy', 'lmp', 'cycleDays', 'scanDate', 'scanWeeks', 'scanDays'],
    ...['transferDate', 'embryoDays'],
  ],
  ['customFoodIds', 'customFoods'],
  ['reaction', 'reactionDetail'],
  ['sexes'],
  // A day's note is deleted by emptying it.
  ['text', 'deleted_at'],
];

/** Codes that decide what the fields beside them mean. Records that differ in one aren't mixed. */
const VARIANTS = ['kind', 'method', 'type', 'mode', 'routine'];

/**
 * Puts together a row that was changed here and on the server. `allStates` are what it was before: each side's change may
 * have begun from any of them. What only one side has changed is that side's. Where both did, the side wins that ended
 * what the other took to be going on, and else the later one. Gives `theirs` itself when nothing of ours is left to send.
 */
export function mergeRows(
  table: SyncedTable,
  allStates: readonly LocalRow[],
  ours: LocalRow,
  theirs: LocalRow,
  wiped: WipedProfiles = new Set(),
): LocalRow {
  const names = Object.keys(table.columns).filter((name) => isShared(table, name));
  const read = (row: LocalRow) => readColumns(names, row);
  const equal = (one: LocalRow, other: LocalRow) => sameValue(read(one), read(other));
  // Theirs can only have begun from an older state. One of the same time may be another device's change.
  const states = allStates.filter((state) => state.updated_at < theirs.updated_at || equal(state, theirs));

  // What was deleted for good never comes back.
  if (isWiped(table, theirs, wiped)) return theirs;
  if (isWiped(table, ours, wiped)) return afterBoth(ours, ours, theirs);

  const oursIsLater = ours.updated_at > theirs.updated_at;
  const oursWins = winsByEnding(states, ours, theirs) ?? oursIsLater;
  // An earlier version of the app kept no states, so nobody knows who changed what. The winner's row then stays whole, as
  // if the other were what it was before: mostly that is so. But what two phones have made apart was nothing before.
  const before = ours.created_at === theirs.created_at ? read(oursWins ? theirs : ours) : {};
  const known = states.length > 0 ? states.map(read) : [before];
  const values = fieldsOf(mergeRecords({ known, oursWins }, read(ours), read(theirs)));
  const merged = { ...ours };
  for (const name of names) {
    const same = [theirs, ours].find((row) => sameValue(read(row)[name], values[name]));
    const value = name === 'medical' ? joinCard(values[name]) : values[name];
    merged[name] = same ? (same[name] ?? null) : JSON.stringify(value);
  }
  keepInStep(merged, ours, theirs, oursWins);
  if (table.name === 'day_notes') Object.assign(merged, mergeDayNotes(known, ours, theirs));

  // Another phone may have made a second row for the same thing (`naturalKey`), and the later one stays: our time counts.
  if (equal(merged, theirs) && !(table.naturalKey && oursIsLater)) return theirs;
  return equal(merged, ours) && oursIsLater ? ours : afterBoth(merged, ours, theirs);
}

/** What either side may change. */
function isShared({ columns }: SyncedTable, name: string): boolean {
  return name !== 'updated_at' && Boolean(columns[name]?.send) && !columns[name]?.fixed;
}

/** Empty columns are left out. */
function readColumns(names: readonly string[], row: LocalRow): Fields {
  const fields: Fields = {};
  for (const name of names) {
    const value = row[name] ?? null;
    if (value === null) continue;
    const read = JSON_COLUMNS.includes(name) ? (parseJson(String(value)) ?? value) : value;
    fields[name] = name === 'medical' ? splitCard(read) : read;
  }
  return fields;
}

function afterBoth(merged: LocalRow, ours: LocalRow, theirs: LocalRow): LocalRow {
  const time = Math.max(...[ours, theirs].map((row) => Date.parse(row.updated_at))) + 1;
  return { ...merged, updated_at: timestamp(new Date(time)) };
}

/**
 * Whether ours is the side that has deleted the row, or ended its pregnancy, while the other took it to be going on.
 * Undefined if neither has, or both.
 */
function winsByEnding(states: readonly LocalRow[], ours: LocalRow, theirs: LocalRow): boolean | undefined {
  const isNews = (row: LocalRow, other: LocalRow) =>
    endsOf(row).some(
      (end, at) => end && !endsOf(other)[at] && !states.some((state) => endsOf(state)[at] === end),
    );
  const [ourEnd, theirEnd] = [isNews(ours, theirs), isNews(theirs, ours)];
  return ourEnd === theirEnd ? undefined : ourEnd;
}

function endsOf(row: LocalRow): unknown[] {
  const { closedAt, bornAt } = fieldsOf(readColumns(['pregnancy'], row).pregnancy);
  // What is born can't be closed any more.
  return [row.deleted_at, bornAt ?? closedAt, bornAt];
}

function merge(past: Past, ours: unknown, theirs: unknown): unknown {
  if (sameValue(ours, theirs)) return theirs;
  if (isRecord(ours) && isRecord(theirs)) return mergeRecords(past, ours, theirs);
  const areLists = Array.isArray(ours ?? theirs) && [ours, theirs, ...past.known].every(isCodes);
  return areLists && !past.answers ? mergeCodes(past, ours, theirs) : eitherOf(past, ours, theirs);
}

/** The side that has changed the value, or the winner's if both did. */
function eitherOf({ known, oursWins }: Past, ours: unknown, theirs: unknown): unknown {
  const isKnown = (value: unknown) => known.some((before) => sameValue(before, value));
  if (isKnown(theirs)) return ours;
  return isKnown(ours) || !oursWins ? theirs : ours;
}

function mergeRecords(past: Past, ours: Fields, theirs: Fields): unknown {
  // A bottle on top only adds to what a breast feed has.
  const read = (value: unknown) => (value === 'combined' ? 'breast' : value);
  if (VARIANTS.some((code) => read(ours[code]) !== read(theirs[code]))) return eitherOf(past, ours, theirs);
  const names = new Set([...Object.keys(theirs), ...Object.keys(ours)]);
  const fields = [...names].map((name) => [name, mergeField(past, name, ours, theirs)] as const);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

function mergeField(past: Past, name: string, ours: Fields, theirs: Fields): unknown {
  const group = TOGETHER.find((fields) => fields.includes(name));
  const read = (value: unknown) => (group ? pick(value, group) : fieldsOf(value)[name]);
  const answers = past.answers || name === 'choices';
  const ofField: Past = { ...past, known: past.known.map(read), answers };
  const [our, their] = [read(ours), read(theirs)];
  if (group) return fieldsOf(eitherOf(ofField, our, their))[name];
  // A record inside of the row is only there while something is in it: a side without one has emptied it, or never filled
  // it. Only stored milk comes and goes as a whole.
  const none = name !== 'stash' && isRecord(our ?? their) ? {} : undefined;
  return merge(ofField, our ?? none, their ?? none);
}

/** Does to the list what either side has done: adds what one has added, leaves out what one has removed. */
function mergeCodes(past: Past, ours: unknown, theirs: unknown): unknown {
  const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
  const merged = [...new Set([...listOf(theirs), ...listOf(ours)])].filter((code) => {
    const has = (value: unknown) => listOf(value).includes(code);
    return eitherOf({ ...past, known: past.known.map(has) }, has(ours), has(theirs));
  });
  return merged.length > 0 || (ours && theirs) ? merged : undefined;
}

/**
 * Mends what fitted on each side and no longer does: an end before the start, a waking outside of the sleep, and a feed
 * whose end is one side's and its timer the other's.
 */
function keepInStep(merged: LocalRow, ours: LocalRow, theirs: LocalRow, oursWins: boolean): void {
  const { started_at: start, ended_at: end } = merged;
  if (!start || !end) return;
  if (end < start) Object.assign(merged, pick(oursWins ? ours : theirs, ['started_at', 'ended_at']));
  const dataOf = (row: LocalRow) => fieldsOf(readColumns(['data'], row).data);
  const data = dataOf(merged);
  if (data.method && !ours.ended_at !== !theirs.ended_at) {
    const [ended, open] = ours.ended_at ? [ours, theirs] : [theirs, ours];
    const side = dataOf(merged.ended_at ? ended : open);
    const timer = Object.fromEntries(FEED_TIMER.map((name) => [name, side[name]]));
    // Only a feed that is over has a bottle on top.
    merged.data = JSON.stringify(merged.ended_at ? { ...data, ...timer } : side);
  }
  if (Array.isArray(data.wakings)) {
    const [from, to] = [merged.started_at ?? start, merged.ended_at];
    const wakings = data.wakings.filter((time) => time >= from && (!to || time <= to));
    merged.data = JSON.stringify({ ...data, wakings });
  }
}

const isCodes = (value: unknown) =>
  value === undefined ||
  (Array.isArray(value) && value.every((item) => typeof item === 'string' || typeof item === 'number'));

const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

function pick(value: unknown, names: readonly string[]): Fields {
  return Object.fromEntries(Object.entries(fieldsOf(value)).filter(([name]) => names.includes(name)));
}
