/** What devices have changed, field by field, to tell afterwards whether an edit was lost or an end undone. */

export type Row = Record<string, unknown> & { id: string };
type Fields = ReadonlyMap<string, string>;

const GONE = 'gone';

/** What a field became, and which of that was replaced. */
interface Edits {
  to: Set<string>;
  replaced: Set<string>;
}

/** The columns as they are compared: each field of a record by itself, and each code of a list. */
export function fieldsOf(row: Row | undefined, columns: readonly string[]): Fields {
  const fields = new Map<string, string>();
  const read = (name: string, value: unknown): void => {
    if (value === null || value === undefined || value === '') return;
    if (typeof value === 'string' && /^[{[]/.test(value)) read(name, JSON.parse(value));
    else if (name === 'medical.allergies' && typeof value === 'string') read(name, value.split(', '));
    else if (Array.isArray(value)) for (const code of value) fields.set(`${name}: ${code}`, 'there');
    else if (typeof value === 'object')
      for (const [key, field] of Object.entries(value)) read(`${name}.${key}`, field);
    else if (name.endsWith('_at')) fields.set(name, new Date(String(value)).toISOString());
    else fields.set(name, String(typeof value === 'boolean' ? Number(value) : value));
  };
  for (const column of columns) read(column, row?.[column]);
  return fields;
}

/**
 * For fields that get a new value with each change, and codes that are added only once. What somebody has replaced who
 * had seen it must not come back, so a field holds in the end one of the values that nobody has replaced.
 */
export class Ledger {
  private readonly edits = new Map<string, Map<string, Edits>>();
  private readonly unanswered = new Set<string>();

  note(id: string, before: Fields, after: Fields): void {
    for (const [name, from, to] of changes(before, after)) {
      const edit = this.editsOf(id, name);
      edit.to.add(to);
      for (const line of from?.split('\n') ?? []) edit.replaced.add(line);
    }
  }

  private editsOf(id: string, name: string): Edits {
    const ofRow = this.edits.get(id) ?? new Map<string, Edits>();
    const edit = ofRow.get(name) ?? { to: new Set(), replaced: new Set() };
    this.edits.set(id, ofRow.set(name, edit));
    return edit;
  }

  /**
   * The device can't tell any more whether others had seen its change of these rows when they took exactly that back: so
   * it may stand again.
   */
  loseAnswer(request: string): void {
    for (const [id] of request.matchAll(/[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}/g))
      this.unanswered.add(id);
  }

  rows(): string[] {
    return [...this.edits.keys()];
  }

  /** The fields of a row that hold something else than they should. */
  faultsOf(id: string, now: Fields): string[] {
    const edits = this.edits.get(id) ?? new Map<string, Edits>();
    const isUnclear = this.unanswered.has(id);
    const faults: string[] = [];
    for (const [name, { to, replaced }] of edits) {
      const value = now.get(name) ?? GONE;
      const allowed = [...to].filter((each) => (isUnclear && to.has(GONE)) || !replaced.has(each));
      // A day's note that was emptied comes back with what somebody else has written there.
      if (edits.has('text') && (isUnclear || name === 'deleted_at')) allowed.push(GONE);
      // A day's note may hold lines of several.
      if (!value.split('\n').every((line) => allowed.includes(line)))
        faults.push(`${name} is ${value}, not ${allowed.join(' or ')}`);
    }
    return faults;
  }
}

function changes(before: Fields, after: Fields): [name: string, from: string | undefined, to: string][] {
  const names = [...new Set([...before.keys(), ...after.keys()])];
  const all = names.map((name): [string, string | undefined, string] => [
    name,
    before.get(name),
    after.get(name) ?? GONE,
  ]);
  return all.filter(([, from, to]) => from !== to);
}
