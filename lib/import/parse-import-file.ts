/*
 * Works out from a file's bytes which app exported it, and hands the content to that app's parser.
 * SQLite is tested first, then zip; anything else is decoded as UTF-8 text. An archive that fits
 * no layout of its own goes down the text path with its first JSON member. Every step is a
 * generator delegated to with `yield*`, so the pauses of the inner work reach whoever runs the
 * outermost one. Failures inside `recognizing` come out as NOT_RECOGNIZED, while other errors pass
 * through unchanged.
 */
import type { Work } from '@/platform/runtime/in-slices';

import { isBabyConnectCsv, parseBabyConnectCsv } from './apps/baby-connect';
import { isBabyDaybookDb, parseBabyDaybook } from './apps/baby-daybook';
import { isBabyPlusJson, parseBabyPlusJson } from './apps/baby-plus';
import { isDigeratiCsv, parseDigeratiCsv } from './apps/digerati';
import { isEasyBabyCsv, parseEasyBabyCsv } from './apps/easy-baby';
import { isHuckleberryCsv, parseHuckleberryCsv } from './apps/huckleberry';
import { isNapperCsv, parseNapperCsv } from './apps/napper';
import { type MilestoneTitle, parseNaraCsv } from './apps/nara';
import { isNighpZip, parseNighpFiles } from './apps/nighp';
import { isPiyoLogText, parsePiyoLogText } from './apps/piyolog';
import { isSqlite, openSqlite } from './files/sqlite-file';
import { utf8, withoutBom } from './files/utf8';
import { isZip, unzip, type ZipMembers } from './files/zip';
import type { ImportSource } from './import-sources';
import type { ImportResult } from './records/import-result';
import type { Lifetime } from './records/times';

/** The message of the error for a file that is none of the exports; any other means that it can't be read. */
export const NOT_RECOGNIZED = 'not-recognized';

export interface ParsedFile {
  source: ImportSource;
  data: ImportResult;
}

/** In the order in which they are tried. */
const TEXT_FORMATS = [
  { source: 'babyplus', fits: isBabyPlusJson, parse: parseBabyPlusJson },
  { source: 'piyolog', fits: isPiyoLogText, parse: parsePiyoLogText },
  { source: 'babyconnect', fits: isBabyConnectCsv, parse: parseBabyConnectCsv },
  { source: 'digerati', fits: isDigeratiCsv, parse: parseDigeratiCsv },
  { source: 'napper', fits: isNapperCsv, parse: parseNapperCsv },
  { source: 'easybaby', fits: isEasyBabyCsv, parse: parseEasyBabyCsv },
  { source: 'huckleberry', fits: isHuckleberryCsv, parse: parseHuckleberryCsv },
] as const;

/** What helps to read a file besides its bytes. */
interface Hints {
  milestoneTitle: MilestoneTitle;
  life: Lifetime;
}

/** Finds out which app a file is from, and reads it: whole, or not at all. */
export function* parseImportFile(bytes: Uint8Array, hints: Hints): Work<ParsedFile> {
  if (isSqlite(bytes)) {
    const file = yield* recognizing(openSqlite(bytes));
    if (!isBabyDaybookDb(file)) throw new Error(NOT_RECOGNIZED);
    return { source: 'babydaybook', data: yield* parseBabyDaybook(file) };
  }
  if (isZip(bytes)) return yield* parseArchive(yield* recognizing(unzip(bytes)), hints);
  return yield* parseText(yield* utf8(bytes), hints);
}

function* parseArchive(members: ZipMembers, hints: Hints): Work<ParsedFile> {
  const names = [...members.keys()];
  const tables = names.filter((name) => /\.csv$/i.test(name));
  const texts = new Map<string, string>();
  // Keeps each decoded text by name, so a table read for one test isn't unpacked again for the
  // next. It takes undefined so that the result of a `find` can be passed straight in.
  function* textOf(name: string | undefined): Work<string> {
    if (name === undefined) return '';
    const text = texts.get(name) ?? (yield* recognizing(memberText(members, name)));
    texts.set(name, text);
    return text;
  }

  if (isNighpZip(names)) {
    // Run for its effect: it fills `texts`, which the parser is then given whole.
    for (const name of tables) yield* textOf(name);
    return { source: 'nighp', data: yield* parseNighpFiles(texts, hints.life) };
  }
  const records = yield* textOf(tables.find((name) => /_Records\.csv$/i.test(name)));
  if (isEasyBabyCsv(records)) return { source: 'easybaby', data: yield* parseEasyBabyCsv(records) };
  // Here the content decides and not the member's name, so tables are read one by one until the
  // first that fits.
  for (const name of tables) {
    const text = yield* textOf(name);
    if (isDigeratiCsv(text)) return { source: 'digerati', data: yield* parseDigeratiCsv(text, hints.life) };
  }
  return yield* parseText(yield* textOf(names.find((name) => /\.json$/i.test(name))), hints);
}

function* memberText(members: ZipMembers, name: string): Work<string> {
  const read = members.get(name);
  return read ? yield* utf8(yield* read()) : '';
}

function* parseText(content: string, { milestoneTitle, life }: Hints): Work<ParsedFile> {
  // Must come before the tests, which would otherwise meet the mark ahead of the first column
  // name.
  const text = withoutBom(content);
  const format = TEXT_FORMATS.find(({ fits }) => fits(text));
  if (format) return { source: format.source, data: yield* format.parse(text, life) };
  // The last resort, with no test before it: text that this parser rejects counts as not
  // recognized.
  return { source: 'nara', data: yield* recognizing(parseNaraCsv(text, milestoneTitle)) };
}

/** For the steps before anybody knows what the file is. */
function* recognizing<Result>(work: Work<Result>): Work<Result> {
  try {
    // Delegating inside the `try` is what lets the `catch` see errors thrown while the work runs;
    // returning `work` itself would let them escape.
    return yield* work;
  } catch (cause) {
    throw new Error(NOT_RECOGNIZED, { cause });
  }
}
