/** Times all that the food screens know of a baby of three years, beside fetching and parsing its solid meals. */
import { listBabies } from '@/data/records/babies';
import { listSolidsEntries } from '@/data/records/entries';
import { listFamilyFoods } from '@/data/records/family-foods';
import { addDays } from '@/data/time/dates';
import { foodDataOf } from '@/food/food-data';
import { buildFoodItems } from '@/food/food-items';

import { BIRTH, fullDiary, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

const ROUNDS = 100;
const GOAL = 2;
const DATA_COLUMN = 5;

const SELECT_MEALS = `SELECT id, baby_id, kind, started_at, ended_at, data, note, created_by, updated_by, updated_at
  FROM entries WHERE baby_id = ? AND kind = 'feed' AND deleted_at IS NULL
  AND CASE WHEN json_valid(data) THEN json_extract(data, '$.method') END = 'solids'
  ORDER BY started_at`;

const { sqlite, db, babyId } = await fullDiary('three-years.db', THREE_YEARS);
const baby = (await listBabies(db))[0]!;
const now = addDays(BIRTH, THREE_YEARS);

async function readFoodData() {
  const items = buildFoodItems(await listFamilyFoods(db, null));
  return foodDataOf({ ready: true, baby, items, meals: await listSolidsEntries(db, babyId), now });
}

/** As lists, which is Node's quickest way and the one that the app's connection takes. */
function readBare(): unknown[] {
  const statement = sqlite.prepare(SELECT_MEALS);
  statement.setReturnArrays(true);
  return statement.all(babyId).map((values) => JSON.parse(String(values[DATA_COLUMN])));
}

const { length } = await listSolidsEntries(db, babyId);
if (readBare().length !== length) throw new Error('The bare SQL fetches other rows');

printHeads('bare SQL');
await compare(`the food data of ${length} meals`, ROUNDS, readFoodData, readBare, GOAL);
