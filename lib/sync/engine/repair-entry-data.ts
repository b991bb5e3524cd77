import type { BabyActivityKind, EntryDataByKind } from '@/data/entry/entry';
import { isRecord } from '@/data/records/stored-values';

type Fields = Record<string, unknown>;
/** Gives the value, or what is sound of it; undefined when nothing is. */
type Repair = (value: unknown) => unknown;
/** Those of every variant. */
type FieldOf<Data> = Data extends unknown ? keyof Data : never;

const text: Repair = (value) => (typeof value === 'string' ? value : undefined);
const flag: Repair = (value) => (typeof value === 'boolean' ? value : undefined);
/** With larger ones a sum is no number any more. */
const amount: Repair = (value) =>
  typeof value === 'number' && Math.abs(value) <= Number.MAX_SAFE_INTEGER ? value : undefined;
const time: Repair = (value) => (typeof value === 'string' && !isNaN(Date.parse(value)) ? value : undefined);

const listOf =
  (item: Repair): Repair =>
  (value) =>
    Array.isArray(value) ? value.filter((each) => item(each) !== undefined) : undefined;

const mapOf =
  (item: Repair): Repair =>
  (value) =>
    isRecord(value)
      ? Object.fromEntries(Object.entries(value).filter(([, each]) => item(each) !== undefined))
      : undefined;

const recordOf =
  (repairs: Record<string, Repair>, needed: readonly string[]): Repair =>
  (value) => {
    const record = soundFields(value, repairs);
    return needed.every((name) => name in record) ? record : undefined;
  };

const texts = listOf(text);

const REPAIRS: { [Kind in BabyActivityKind]: Record<FieldOf<EntryDataByKind[Kind]>, Repair> } = {
  sleep: { wakings: listOf(time), fellAsleep: text, place: text, wokeUp: text },
  feed: {
    method: text,
    leftSeconds: amount,
    rightSeconds: amount,
    firstSide: text,
    lastSide: text,
    running: recordOf({ side: text, since: time }, ['side', 'since']),
    breastMilkMl: amount,
    formulaMl: amount,
    formulaBrand: text,
    meal: text,
    foods: texts,
    customFoodIds: texts,
    customFoods: texts,
    liked: mapOf(amount),
    reaction: flag,
    reactionDetail: recordOf({ symptoms: texts, severity: text, foods: texts }, [
      'symptoms',
      'severity',
      'foods',
    ]),
  },
  diaper: {
    wet: flag,
    dirty: flag,
    rash: flag,
    irritation: texts,
    wetAmount: text,
    dirtyAmount: text,
    texture: text,
    color: text,
    blowout: flag,
    potty: flag,
    accident: flag,
  },
  pump: {
    mode: text,
    leftMl: amount,
    rightMl: amount,
    totalMl: amount,
    stash: recordOf({ place: text, usedAt: text }, ['place']),
  },
  routine: { routine: text, customName: text, minutes: amount },
  firsts: { title: text, key: text, milestone: text, month: amount, cover: text, tooth: text },
  growth: { weightG: amount, lengthMm: amount, headMm: amount },
  health: {
    type: text,
    vaccines: texts,
    customVaccines: texts,
    reactions: texts,
    visit: text,
    temperatureC: amount,
    medicines: texts,
    customMedicines: texts,
    doses: mapOf(text),
    checkup: amount,
    dental: amount,
    specialty: text,
    specialtyName: text,
    place: text,
    nextVisit: time,
    appointment: flag,
    symptoms: texts,
    only: text,
  },
};

/**
 * An entry's record as the screens can rely on it, whatever another phone has sent: a field of the wrong type is left
 * out, and one that must be there is empty. Done as it arrives, so that no read pays for it. Fields and kinds that this
 * version doesn't know stay as they are, and so does a pregnancy's log, which is checked when it is read.
 */
export function repairEntryData(kind: unknown, data: unknown): unknown {
  if (!isKnown(kind)) return data ?? {};
  const sound = soundFields(data, REPAIRS[kind]);
  return { ...emptyRecord(kind, sound), ...sound };
}

function isKnown(kind: unknown): kind is BabyActivityKind {
  return typeof kind === 'string' && Object.hasOwn(REPAIRS, kind);
}

function soundFields(data: unknown, repairs: Record<string, Repair>): Fields {
  const sound: Fields = {};
  for (const [name, sent] of Object.entries(isRecord(data) ? data : {})) {
    const value = Object.hasOwn(repairs, name) ? repairs[name]?.(sent) : sent;
    // Assigned, that name would lend the record fields that nothing has checked.
    if (value !== undefined && name !== '__proto__') sound[name] = value;
  }
  return sound;
}

function emptyRecord(kind: BabyActivityKind, { method, type }: Fields): EntryDataByKind[BabyActivityKind] {
  switch (kind) {
    case 'feed': {
      const breast = { leftSeconds: 0, rightSeconds: 0 };
      const bottle = { breastMilkMl: 0, formulaMl: 0 };
      if (method === 'solids') return { method, meal: 'snack', foods: [], customFoods: [] };
      if (method === 'combined') return { method, ...breast, ...bottle };
      return method === 'bottle' ? { method, ...bottle } : { method: 'breast', ...breast };
    }
    case 'health':
      return type === 'vaccine'
        ? { type, vaccines: [], customVaccines: [] }
        : { type: 'doctor', medicines: [], customMedicines: [] };
    case 'diaper':
      return { wet: false, dirty: false };
    case 'pump':
      return { mode: 'total', leftMl: 0, rightMl: 0, totalMl: 0 };
    case 'routine':
      return { routine: 'custom' };
    case 'firsts':
      return { title: '' };
    case 'sleep':
    case 'growth':
      return {};
  }
}
