import { listBabies, updateBabyMedical } from '@/data/records/babies';
import type { MedicalRecord } from '@/data/records/baby';
import { joinLabels, joinMeds, splitLabels, splitMeds } from '@/data/records/card-lists';
import { sameValue } from '@/data/values/same-value';
import { parseMedPlans, stringifyMedPlans } from '@/health/medicines/medicine-plans';
import type { Database } from '@/platform/database/database-types';

/** A card as the user found it, and as they want it. */
export interface CardEdit {
  from: MedicalRecord;
  to: MedicalRecord;
}

/**
 * Writes what the user changed, and gives the edit that undoes it. What came in meanwhile from another phone stays,
 * also an allergy or a medicine beside the one that was added here.
 */
export async function saveCard(db: Database, babyId: string, edit: CardEdit): Promise<CardEdit> {
  const baby = (await listBabies(db)).find(({ id }) => id === babyId);
  if (!baby) throw new Error('The profile of the medical card is gone');
  const card = withEdit(baby.medical, edit);
  await updateBabyMedical(db, babyId, card);
  return { from: card, to: baby.medical };
}

function withEdit(stored: MedicalRecord, { from, to }: CardEdit): MedicalRecord {
  /** Takes the three cards apart alike, and gives the stored pieces with the changed ones in their place. */
  function merge<Piece>(piecesOf: (card: MedicalRecord) => Iterable<readonly [name: string, Piece]>) {
    const [merged, before, after] = [
      new Map(piecesOf(stored)),
      new Map(piecesOf(from)),
      new Map(piecesOf(to)),
    ];
    for (const name of before.keys()) if (!after.has(name)) merged.delete(name);
    for (const [name, piece] of after) if (!sameValue(piece, before.get(name))) merged.set(name, piece);
    return merged;
  }
  const labels = (field: 'allergies' | 'conditions') =>
    joinLabels([...merge((card) => splitLabels(card[field]).map((label) => [label, label])).values()]);
  const medicines = [
    ...merge((card) => splitMeds(card.medications).map((line) => [line.name, line])).values(),
  ];

  // Taken apart and joined again, a list may say less than it did: one that was left alone stays as it is.
  const changed = (...fields: (keyof MedicalRecord)[]) => fields.some((field) => from[field] !== to[field]);
  const lists = {
    ...(changed('allergies') && { allergies: labels('allergies') }),
    ...(changed('conditions') && { conditions: labels('conditions') }),
    ...(changed('medications', 'medicationPlans') && {
      medications: joinMeds(medicines),
      medicationPlans: stringifyMedPlans(merge(parseMedPlans), medicines),
    }),
  };
  return Object.fromEntries(filledFields({ ...Object.fromEntries(merge(filledFields)), ...lists }));
}

/** Trimmed. Those that another version of the app added are among them. */
function filledFields(card: MedicalRecord): [name: string, text: string][] {
  return Object.entries(card)
    .map(([name, text = '']): [string, string] => [name, text.trim()])
    .filter(([, text]) => text !== '');
}
