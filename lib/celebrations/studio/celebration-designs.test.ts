/*
 * Pins down how designs of a celebration's card are compared, read from storage, remembered and
 * applied. Most cases go through `CELEBRATION_RULES`, partly by way of the studio's shared
 * `readSavedDesigns` and `restoredLook`, so they also cover how the rules fit those functions.
 */
import { readSavedDesigns, restoredLook } from '@/studio/designs/saved-designs';

import { CELEBRATION_RULES, sameDesign } from './celebration-designs';
import type { CelebrationLook } from './celebration-look';

const MOVED = { title: { x: 0.1, y: 0, s: 1, r: 0 } };

test.each<[string, CelebrationLook, CelebrationLook, boolean]>([
  ['texts and photo don’t count', { phrase: '', photo: 'a', titleText: 'b', eyebrowText: 'c' }, {}, true],
  ['nor the order of the fields', { hat: 'bow', rain: 'snow' }, { rain: 'snow', hat: 'bow' }, true],
  ['nor the default backdrop, nor that nothing is still', { background: 'vivid', still: [] }, {}, true],
  ['a moved element does', { place: MOVED }, {}, false],
  ['so do no stickers', { stickers: [] }, {}, false],
  ['and the order of the stickers', { stickers: ['moon', 'cake'] }, { stickers: ['cake', 'moon'] }, false],
  ['and a text that was hidden and is back', { hidden: [] }, {}, false],
])('%s', (_, a, b, same) => {
  // Asked both ways round, as the answer must not depend on which look comes first.
  expect([sameDesign(a, b), sameDesign(b, a)]).toEqual([same, same]);
});

// Each bad field is dropped by itself and the rest survives. Unknown and repeated stickers go, an
// empty `order` counts as absent, a place without `r` gets 0, and one with `x: null` is left out.
test.each<[unknown, CelebrationLook]>([
  [null, {}],
  [['story'], {}],
  [{ format: 'round', color: 'constructor', shape: 7, hat: 'bow' }, { hat: 'bow' }],
  [{ stickers: ['moon', 'robot', 'moon'], still: 'rain', order: [] }, { stickers: ['moon'] }],
  [{ place: { title: { x: 0.1, y: 0, s: 1 }, face: { x: null, y: 0, s: 1 } } }, { place: MOVED }],
])('the stored look %j is read as %j', (stored, look) => {
  expect(CELEBRATION_RULES.read(stored)).toStrictEqual(look);
});

test('what is no list of designs is an empty one', () => {
  expect(readSavedDesigns({ id: 'd1' }, CELEBRATION_RULES)).toEqual([]);
  expect(readSavedDesigns([null, { id: 1 }, { id: 'd1', name: '' }], CELEBRATION_RULES)).toEqual([
    { id: 'd1', name: '', look: {} },
  ]);
});

test('texts and photo don’t come back for the next card by themselves, not even those of a saved design', () => {
  const look: CelebrationLook = { place: MOVED, hat: 'bow', phrase: 'Ours', photo: 'a.jpg' };
  // The trip through JSON is what storage does to a look: undefined fields vanish, while `photo:
  // null` stays.
  const stored: unknown = JSON.parse(JSON.stringify(CELEBRATION_RULES.remembered(look)));

  expect(stored).toEqual({ place: MOVED, hat: 'bow', photo: null });
  expect(restoredLook(stored, [], CELEBRATION_RULES)).toEqual(stored);
  // The saved design matches the stored look but has a phrase and a photo, and neither may slip
  // back in.
  expect(restoredLook(stored, [{ id: 'd1', name: '', look }], CELEBRATION_RULES)).toEqual(stored);
});

test('a design replaces all but the texts and the photo that it lacks', () => {
  // `place` has to go, as the design lacks it. The empty phrase wins because it is a choice of its
  // own, whereas `photo: null` lets the current photo stay.
  const current: CelebrationLook = { place: MOVED, phrase: 'Ours', titleText: 'Six', photo: 'a.jpg' };
  expect(CELEBRATION_RULES.applied({ hat: 'bow', phrase: '', photo: null }, current)).toStrictEqual({
    hat: 'bow',
    phrase: '',
    titleText: 'Six',
    photo: 'a.jpg',
  });
});
