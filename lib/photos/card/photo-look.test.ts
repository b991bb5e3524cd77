/*
 * Checks which stored looks count as one design, that the presets stay distinct after storage, and
 * what a new card takes over from a saved design.
 */
import { restoredLook } from '@/studio/designs/saved-designs';

import { PHOTO_PRESETS, PHOTO_RULES } from '../studio/photo-designs';
import { PHOTO_LOOK_DEFAULTS, readPhotoLook, sameLook } from './photo-look';

const MOVED = { photo: { x: 0.1, y: 0, s: 1, r: 0 } };

// Both sides are read first, so older forms and unknown values are settled before the comparison:
// `medium` becomes 0.25, and the unknown `rainbow` falls back to the default. The last row differs
// because lists are compared as text, in their order.
test.each<[object, object, boolean]>([
  [{}, PHOTO_LOOK_DEFAULTS, true],
  [{ size: 'medium' }, { size: 0.25 }, true],
  [{ size: 'full', tilt: 'left', color: null }, {}, true],
  [{ bunting: 'single' }, { bunting: 'triangle', buntingColors: 'single' }, true],
  [{ bunting: 'rainbow' }, {}, true],
  [{ phraseMode: 'custom', phrase: 'Hello' }, { phraseMode: 'none' }, true],
  [{ stickers: ['cake'], place: MOVED, stickerSize: 0.35 }, {}, true],
  [{ color: 'sleep' }, {}, false],
  [{ sticker: 'number' }, { stickers: ['number'] }, false],
  [{ still: ['rain', 'photo'] }, { still: ['photo', 'rain'] }, false],
])('%j and %j are the same design: %s', (a, b, same) => {
  expect(sameLook(readPhotoLook(a), readPhotoLook(b))).toBe(same);
});

test('each built-in design is told from the others, also after it was stored', () => {
  for (const { id, look } of PHOTO_PRESETS) {
    // Through JSON, as a field that is undefined gets lost there and must still mean the default.
    const stored = readPhotoLook(JSON.parse(JSON.stringify(look)));
    expect(PHOTO_PRESETS.filter((other) => sameLook(other.look, stored)).map((other) => other.id)).toEqual([
      id,
    ]);
  }
});

test('the next card has the places of its saved design, and not the phrase of the last', () => {
  const designs = [{ id: 'd1', name: 'Mine', look: { tilt: 8, place: MOVED } }];
  // This look has no places of its own; the expected ones come from the design with the same tilt.
  const stored = { tilt: 8, phraseMode: 'custom', phrase: 'Hello' };
  expect(restoredLook(stored, designs, PHOTO_RULES)).toEqual({ tilt: 8, phraseMode: 'none', place: MOVED });
});
