/*
 * Reads a text export in two passes: its lines become rows with a baby, a start and an item, and
 * each baby's rows then become an import result. Between the two, pees and poops are merged into
 * diapers, which has to happen before the rules run, because the diaper rule reads the state that
 * the merge leaves on the row. The rule for a row is found by matching its item against a list of
 * patterns.
 */
import type { DiaperData } from '@/data/entry/entry';
import { collect, grouped, instant, type Row, type Rule } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import { type ImportedBaby, type ImportResult, withBabies } from '@/import/records/import-result';
import { celsius, grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { localTime, type TimeParts } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const NAMED_DAY = /^(?:[a-z]{3},\s*)?(?<month>[a-z]{3,})\.?\s+(?<day>\d{1,2}),\s*(?<year>\d{4})$/i;
/**
 * The end is left open, so a weekday may follow, as in "2024/1/5(Fri)".
 */
const NUMBERED_DAY = /^(?<year>\d{4})[/-](?<month>\d{1,2})[/-](?<day>\d{1,2})/;
const AGE = /\(\d+\s*(?:mo|y)/;
/**
 * The spaces after the time belong to the match, and something must follow them: "08:10" alone is
 * no event.
 */
const EVENT = /^(\d{1,2}):(\d\d)\s+(?=\S)/;
/**
 * Both parts are optional, so this matches even an empty text: "20m" has no hours, and "1h5m" has
 * both.
 */
const DURATION = /^(?:(\d+)h)?\s*(?:(\d+)m)?/i;
/**
 * The left time ends at an arrow, at the end of the text, or at an R after a space, so both "L5m ▶
 * R3m" and "L 5m R 3m" give 5 minutes.
 */
const LEFT = /L([\dhm\s]+)(?:[▶>]|$|(?<=\s)R)/;
const RIGHT = /R([\dhm\s]+)(?:[▶>]|$)/;
const FIRST_SIDE = /([LR])[\dhm\s]+[▶>]/;
/**
 * A dose has to end the text: in "Paracetamol 2.5 ml" the match begins at the 2.
 */
const DOSE =
  /(?<!\d)\d+(?:[.,]\d+)?\s*(?:ml|mg|mcg|µg|g|gotas?|drops?|gtt|ui|iu|tabs?|tablets?|comprimidos?|sobres?|puffs?)\.?$/i;
/** A note that is no longer than this names the medicine, where the item doesn't. */
const LONGEST_NAME = 60;

/** A line such as "08:10   Formula 120ml   a note". */
interface PiyoRow extends Row {
  baby: string;
  key: string;
  item: string;
  /**
   * Set by `withDiapersMerged` alone; without it the diaper rule makes nothing.
   */
  diaper?: DiaperData;
}

/** `read` gets the groups of the pattern, and what follows it in the item. */
function itemRule(
  pattern: RegExp,
  label: string,
  read: (found: { groups: string[]; rest: string; row: PiyoRow }) => make.Content | null,
) {
  // The pattern runs a second time here, now for its groups. Each group is lowercased, so it must
  // take part in every match: an optional one could be undefined and fail. `rest` keeps its case,
  // which the search for L and R needs.
  const rule = instant<PiyoRow>(label, (row) => {
    const [whole = '', ...groups] = pattern.exec(row.item) ?? [];
    return read({
      groups: groups.map((group) => group.toLowerCase()),
      rest: row.item.slice(whole.length),
      row,
    });
  });
  return { pattern, rule };
}

/**
 * The first pattern that fits wins, so a broad one belongs after the narrower ones. None may have
 * the g flag, or `test` would start from where its last match ended.
 */
const RULES: readonly { pattern: RegExp; rule: Rule<PiyoRow> }[] = [
  itemRule(/^Breastfeeding\b/i, 'Breast', ({ rest }) => {
    // The side before the arrow came first: "R5m ▶ L3m" gives right. Without an arrow the first
    // side stays undefined.
    const first = FIRST_SIDE.exec(rest)?.[1];
    return make.breast(seconds(LEFT.exec(rest)?.[1]), seconds(RIGHT.exec(rest)?.[1]), {
      firstSide: first === undefined ? undefined : first === 'L' ? 'left' : 'right',
    });
  }),
  itemRule(
    /^(Formula|Breast milk|Expressed milk)\s+([\d.]+)\s*(ml|oz)/i,
    'Bottle',
    ({ groups: [milk, value, unit] }) =>
      make.bottle(millilitres(numberIn(value), unit === 'oz'), milk === 'formula' ? 'formula' : 'breastMilk'),
  ),
  itemRule(/^Pump(?:ed|ing)\s+([\d.]+)\s*(ml|oz)/i, 'Pump', ({ groups: [value, unit] }) =>
    make.pump(millilitres(numberIn(value), unit === 'oz')),
  ),
  itemRule(/^(?:Pee|Poop)$/i, 'Diaper', ({ row }) => (row.diaper ? make.diaper(row.diaper) : null)),
  itemRule(/^Wake-up\s*\(([^)]*)\)/i, 'Sleep', ({ groups: [duration], row }) => ({
    ...make.sleep(),
    start: new Date(Number(row.start) - seconds(duration) * 1000),
    seconds: seconds(duration),
  })),
  // The waking up that tells how long it was makes the sleep.
  itemRule(/^(?:Sleep|Wake-up)$/i, 'Sleep', () => null),
  itemRule(/^Temperature\s+([\d.]+)\s*(?:°\s*)?([CF])/i, 'Temperature', ({ groups: [value, unit] }) =>
    make.temperature(celsius(numberIn(value), unit === 'f')),
  ),
  itemRule(
    /^(Weight|Height|Head)(?: size)?\s+([\d.]+)\s*(kg|g|lb|cm|in)/i,
    'Growth',
    ({ groups: [what, value, unit] }) => {
      if (what === 'weight')
        return make.growth({ weightG: grams(numberIn(value), unit === 'kg' || unit === 'lb' ? unit : 'g') });
      // Each line measures one thing, so one field is set: "Head size 40cm" fills `headMm`, and a
      // height fills `lengthMm`.
      return make.growth({
        [what === 'head' ? 'headMm' : 'lengthMm']: millimetres(numberIn(value), unit === 'in'),
      });
    },
  ),
  itemRule(/^(?:Baby|Solid) food\b/i, 'Solids', ({ rest, row }) => ({
    ...make.solids(),
    note: make.joinNotes(rest, row.note),
  })),
  itemRule(/^Medic(?:ine|ation)\b/i, 'Medicine', ({ rest, row: { note } }) =>
    rest.trim() === '' && note.length <= LONGEST_NAME
      ? { ...medicine(note), note: '' }
      : medicine(rest.trim()),
  ),
];

/**
 * `trimStart` removes a byte order mark as well as spaces, so neither hides the heading.
 */
export function isPiyoLogText(text: string): boolean {
  return text.trimStart().startsWith('[PiyoLog]');
}

export function* parsePiyoLogText(text: string): Work<ImportResult> {
  // This is a generator, so the error comes when the work is first run and not when the function
  // is called.
  if (!isPiyoLogText(text)) throw new Error('not-piyolog');
  const { names, rows } = yield* readLines(text);
  const rowsByBaby = yield* grouped(rows, ({ baby }) => baby);

  const babies: ImportedBaby[] = [];
  // The loop goes over the names and not the groups, so a baby without events still gets a result.
  for (const name of names) {
    const owner = names.size > 1 && name ? `${name}:` : '';
    const data = yield* collect(yield* withDiapersMerged(rowsByBaby.get(name) ?? []), (row) => row, {
      ruleFor: ({ item }) => RULES.find(({ pattern }) => pattern.test(item))?.rule,
      idKey: ({ key }, label) => `piyolog:${owner}${label}:${key}`,
      unusable: 'dropped',
    });
    babies.push({ name, data });
  }
  return withBabies(babies);
}

/** Day by day: a line with the date, one with the baby's name and age, and one for each event. */
function* readLines(text: string): Work<{ names: Set<string>; rows: PiyoRow[] }> {
  const names = new Set<string>();
  const rows: PiyoRow[] = [];
  let day: TimeParts | undefined;
  let baby: string | undefined;
  for (const line of text.split('\n')) {
    yield;
    const trimmed = line.trim();
    const newDay = (NAMED_DAY.exec(trimmed) ?? NUMBERED_DAY.exec(trimmed))?.groups;
    // A new day forgets the baby, so that the next line with text is read as the name and age.
    // Lines before the first day are skipped.
    if (newDay) [day, baby] = [newDay, undefined];
    if (newDay || !day || !trimmed) continue;
    if (baby === undefined) {
      // "Emma (3mo" gives "Emma". A line without an age gives an empty name, which is no longer
      // undefined, so no later line of that day is taken for a name.
      baby = trimmed.slice(0, Math.max(0, trimmed.search(AGE))).trim();
      names.add(baby);
      // With an empty name the line may already be an event, so it goes on to be read as one.
      if (baby) continue;
    }
    // This takes the untrimmed line: an indented time is no event, and the length of the match has
    // to fit the line that is cut below.
    const [clock, hour, minute] = EVENT.exec(line) ?? [];
    if (clock) rows.push(eventOf(baby, localTime({ ...day, hour, minute }), line.slice(clock.length).trim()));
  }
  return { names, rows };
}

function eventOf(baby: string, start: Date | null, rest: string): PiyoRow {
  // Two or more spaces end the item, while single ones stay within it: "Formula 120ml   a note"
  // splits into "Formula 120ml" and "a note".
  const [item = '', ...notes] = rest.split(/\s{2,}/);
  const type = item.split(/\s/, 1).join();
  // The key holds the whole text besides the time, so different events of one minute differ. A
  // start of null counts as 0.
  return { baby, key: `${Number(start)}:${rest}`, type, start, item, note: notes.join('  ') };
}

/** A pee and a poop of the same minute are one diaper; two of a kind are two. They come after all else. */
function* withDiapersMerged(rows: readonly PiyoRow[]): Work<PiyoRow[]> {
  const others: PiyoRow[] = [];
  const diapers = new Map<string, PiyoRow>();
  const counts = new Map<string, number>();
  for (const row of rows) {
    yield;
    const state = /^pee$/i.test(row.item) ? 'wet' : /^poop$/i.test(row.item) ? 'dirty' : null;
    if (!state || !row.start) {
      others.push(row);
      continue;
    }
    const time = row.start.getTime();
    // The slot counts earlier rows of the same kind and time. A pee, a pee and a poop of one
    // minute get slots 0, 1 and 0, which makes one diaper both wet and dirty and a second one just
    // wet.
    const slot = counts.get(`${time} ${state}`) ?? 0;
    counts.set(`${time} ${state}`, slot + 1);
    const key = slot === 0 ? `${time}` : `${time}:${slot}`;
    const { diaper = { wet: false, dirty: false }, note = '' } = diapers.get(key) ?? {};
    diapers.set(key, {
      ...row,
      key,
      diaper: { ...diaper, [state]: true },
      note: make.joinNotes(note, row.note),
    });
  }
  return [...others, ...diapers.values()];
}

/**
 * "1h30m" gives (60 + 30) * 60 = 5400. The wake-up rule takes that from the time of waking to find
 * when the sleep began. A missing text gives the duration of an empty one.
 */
function seconds(duration = ''): number {
  const [, hours, minutes] = DURATION.exec(duration.trim()) ?? [];
  return (numberIn(hours) * 60 + numberIn(minutes)) * 60;
}

function medicine(text: string): make.Content {
  // A dose at the very start leaves no name before it, so the whole text is then the medicine, as
  // it is when no dose is found.
  const dose = text.search(DOSE);
  return dose > 0 ? make.medicine(text.slice(0, dose).trim(), text.slice(dose)) : make.medicine(text);
}
