/*
 * Tells the shared studio how to treat the designs of a celebration's card: under which
 * preferences they are stored, how they are read and compared, and what a design changes when it
 * is applied. The line runs between the design itself and what belongs to one celebration, its
 * texts and its photo. The latter are left out of comparisons and of the remembered look, but a
 * saved design may carry them.
 */
import type { LookRules } from '@/studio/designs/saved-designs';
import { withFields } from '@/studio/look/look';

import { type CelebrationLook, readCelebrationLook } from './celebration-look';

/** What belongs to one celebration, and never decides which design a look is. */
const IMPERSONAL: CelebrationLook = {
  phrase: undefined,
  photo: undefined,
  titleText: undefined,
  eyebrowText: undefined,
};

export function sameDesign(a: CelebrationLook, b: CelebrationLook): boolean {
  return designText(a) === designText(b);
}

/**
 * Two looks are the same design if this text is equal. The default backdrop and an empty `still`
 * are written like absent ones, so `{ background: 'vivid', still: [] }` equals `{}`.
 */
function designText(look: CelebrationLook): string {
  const design = withFields(look, {
    ...IMPERSONAL,
    background: look.background === 'vivid' ? undefined : look.background,
    still: look.still?.length ? look.still : undefined,
  });
  // Only the fields are sorted. Lists keep their order, since that of the stickers is part of the
  // design.
  return JSON.stringify(Object.entries(design).sort(([a], [b]) => (a < b ? -1 : 1)));
}

const builtIn = (
  id: 'original' | 'party' | 'calm' | 'stars' | 'hearts' | 'dots' | 'stripes' | 'sunset',
  look: CelebrationLook,
) => ({ id, nameKey: `share.designs.${id}`, look }) as const;

export const CELEBRATION_RULES: LookRules<CelebrationLook> = {
  lookPreference: 'celebrations:shareLook',
  designsPreference: 'celebrations:sharePresets',
  read: readCelebrationLook,
  same: sameDesign,
  // The photo becomes null and not undefined, so the field outlasts being stored as JSON.
  remembered: (look) => withFields(look, { ...IMPERSONAL, photo: null }),
  // A saved design keeps everything, texts and photo included.
  kept: (look) => look,
  // The texts and the photo stay, unless the design has its own.
  applied: (design, current) =>
    withFields(design, {
      phrase: design.phrase ?? current.phrase,
      photo: design.photo ?? current.photo,
      titleText: design.titleText ?? current.titleText,
      eyebrowText: design.eyebrowText ?? current.eyebrowText,
    }),
  builtIn: [
    builtIn('original', {}),
    builtIn('party', { balloons: 'classic', rain: 'party', burst: 'rays', hat: 'dots' }),
    builtIn('calm', { balloons: 'none', rain: 'none', burst: 'none', shape: 'none', mood: 'cozy' }),
    builtIn('stars', {
      color: 'sleep',
      rain: 'star',
      burst: 'stars',
      shape: 'moon',
      hat: 'nightcap',
      balloons: 'none',
    }),
    builtIn('hearts', {
      color: 'diaper',
      rain: 'heart',
      shape: 'heart',
      burst: 'petals',
      hat: 'flowers',
      balloons: 'heart',
    }),
    builtIn('dots', { background: 'dots', rain: 'none', balloons: 'mini', burst: 'none', hat: 'crown' }),
    builtIn('stripes', {
      background: 'stripes',
      burst: 'rings',
      hat: 'stripes',
      rain: 'star',
      balloons: 'none',
    }),
    builtIn('sunset', { background: 'sunset', rain: 'flower', burst: 'swirl', balloons: 'star' }),
  ],
};
