/**
 * The wall's and the studio's queries in a diary of three years, next to one without its sleeps, feeds and diapers.
 * Then, in a browser, the album of that diary next to one of twenty photos, which is allowed the large one's query.
 */
import { QUICK_LOG_KINDS } from '@/data/entry/entry';
import { importEntries, listEntriesOfKinds } from '@/data/records/entries';
import { readSeries } from '@/data/records/photo-series';
import { addPhoto, type NewPhoto } from '@/data/records/photos';

import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { openPhone } from '../../../tests/browser/support/open-phone.ts';
import { plainPhoto, seedPhotoFiles } from '../../../tests/browser/support/seed-photos.ts';
import { seedRows } from '../../../tests/browser/support/seed.ts';
import { sampleDiary } from '../../sample-diary';
import { BIRTH, type Diary, fullDiary, newDiary, THREE_YEARS } from '../support/diaries';
import { compare, median, printHeads, printLimit, printRatio } from '../support/measure';

const ROUNDS = 5;
const MOST_IMAGES = 100;
/**
 * In SQLite a CROSS JOIN fixes the order of the loops: it goes through the photos and looks up the
 * entry of each, so the number of other entries matters little.
 */
const ALBUM_QUERY = `SELECT p.id, p.entry_id, p.local_name, p.remote_path, p.width, p.height, e.started_at, e.kind
  FROM photos p CROSS JOIN entries e ON e.id = p.entry_id ORDER BY e.started_at DESC, p.created_at, p.rowid`;

const { entries, photos } = sampleDiary(BIRTH, THREE_YEARS);

const full = await fullDiary('full.db', THREE_YEARS);
const alone = await newDiary('alone.db');
const rare = entries.filter(({ kind }) => !QUICK_LOG_KINDS.some((daily) => daily === kind));
await importEntries(alone.db, alone.babyId, rare);
// Both diaries get the same 24 months with one photo each, `month-0` for month 1 up to `month-23`
// for month 24. The wall thus has equally much to show in both, and only the entries around it
// differ.
for (const { db, babyId } of [full, alone]) {
  const months = Array.from({ length: 24 }, (_, index) => ({
    id: `month-${index}`,
    kind: 'firsts' as const,
    data: { title: '', month: index + 1 },
    startedAt: BIRTH,
    endedAt: BIRTH,
  }));
  await importEntries(db, babyId, months);
  // The entries are imported first, since each photo names the one it belongs to.
  for (const { id } of months) await addPhoto(db, { entryId: id, localName: `${id}.jpg` });
}

const wall = ({ db, babyId }: Diary) => readSeries(db, babyId, 'month');
/**
 * The two reads start together, so the time is that of both side by side and not their sum.
 */
const studio = (diary: Diary) =>
  Promise.all([wall(diary), listEntriesOfKinds(diary.db, diary.babyId, ['growth'])]);
printHeads('alone');
await compare(
  'the monthly wall',
  51,
  () => wall(full),
  () => wall(alone),
);
await compare(
  'the photo card',
  51,
  () => studio(full),
  () => studio(alone),
);

/** In the page: from the press on the album's tile until its first prints are there. */
function timeFirstRows(tile: Element): Promise<number> {
  // The function runs in the page, so it can use nothing from this module, only its argument and
  // the page's globals.
  const started = performance.now();
  tile.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  // It looks once a frame, so the time is rounded up to the next frame after the prints are in the
  // document.
  return new Promise((resolve) =>
    requestAnimationFrame(function look() {
      if (document.querySelector('[role=button][style*=rotate][aria-label*=" · "]'))
        resolve(performance.now() - started);
      else requestAnimationFrame(look);
    }),
  );
}

/** In the page, while it has nothing to draw: from the question to the database's worker until the rows are there. */
async function timeQuery(source: string): Promise<number> {
  const { worker, nativeDatabaseId } = window.database!;
  const data = { nativeDatabaseId, nativeStatementId: -1, source };
  const ask = (type: string) =>
    new Promise<void>((resolve, reject) => {
      worker.addEventListener('message', function answer({ data: { id, error } }) {
        // The worker also answers others on this channel. Only answers with the id -1 belong here,
        // so the questions must go out one after the other.
        if (id !== -1) return;
        worker.removeEventListener('message', answer);
        if (error) reject(new Error(error));
        else resolve();
      });
      worker.postMessage({ type, id: -1, isSync: false, data });
    });

  // If the page never falls idle, the question goes out after two seconds all the same.
  await new Promise((resolve) => requestIdleCallback(resolve, { timeout: 2000 }));
  await ask('prepare');
  // Only the fetching of the rows is timed. Preparing the statement comes before the clock starts,
  // and freeing it after the clock has stopped.
  const started = performance.now();
  await ask('getAll');
  const time = performance.now() - started;
  await ask('finalize');
  return time;
}

/** In the page: the most images that the list holds on its way to the end. */
async function scrollThrough(): Promise<number> {
  let list = document.querySelector('[role=button][style*=rotate][aria-label*=" · "]')!;
  // From a print up to the nearest ancestor that scrolls. The album must be open, with a print in
  // it, when this begins.
  while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
  let most = 0;
  // The end counts as reached only after 20 steps in a row without movement, about two seconds, so
  // that rows which arrive late can still lengthen the list. Any movement sets the count back to
  // 0.
  for (let stuck = 0; stuck < 20;) {
    const before = list.scrollTop;
    list.scrollTop += list.clientHeight;
    await new Promise((resolve) => setTimeout(resolve, 100));
    most = Math.max(most, list.querySelectorAll('[role=button][style*=rotate]').length);
    stuck = list.scrollTop === before ? stuck + 1 : 0;
  }
  return most;
}

async function timeAlbum(shown: readonly NewPhoto[]) {
  const phone = await openPhone();
  const { page } = phone;
  // A set, since several photos can share an entry. The phone gets only the entries that own a
  // photo, and so no other part of the diary.
  const owners = new Set(shown.map(({ entryId }) => entryId));
  await firstStart(phone, { birthDate: BIRTH, entries: entries.filter(({ id }) => owners.has(id)) });
  await seedPhotoFiles(
    phone,
    shown.map(({ localName }) => localName),
    await plainPhoto(phone, 'teal'),
  );
  await seedRows(
    phone,
    'photos',
    shown.map(({ entryId, localName }) => ({ id: localName, entry_id: entryId, local_name: localName })),
  );
  await page.goto(`${phone.address}/child`);

  const [openings, queries]: [number[], number[]] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    // The album is still open from the round before. It has to be gone before the query is timed,
    // and the tile has to be back before it is pressed.
    if (round > 0) await page.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('heading', { name: 'Photo album', level: 1 }).waitFor({ state: 'detached' });
    await page.getByRole('button', { name: /Photo album/ }).waitFor();
    queries.push(await page.evaluate(timeQuery, ALBUM_QUERY));
    openings.push(await page.getByRole('button', { name: /Photo album/ }).evaluate(timeFirstRows));
  }
  // The last round leaves the album open, which the scrolling needs.
  const images = await page.evaluate(scrollThrough);
  await phone.close();
  return { opening: median(openings), query: median(queries), images };
}

const small = await timeAlbum(photos.slice(-20));
const large = await timeAlbum(photos);
printHeads('20 + query');
// The large album may take 1.5 times the small one's opening plus its own query: with 200 ms and
// 40 ms, that is 360 ms.
printRatio(
  `the first rows of an album of ${photos.length} photos`,
  large.opening,
  small.opening + large.query,
  1.5,
);
printLimit('the most that the album holds', large.images, MOST_IMAGES, 'images');
