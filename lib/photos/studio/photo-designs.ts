/*
 * Holds the built-in designs of a photo card and the rules by which its looks are read, compared
 * and stored. Each preset pairs a partial look with the key of its name. `PHOTO_RULES` bundles
 * them with the functions of the look, for the shared code that handles saved designs.
 */
import type { TextKey } from '@/i18n/keys';
import type { LookRules } from '@/studio/designs/saved-designs';
import { withFields } from '@/studio/look/look';

import { type PhotoLook, readPhotoLook, sameLook, withoutPhrase } from '../card/photo-look';

/**
 * Takes the ids out of the text keys: a preset whose name has no text doesn't compile.
 */
type PresetIds<Key> = Key extends `share.photo.design.presets.${infer Id}` ? Id : never;

const preset = (id: PresetIds<TextKey>, look: PhotoLook) =>
  ({ id, nameKey: `share.photo.design.presets.${id}`, look }) as const;

/**
 * A preset lists just the fields it sets, and `classic` sets none.
 */
export const PHOTO_PRESETS = [
  preset('classic', {}),
  preset('night', {
    background: 'night',
    frameStyle: 'border',
    hold: 'star',
    bunting: 'none',
    rain: 'star',
    tilt: 0,
    sticker: 'number',
  }),
  preset('clothesline', { background: 'line', color: 'feed', bunting: 'none', tilt: -8 }),
  preset('party', {
    background: 'gradient',
    color: 'firsts',
    bunting: 'swallow',
    buntingCurve: true,
    rain: 'party',
    sticker: 'number',
    tilt: 4,
    frameStyle: 'offset',
    hold: 'tape',
  }),
  preset('minimal', {
    background: 'solid',
    color: 'growth',
    frameStyle: 'none',
    hold: 'none',
    bunting: 'none',
    tilt: 0,
    label: 'age',
  }),
  preset('dots', {
    background: 'dots',
    color: 'diaper',
    frameStyle: 'round',
    hold: 'heart',
    bunting: 'hearts',
  }),
  preset('notebook', {
    background: 'grid',
    color: 'sleep',
    frameStyle: 'border',
    hold: 'corners',
    bunting: 'none',
    tilt: 8,
    phraseMode: 'auto',
  }),
  preset('film', { background: 'stripes', color: 'pump', frameStyle: 'film', hold: 'clip', bunting: 'none' }),
  preset('hello', {
    background: 'patchwork',
    color: 'firsts',
    frameStyle: 'border',
    hold: 'none',
    bunting: 'none',
    tilt: 0,
    label: 'colorful',
    sticker: 'bubble',
  }),
  preset('birthday', {
    background: 'confetti',
    color: 'firsts',
    bunting: 'triangle',
    buntingCurve: true,
    label: 'colorful',
    sticker: 'cake',
    tilt: 4,
  }),
  preset('nursery', {
    background: 'nursery',
    bunting: 'triangle',
    buntingSpot: 'corner',
    sticker: 'rings',
    tilt: -4,
  }),
  preset('compare', {
    layout: 'previous',
    background: 'sunset',
    hold: 'tape',
    bunting: 'diamond',
    buntingCurve: true,
    tilt: 0,
  }),
];

/**
 * The two preference names are the keys for stored data: under a new name, looks and designs
 * stored before would no longer be found.
 */
export const PHOTO_RULES: LookRules<PhotoLook> = {
  lookPreference: 'photos:shareLook',
  designsPreference: 'photos:sharePresets',
  read: readPhotoLook,
  same: sameLook,
  remembered: withoutPhrase,
  // A kept design drops the place of the sticker as well as the phrase, since both belong to one
  // photo. The remembered look goes through `withoutPhrase` instead.
  kept: (look) => withFields(look, { phrase: undefined, stickerAt: undefined }),
  applied: withoutPhrase,
  builtIn: PHOTO_PRESETS,
};
