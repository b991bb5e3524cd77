import { sameValue } from './same-value';

/**
 * What is stored, with what was changed in a form. A form rounds, fills in, and knows nothing of what a newer version has
 * added: so what it says is compared, field by field, with what it would have said `untouched`.
 */
export function withChanges<Stored extends object>(stored: Stored, untouched: object, form: object): Stored {
  const before = new Map(Object.entries(untouched));
  const after = new Map(Object.entries(form));
  const changed = [...new Set([...before.keys(), ...after.keys()])].filter(
    (name) => !sameValue(before.get(name), after.get(name)),
  );
  return { ...stored, ...Object.fromEntries(changed.map((name) => [name, after.get(name)])) };
}
