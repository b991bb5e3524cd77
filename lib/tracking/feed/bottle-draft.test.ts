/*
 * Checks how a bottle's draft is filled from the diary and turned into the record that is stored.
 * Drafts go through the same steps as in the form: opened, filled, changed with the filled bottle
 * at hand, filled again and recorded. Everything runs in ounces, where a careless conversion would
 * shift the millilitres.
 */
import type { BottleFeedData, PumpData } from '@/data/entry/entry';
import { unitConverters } from '@/settings/units';
import { stashItems } from '@/tracking/pump/stash';
import { at, entryOf } from '@tests/made-entries';

import {
  type BottleDraft,
  bottleRecord,
  filledBottle,
  openedBottle,
  withContainer,
  withMilk,
} from './bottle-draft';

const OUNCES = unitConverters({ volumeUnit: 'oz', weightUnit: 'lb', lengthUnit: 'in' }, 'en');
const BRAND = 'Milky';

const pumped = (time: string, totalMl: number) => {
  const data: PumpData = { mode: 'total', leftMl: 0, rightMl: 0, totalMl, stash: { place: 'fridge' } };
  return entryOf({ kind: 'pump', data }, time);
};
/**
 * Two containers, the oldest first: 81 ml from 8:00 and 112 ml from 9:00. The different amounts
 * show which one was used.
 */
const containers = stashItems(
  [pumped('06-10 08:00', 81), pumped('06-10 09:00', 112)],
  at('06-10 12:00').getTime(),
);
const [older, newer] = containers.map(({ entry }) => entry.id);

const fill = (draft: BottleDraft) => filledBottle(draft, containers, BRAND, OUNCES);
const opened = (containerId?: string) => openedBottle(null, containerId, OUNCES);
const toBreastMilk = (draft: BottleDraft) => withMilk(draft, fill(draft), 'breastMilk');
const unstored = (draft: BottleDraft) => withContainer(draft, fill(draft), null);

test.each<[string, BottleDraft, Partial<BottleFeedData>, string | undefined]>([
  [
    'formula, of the brand before',
    { ...opened(), formula: 2 },
    { formulaMl: 59, formulaBrand: BRAND },
    older,
  ],
  ['the oldest milk, to the millilitre', toBreastMilk(opened()), { breastMilkMl: 81 }, older],
  ['the milk that was asked for', opened(newer), { breastMilkMl: 112 }, newer],
  ['nothing in place of milk that is gone', opened('gone'), {}, older],
  [
    'other milk once it is wanted',
    toBreastMilk({ ...opened('gone'), milk: 'formula' }),
    { breastMilkMl: 81 },
    older,
  ],
  ['as much without a container', unstored(opened(newer)), { breastMilkMl: 112 }, undefined],
])('a new bottle holds %s', (_name, draft, expected, containerId) => {
  // For 'gone' the older container is shown but 0 ml are offered, so the record stays empty until
  // withMilk takes that container over.
  const bottle = fill(draft);
  expect(bottle.container?.entry.id).toBe(containerId);
  const record = { method: 'bottle', breastMilkMl: 0, formulaMl: 0, ...expected };
  expect(bottleRecord(bottle, null, OUNCES)).toEqual(record);
});

test('a stored bottle stays as it was, and loses what is no longer in it', () => {
  // Neither amount is a whole number of ounces, so a record equal to this one proves that
  // converting there and back lost nothing.
  const stored: BottleFeedData = { method: 'bottle', breastMilkMl: 61, formulaMl: 32, formulaBrand: 'Other' };
  const draft = openedBottle(stored, undefined, OUNCES);
  const saved = (changed: BottleDraft) => bottleRecord(fill(changed), stored, OUNCES);
  expect(saved(draft)).toEqual(stored);
  // Turning to breast milk drops the brand along with the formula.
  expect(saved(toBreastMilk(draft))).toEqual({ method: 'bottle', breastMilkMl: 61, formulaMl: 0 });
});
