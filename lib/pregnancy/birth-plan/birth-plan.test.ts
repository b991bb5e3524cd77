/*
 * Checks how a press changes the choices, where long notes are cut and what reaches the finished
 * document. The document test uses the real English texts, so rewording those can fail it too.
 */
import { translatorFor } from '@/i18n/i18n';

import { cutNotes, toggleChoice } from './birth-plan';
import { buildBirthPlan } from './build-birth-plan';

// Each case starts with `a` chosen for `q`. The entry `other` must come through untouched.
test.each([
  ['replaces a single answer', false, 'b', { q: ['b'] }],
  ['adds to several', true, 'b', { q: ['a', 'b'] }],
  ['takes the question away with its last answer', false, 'a', {}],
])('a choice %s', (_name, multi, option, expected) => {
  expect(toggleChoice({ q: ['a'], other: ['x'] }, 'q', option, multi)).toEqual({ ...expected, other: ['x'] });
});

// `before` counts the letters ahead of the sign, and `kept` is the expected length in UTF-16
// units. The plain baby takes 2 units: after 398 letters it fits exactly, after 399 it is left out
// whole.
test.each([
  ['plain text', 400, 'b', 400],
  ['an emoji that just fits', 398, '👶', 400],
  ['an emoji', 399, '👶', 399],
  ['a skin tone', 398, '👶🏽', 398],
  ['a family', 395, '👩‍👩‍👧', 395],
  ['a flag', 398, '🇪🇸', 398],
])('the notes are cut between signs: %s', (_name, before, sign, kept) => {
  const text = `${'a'.repeat(before)}${sign} and more`;
  expect(cutNotes(text)).toBe(text.slice(0, kept));
});

test('the document has only what was answered, in the order of the table', () => {
  const build = (choices: Record<string, string[]>, notes: string) =>
    buildBirthPlan(
      'Ona',
      { dueDate: '2027-03-07', birthPlan: { choices, notes } },
      translatorFor('en'),
      'en',
    );

  // `gas` is stored before `shower` but comes out after it, as in the table. The unknown option is
  // dropped, and `mirror`, left with no valid answer, takes its whole section away.
  expect(
    build({ methods: ['gas', 'unknown', 'shower'], mirror: ['unknown'] }, ' No students '),
  ).toMatchObject({
    title: 'Ona – birth plan',
    subtitle: 'Due date: March\u00a07, 2027',
    sections: [
      { title: 'Pain relief', rows: [{ value: 'Shower or warm water, Gas and air' }] },
      { rows: [{ label: '', value: 'No students' }] },
    ],
  });
  expect(build({}, '  ').sections).toEqual([]);
});
