/*
 * Feeds stored pregnancy texts to the parser: without a valid due date the result is null, while
 * any other damaged field costs only itself.
 */
import { parsePregnancy } from './parse-pregnancy';

const dueDate = '2025-10-08';
const read = (record: object) => parsePregnancy(JSON.stringify(record));

// A day must survive being parsed and written out again, which 30 February can't. The last text
// needs the check for four leading digits, in case an invalid date prints as just that.
test.each([20251008, '', 'soon', '2025-02-30', '2025-10', '2025-10-08T12:00:00Z', 'NaN-NaN-NaN'])(
  'with %j for a due date there is no pregnancy',
  (day) => expect(read({ dueDate: day, babies: 2 })).toBeNull(),
);

test('a field of the wrong shape is left out, and its sound neighbours and unknown fields are kept', () => {
  const record = read({
    dueDate,
    datedBy: 'stars',
    lmp: 7,
    babies: 12,
    sexes: 'girl',
    bornAt: 'yesterday',
    risks: { preterm: true },
    heightCm: '170',
    birthPlan: { choices: null },
    done: { scan1: '2025-04-01', scan2: true },
    lists: { bag: ['hat'], shop: 3 },
    nameVotes: { local: ['Ona'], other: [null] },
    doula: { name: 'Pia' },
  });
  // Strict equality also fails on a key left behind as undefined, so bad fields must really be
  // deleted.
  expect(record).toStrictEqual({
    dueDate,
    done: { scan1: '2025-04-01' },
    lists: { bag: ['hat'] },
    nameVotes: { local: ['Ona'] },
    doula: { name: 'Pia' },
  });
});
