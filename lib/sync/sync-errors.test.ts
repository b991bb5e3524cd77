/*
 * Checks how failures are told apart: which text key an error gets, and when a server's answer
 * counts as a refusal. The key cases lean on the order of the checks in `syncErrorKey`, where the
 * first match wins.
 */
import { dataOf, isPermissionDenied, syncErrorKey } from './sync-errors';

// Several rows match more than one check. The password row also says "invalid email", and code
// 22023 alone would read as `inviteInvalid`, so moving a check changes their keys.
test.each([
  [new Error('Invalid Login Credentials'), 'invalidCredentials'],
  [{ message: '', code: 'email_not_confirmed' }, 'emailNotConfirmed'],
  [{ status: 429 }, 'tooManyEmails'],
  [new Error('A user with this email has already been registered'), 'alreadyRegistered'],
  [new Error('Invalid email, and a password of at least 8 characters'), 'weakPassword'],
  [new Error('Invalid email on this network'), 'invalidEmail'],
  [{ message: 'correo no válido', code: '22023' }, 'invalidEmail'],
  [{ message: 'ya es de la familia', code: '22023' }, 'alreadyMember'],
  [{ message: 'too many family_members', code: '23514' }, 'familyFull'],
  ['Invitación no válida', 'inviteInvalid'],
  [new TypeError('Failed to fetch'), 'network'],
  [new Error('sync.notConfigured'), 'notConfigured'],
  [new Error('sync.errors.nameRequired'), 'nameRequired'],
  [new Error('sync.noFamily'), 'unknown'],
  [undefined, 'unknown'],
])('%p reads as %s', (error, key) => {
  expect(syncErrorKey(error)).toBe(`sync.errors.${key}`);
});

test.each([
  [403, true],
  [401, false],
])('whether an answer of status %d is a refusal: %s', async (status, refused) => {
  const answer = { data: null, error: { code: '42501', message: 'violates row-level security' }, status };
  // `dataOf` has to throw here and carry the status along: with 401, the code 42501 no longer
  // counts.
  expect(await Promise.resolve(answer).then(dataOf).catch(isPermissionDenied)).toBe(refused);
});
