/*
 * Checks how tagged texts are cut into plain and linked stretches, and that a press on a rendered
 * citation opens the page of its source.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { openPage } from '@/platform/links/open-page';

import { ThemeProvider } from '../theme/theme-context';
import { SourceNote } from './source-note';
import { SOURCES } from './sources';
import { splitCitations } from './split-citations';

// Replaced by a mock, so that the press opens nothing and the address can be checked.
jest.mock('@/platform/links/open-page');

// An unknown key loses its tags but keeps its words, a closing tag with another key is mere text,
// and a citation can't span two lines.
test.each([
  [
    'From <aepFeeding>AEP</aepFeeding> and <whoFeeding>WHO</whoFeeding>.',
    ['From ', ['AEP', 'aepFeeding'], ' and ', ['WHO', 'whoFeeding'], '.'],
  ],
  ['<gone>Words</gone> stay', ['Words', ' stay']],
  ['<sego>one</nhsMovements> two</sego>', [['one</nhsMovements> two', 'sego']]],
  ['not <sego>over\nlines</sego>', ['not <sego>over\nlines</sego>']],
  ['', []],
])('%j', (text, expected) => {
  const segments = splitCitations(text).map(({ text: words, source }) => (source ? [words, source] : words));
  expect(segments).toEqual(expected);
});

test('a press on a citation opens its page', async () => {
  await render(
    <ThemeProvider>
      <SourceNote text="From <whoGrowth>WHO</whoGrowth>." />
    </ThemeProvider>,
  );
  // The visible words are only "WHO"; the name matched here is the spoken one, built from the
  // translations.
  await fireEvent.press(screen.getByRole('link', { name: /^Open .*growth/i }));
  expect(openPage).toHaveBeenCalledWith(SOURCES.whoGrowth);
});
