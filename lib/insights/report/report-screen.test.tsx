/*
 * Tests the report and export screens from the press of a button to the file that is shared.
 * Printing, sharing and the file system are replaced by mocks, with a map in memory as the phone's
 * files, so a test can check names and contents. `open` fills a fresh diary with two entries and
 * waits for a text that shows the screen is ready.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { printAsync, printToFileAsync } from 'expo-print';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

import { writePreference } from '@/data/diary/preferences';
import { createEntry } from '@/data/records/entries';
import { setLanguage } from '@/i18n/i18n';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import ExportScreen from '../../../routes/export';
import ReportScreen from '../../../routes/report';

/** The phone's files, by their address. */
const mockFiles = new Map<string, string>();

// Jest lifts these calls above the imports, so the screens get the mocks. A factory may use an
// outer variable only when its name starts with `mock`, as `mockFiles` does.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ authorName: () => null }) }));
jest.mock('expo-print', () => ({ printAsync: jest.fn(), printToFileAsync: jest.fn() }));
jest.mock('expo-sharing', () => ({ isAvailableAsync: jest.fn(), shareAsync: jest.fn() }));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  Directory: class {},
  File: class {
    uri: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
    }
    create() {}
    async write(text: string) {
      mockFiles.set(this.uri, text);
    }
    /**
     * Removes the old address as a real move does, so a leftover file would show up in the map.
     */
    async move(to: { uri: string }) {
      mockFiles.set(to.uri, mockFiles.get(this.uri) ?? '');
      mockFiles.delete(this.uri);
    }
  },
}));

const FAILED = 'Couldn’t create the PDF. Please try again.';

beforeEach(async () => {
  // The tests find buttons and toasts by their English texts.
  await setLanguage('en');
  mockFiles.clear();
  jest.mocked(printAsync).mockReset();
  jest.mocked(shareAsync).mockReset();
  jest.mocked(isAvailableAsync).mockResolvedValue(true);
  // The reset also drops a rejection that an earlier test has set.
  jest
    .mocked(printToFileAsync)
    .mockReset()
    .mockImplementation(async (options) => {
      // Keeps the page's HTML as the content of the PDF, so that the shared file can be checked
      // for it.
      mockFiles.set('rendered', options?.html ?? '');
      return { uri: 'rendered', numberOfPages: 1 };
    });
});

async function open(Screen: typeof ExportScreen | typeof ReportScreen, shows: RegExp) {
  const { db, babyId } = await openDiary();
  // 23:00 on 31 December 2024; months count from 0, so 11 is December.
  const beforeBirth = { babyId, startedAt: new Date(2024, 11, 31, 23), endedAt: new Date(2024, 11, 31, 23) };
  await createEntry(db, { ...beforeBirth, kind: 'diaper', data: { wet: true, dirty: false } });
  await createEntry(db, { ...beforeBirth, kind: 'pregnancy', data: { type: 'contraction' } });
  await openScreen(db, Screen);
  await screen.findByText(shows);
}

test('presses within one frame share one PDF of A4 under its name, and printing goes on meanwhile', async () => {
  let dismiss = () => {};
  // The share sheet stays open until `dismiss` is called, which keeps the export busy while the
  // test prints.
  jest.mocked(shareAsync).mockReturnValue(new Promise((resolve) => (dismiss = resolve)));
  await open(ReportScreen, /Vera’s summary/);
  const buttons = ['Share PDF', 'Share PDF', 'Export CSV'].map((name) =>
    screen.getByRole('button', { name }),
  );
  // One `act` around all three presses, so they come before the screen shows that it is busy.
  await act(async () => {
    for (const button of buttons) await fireEvent.press(button);
  });
  await screen.findByRole('button', { name: 'Preparing…' });
  await press('Print');
  await act(async () => dismiss());
  await screen.findByRole('button', { name: 'Share PDF' });

  const name = expect.stringMatching(/^cache\/Summary-Vera-\d{4}-\d\d-\d\d\.pdf$/);
  const html = expect.stringContaining('<h1>Vera’s summary</h1>');
  // 595 by 842 points is A4. A single call shows that the second press made no PDF.
  expect(jest.mocked(printToFileAsync).mock.calls).toEqual([[{ html, width: 595, height: 842 }]]);
  // Just one file is left: the rendered one was moved to its name, and the press on the CSV button
  // wrote none.
  expect([...mockFiles]).toEqual([[name, html]]);
  expect(jest.mocked(shareAsync).mock.calls).toEqual([
    [name, { mimeType: 'application/pdf', UTI: 'com.adobe.pdf', dialogTitle: 'Vera’s summary' }],
  ]);
  expect(printAsync).toHaveBeenCalledTimes(1);
});

// Each row gives the button, the way it fails and the toast. The PDF's toasts end with the reason
// in brackets, whether an `Error` or a bare string was thrown; the CSV's has none.
test.each<[string, () => unknown, string]>([
  ['Print', () => jest.mocked(printAsync).mockRejectedValue('no printer'), `${FAILED} (no printer)`],
  ['Share PDF', () => jest.mocked(printToFileAsync).mockRejectedValue(new Error('full')), `${FAILED} (full)`],
  ['Share PDF', () => jest.mocked(isAvailableAsync).mockResolvedValue(false), `${FAILED} (sharing)`],
  [
    'Export CSV',
    () => jest.mocked(shareAsync).mockRejectedValue(new Error('busy')),
    FAILED.replace('PDF', 'CSV file'),
  ],
])('a failure of "%s" is told, and frees the button', async (name, fail, toast) => {
  await open(ReportScreen, /Vera’s summary/);
  fail();
  await press(name);
  await screen.findByText(toast);
  // The button has its own label again, so it is no longer busy.
  await screen.findByRole('button', { name });
  expect(screen.queryByText('Preparing…')).toBeNull();
});

test('a stored choice of sections that is no list leaves nothing out', async () => {
  // A string has `includes` too, and 'baby' includes 'baby', so without the check for a list this
  // section would be hidden.
  await writePreference('report.exclude', 'baby');
  await open(ReportScreen, /Date of birth/);
  // The press then shows that a proper list replaces the stored string.
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Baby' }));
  expect(screen.queryByText('Date of birth')).toBeNull();
});

test('the export holds what it has counted: all of the baby, however early, and nothing of the pregnancy', async () => {
  // The diary holds two entries, of which the pregnancy's isn't counted.
  await open(ExportScreen, /^1 entry will be exported/);
  await press('Export CSV');
  await waitFor(() => expect(shareAsync).toHaveBeenCalled());
  await screen.findByRole('button', { name: 'Export CSV' });
  // The header line is cut off; the empty string at the end comes from the last line break.
  expect([...mockFiles.values()].join().split('\n').slice(1)).toEqual([
    '2024-12-31,23:00,,,Diaper,Wet,,,,,',
    '',
  ]);
});
