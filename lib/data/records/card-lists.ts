// The lists of a medical card, which stores them as text.

/** The allergies or the conditions of a card. */
export function splitLabels(text = ''): string[] {
  const labels = text.split(/[,\n]/).map((label) => label.trim());
  return labels.filter(Boolean);
}

export function joinLabels(labels: readonly string[]): string {
  return labels.join(', ');
}

/** Between a medicine and its dose in the medical card. */
const MED_SEP = ' — ';

export interface CardMedicine {
  name: string;
  /** Empty when none was noted. */
  dose: string;
}

/** The medicines of a medical card, which holds one a line. */
export function splitMeds(medications: string = ''): CardMedicine[] {
  const lines = medications.split('\n').map((line) => line.trim());
  return lines.filter(Boolean).map((line) => {
    const [name = '', ...dose] = line.split(MED_SEP);
    return { name: name.trim(), dose: dose.join(MED_SEP).trim() };
  });
}

export function joinMeds(medicines: readonly CardMedicine[]): string {
  return medicines.map(({ name, dose }) => (dose ? name + MED_SEP + dose : name)).join('\n');
}
