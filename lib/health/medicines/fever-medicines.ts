import { foldText } from '@/data/values/fold-text';

type FeverMedicine = 'paracetamol' | 'ibuprofen';

/**
 * In small letters and without accents: the ingredient, then brands of Spain, of Britain and America, of Argentina, and
 * those that hold both. A star stands for the rest of a word.
 */
const NAMES: Record<FeverMedicine, readonly string[]> = {
  paracetamol: [
    ...['paracet*', 'acetaminof*', 'acetaminoph*', 'apap'],
    ...['antidol', 'apiretal', 'cupanol', 'dolocatil', 'efferalgan', 'febrectal', 'gelocatil', 'termalgin'],
    // Not the nose drops and the vapour of that name.
    'calpol(?! (?:infant )?(?:saline|vapou?r))',
    ...['disprol', 'medinol', 'panadol', 'feverall', 'tylenol', 'febrax', 'mejoralito', 'tempra'],
    ...['causalon', 'dirox', 'tafirol', 'termofren'],
    ...['combogesic', 'nuromol'],
  ],
  ibuprofen: [
    'ibu*',
    ...[
      'algiasdin',
      'algidrin',
      'apirofeno',
      'dalsi',
      'dalsy',
      'espidifen',
      'gelofeno',
      'junifen',
      'pirexin',
    ],
    ...['brufen', 'calprofen', 'neobrufen', 'nurofen', 'orbifen', 'advil', 'motrin', 'actron'],
    ...['combogesic', 'nuromol'],
  ],
};

const WORDS = (['paracetamol', 'ibuprofen'] as const).map((medicine) => {
  const words = NAMES[medicine].join('|').replaceAll('*', '[a-z]*');
  return { medicine, words: new RegExp(`(?<![a-z])(?:${words})(?![a-z])`) };
});

/**
 * The fever medicines that a name tells of, whatever stands beside them. Amounts are another matter: a millilitre of
 * one brand isn't one of another, so `medicineKey` knows none of these names.
 */
export function feverMedicinesIn(name: string): FeverMedicine[] {
  const folded = foldText(name);
  return WORDS.filter(({ words }) => words.test(folded)).map(({ medicine }) => medicine);
}
