/**
 * The wall's and the studio's queries in a diary of three years, next to one without its sleeps, feeds and diapers.
 * Then, in a browser, the album of that diary next to one of twenty photos, which is allowed the large one's query.
 */
import { importEntries, listEntriesOfKinds } from '@/data/entries';
import { QUICK_LOG_KINDS } from '@/data/entry';
import { readSeries } from '@/data/photo-series';
import { addPhoto, type NewPhoto } from '@/data/photos';

import { firstStart } from '../../tests/browser/support/first-start.ts';
import { openPhone } from '../../tests/browser/support/open-phone.ts';
import { plainPhoto, seedPhotoFiles } from '../../tests/browser/support/seed-photos.ts';
import { seedRows } from '../../tests/browser/support/seed.ts';
import { sampleDiary } from '../sample-diary';
import { BIRTH, type Diary, fullDiary, newDiary, THREE_YEARS } from './support/diaries';
import { compare, median, printHeads, printLimit, printRatio } from './support/measure';

const ROUNDS = 7;
const MOST_IMAGES = 100;

declare global {
  interface Window {
    albumQuery: number;
  }
}

const { entries, photos } = sampleDiary(BIRTH, THREE_YEARS);

const full = await fullDiary('full.db', THREE_YEARS);
const alone = await newDiary('alone.db');
const rare = entries.filter(({ kind }) => !QUICK_LOG_KINDS.some((daily) => daily === kind));
await importEntries(alone.db, alone.babyId, rare);
for (const { db, babyId } of [full, alone]) {
  const months = Array.from({ length: 24 }, (_, index) => ({
    id: `month-${index}`,
    kind: 'firsts' as const,
    data: { title: '', month: index + 1 },
    startedAt: BIRTH,
    endedAt: BIRTH,
  }));
  await importEntries(db, babyId, months);
  for (const { id } of months) await addPhoto(db, { entryId: id, localName: `${id}.jpg` });
}

const wall = ({ db, babyId }: Diary) => readSeries(db, babyId, 'month');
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
  const started = performance.now();
  tile.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  return new Promise((resolve) =>
    requestAnimationFrame(function look() {
      if (document.querySelector('[role=button][style*=rotate][aria-label*=" · "]'))
        resolve(performance.now() - started);
      else requestAnimationFrame(look);
    }),
  );
}

/**
 * In the page: how long the database works on the album's own query, which it does in these two steps. Until each
 * answer arrives, not until it is looked at: what the page draws meanwhile is no part of the query.
 */
function watchQuery(): void {
  const worker = window.databaseWorker!;
  const post = worker.postMessage.bind(worker);
  const sentAt = new Map<number, number>();
  let statement: number | undefined;
  worker.postMessage = (message) => {
    const { id, type, data } = message;
    if (type === 'prepare' && data.source.includes('FROM photos p CROSS JOIN entries')) {
      statement = data.nativeStatementId;
      window.albumQuery = 0;
    }
    if (['run', 'getAll'].includes(type) && data.nativeStatementId === statement) {
      sentAt.set(id, performance.now());
    }
    post(message);
  };
  worker.addEventListener('message', ({ data, timeStamp }) => {
    window.albumQuery += timeStamp - (sentAt.get(data.id) ?? timeStamp);
  });
}

/** In the page: the most images that the list holds on its way to the end. */
async function scrollThrough(): Promise<number> {
  let list = document.querySelector('[role=button][style*=rotate][aria-label*=" · "]')!;
  while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
  let most = 0;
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

  await page.evaluate(watchQuery);

  const [openings, queries]: [number[], number[]] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    if (round > 0) await page.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('heading', { name: 'Photo album', level: 1 }).waitFor({ state: 'detached' });
    await page.getByRole('button', { name: /Photo album/ }).waitFor();
    openings.push(await page.getByRole('button', { name: /Photo album/ }).evaluate(timeFirstRows));
    queries.push(await page.evaluate(() => window.albumQuery));
  }
  const images = await page.evaluate(scrollThrough);
  await phone.close();
  return { opening: median(openings), query: median(queries), images };
}

const small = await timeAlbum(photos.slice(-20));
const large = await timeAlbum(photos);
if (!(large.query > 0)) throw new Error('The album’s query was not seen');
printHeads('20 + query');
printRatio(
  `the first rows of an album of ${photos.length} photos`,
  large.opening,
  small.opening + large.query,
  1.5,
);
printLimit('the most that the album holds', large.images, MOST_IMAGES, 'images');
