/*
 * Checks whose label an entry gets, by passing the result of `entryAuthor` on to `authorLabel` as
 * one step. The table covers the choice between the last editor and the writer, and the choice
 * between relationship and name. A family of one is tested apart.
 */
import type { Entry } from '@/data/entry/entry';
import { t } from '@/i18n/i18n';
import type { FamilyMember } from '@/sync/sync-context';

import { authorLabel, entryAuthor } from './entry-author';

const member = (userId: string, name: string, relationship: string | null): FamilyMember => ({
  id: userId,
  userId,
  name,
  relationship,
  role: 'caregiver',
  canWrite: true,
});
/**
 * The second name has stray spaces, so its label holds only if the name is trimmed and split; the
 * last has neither name nor relationship.
 */
const MEMBERS = [
  member('ana', 'Ana', 'grandma'),
  member('pau', ' Pau  Vidal', null),
  member('eva', 'Eva', 'Tía de Reus'),
  member('nobody', '', null),
];

function labelOf(createdBy: string | null, updatedBy: string | null, members = MEMBERS) {
  const entry = { createdBy, updatedBy } as Entry;
  const memberOf = (id: string | null) => members.find(({ userId }) => userId === id) ?? null;
  const author = entryAuthor(entry, { members, memberOf });
  return author && authorLabel(author, t);
}

// The id 'gone' belongs to no member, so the lookup gives null and the writer is taken instead.
test.each([
  { case: 'who changed it last', createdBy: 'pau', updatedBy: 'ana', label: 'Grandma' },
  { case: 'the first name without a relationship', createdBy: 'pau', updatedBy: null, label: 'Pau' },
  { case: 'a relationship in their own words', createdBy: 'eva', updatedBy: null, label: 'Tía de Reus' },
  { case: 'who wrote it when the other has left', createdBy: 'pau', updatedBy: 'gone', label: 'Pau' },
  { case: 'nobody without a name', createdBy: 'nobody', updatedBy: null, label: null },
])('$case', ({ createdBy, updatedBy, label }) => {
  expect(labelOf(createdBy, updatedBy)).toBe(label);
});

test('one person alone needs no label', () => {
  expect(labelOf('ana', null, MEMBERS.slice(0, 1))).toBeNull();
});
