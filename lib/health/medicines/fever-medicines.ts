import { foldText } from '@/data/values/fold-text';

type FeverMedicine = 'paracetamol' | 'ibuprofen';

/**
 * In small letters and without accents: the ingredient, then brands of Spain, of Britain and America, of Argentina, and
 * those that hold both. A star stands for the rest of a word.
 */
const NAMES: Record<FeverMedicine, readonly string[]> = {
  paracetamol: [
    ...['paracetamol', 'acetaminofen', 'acetaminophen', 'paracet*', 'acetaminof*', 'acetaminoph*', 'apap'],
    ...['antidol', 'apiretal', 'cupanol', 'dolocatil', 'efferalgan', 'febrectal', 'gelocatil', 'termalgin'],
    ...['calpol', 'disprol', 'medinol', 'panadol', 'feverall', 'tylenol', 'febrax', 'mejoralito', 'tempra'],
    ...['causalon', 'dirox', 'tafirol', 'termofren'],
    ...['combogesic', 'nuromol'],
  ],
  ibuprofen: [
    ...['ibuprofen', 'ibuprofeno', 'ibu*'],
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

/** A slip in a shorter name may make another word of it. */
const LONG_NAME = 7;
/** Medicines with something else in them, one letter from a long name. */
const NO_SLIPS: readonly string[] = ['antinol', 'carprofen', 'dispril', 'medicol'];

const WORDS = (['paracetamol', 'ibuprofen'] as const).map((medicine) => {
  const names = NAMES[medicine];
  const words = names.join('|').replaceAll('*', '[a-z]*');
  return {
    medicine,
    words: new RegExp(`(?<![a-z])(?:${words})(?![a-z])`),
    longNames: names.filter((name) => name.length >= LONG_NAME && !name.endsWith('*')),
  };
});

/** The one brand with nose drops and a vapour too. "Paracetamol, saline drops" are two things, with a comma or without. */
const FOR_THE_NOSE =
  /\bcalpol (?:(?:infant|baby|children['’]?s|nasal|blocked nose|soothe (?:&|and) care) )*(?:saline|spray|vapou?r|plug)/g;

/**
 * The fever medicines that a name tells of, whatever stands beside them, also with a slip of the finger. Amounts are another
 * matter: a millilitre of one brand isn't one of another, so `medicineKey` knows none of these names.
 */
export function feverMedicinesIn(name: string): FeverMedicine[] {
  const text = foldText(name).replace(FOR_THE_NOSE, '');
  const typed = (text.match(/[a-z]+/g) ?? []).filter((word) => !NO_SLIPS.includes(word));
  return WORDS.filter(
    ({ words, longNames }) =>
      words.test(text) || typed.some((word) => longNames.some((long) => isOneSlipFrom(long, word))),
  ).map(({ medicine }) => medicine);
}

/** Whether one letter is wrong, missing or too many, or two have changed places. */
function isOneSlipFrom(meant: string, typed: string): boolean {
  const same = [...meant, ''].findIndex((letter, index) => letter !== typed[index]);
  const [a, b] = [meant.slice(same), typed.slice(same)];
  const isSwapped = a[0] === b[1] && a[1] === b[0] && a.slice(2) === b.slice(2);
  return a.slice(1) === b.slice(1) || a.slice(1) === b || a === b.slice(1) || isSwapped;
}
