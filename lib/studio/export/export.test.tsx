/*
 * Runs the export sheet and the export hook together, while capture, encoder, gallery and share
 * sheet are mocks that show what would have reached the device. Studio joins the two and copies
 * the hook's result to `run`, through which a test can start or cancel an export without a button.
 * exportAs stores a choice and presses its way to a running export. From there the clock is a fake
 * one, so the export goes on only as far as `pass` moves it, and the tests then look at the
 * toasts, the mocks' calls and the takeover.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import type { HostInstance } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { captureView } from '@/platform/capture/capture-view';
import { startVideo, videoSupported } from '@/platform/capture/video-encoder';
import { Pressable } from '@/platform/screen/pressable';
import { saveToGallery } from '@/platform/share/gallery';
import { shareFile } from '@/platform/share/share-file';
import { ToastProvider } from '@/ui/frame/toast-context';
import { ThemeProvider } from '@/ui/theme/theme-context';

import { FORMAT_RATIO, type ShareFormat } from '../look/formats';
import { ExportSheet } from './export-sheet';
import { type ExportRun, useExport } from './use-export';
import { type ExportWishes, useExportSheet } from './use-export-sheet';

// Jest lifts these calls above the imports, so the modules under test get the mocks as well.
jest.mock('@/platform/capture/capture-view', () => ({ captureView: jest.fn() }));
jest.mock('@/platform/capture/video-encoder', () => ({ startVideo: jest.fn(), videoSupported: jest.fn() }));
jest.mock('@/platform/share/gallery', () => ({ saveToGallery: jest.fn() }));
jest.mock('@/platform/share/share-file', () => ({ shareFile: jest.fn() }));
// Three frames make a video.
jest.mock('../motion/timing', () => ({ ...jest.requireActual('../motion/timing'), VIDEO_FPS: 1 / 6 }));

const CARD = {} as HostInstance;
const TEXTS = { shareTitle: 'Half a year', errorText: 'No image' };
/**
 * Given by hand, as no native side measures the screen's edges in a test.
 */
const INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * Renewed after each render of Studio, because its effect has no dependency list. Read it afresh
 * after every step; a copy would keep an old takeover.
 */
let run: ExportRun;

/**
 * Without editing the hook gets no card, which is how a test ends the editing during an export.
 */
function Studio({ editing = true, format = 'story', ...wishes }: StudioProps) {
  const own = useExport(editing ? CARD : null, FORMAT_RATIO[format], TEXTS);
  const sheet = useExportSheet(own, editing, wishes);
  useEffect(() => {
    run = own;
  });
  return (
    <>
      <Pressable role="button" aria-label="Open" onPress={sheet.open} />
      <ExportSheet {...sheet.props} format={format} onFormat={() => undefined} />
    </>
  );
}

type StudioProps = ExportWishes & { editing?: boolean; format?: ShareFormat };

/**
 * With null the Studio is unmounted but the ToastProvider stays, so a toast that came too late
 * would still be found.
 */
const app = (props: StudioProps | null = {}) => (
  <SafeAreaInsetsContext value={INSETS}>
    <ThemeProvider>
      <ToastProvider>{props && <Studio {...props} />}</ToastProvider>
    </ThemeProvider>
  </SafeAreaInsetsContext>
);

const press = (name: string, role: 'button' | 'tab' = 'button') =>
  fireEvent.press(screen.getByRole(role, { name }));

/** In steps, between which the screen is drawn. */
async function pass(milliseconds: number) {
  // What one timer sets is rendered before the next step's timers run. A rest counts as a full
  // step: 350 takes seven, and 120 would take three and move the clock by 150.
  for (let left = milliseconds; left > 0; left -= 50) await act(() => jest.advanceTimersByTimeAsync(50));
}

/**
 * The quality is 'super', which is 2160 pixels wide for an image and 1440 for a video, more than
 * the mocked encoder accepts.
 */
async function exportAs(kind: string, button: string) {
  await writePreference('share.export', { kind, quality: 'super' });
  await render(app());
  await press('Open');
  await press(button);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  // mockReset drops the earlier calls along with a failure that another test has set. The
  // encoder's mocks just get their answers again, since no test counts their calls.
  jest.mocked(captureView).mockReset().mockResolvedValue('file:///card.jpg');
  jest.mocked(saveToGallery).mockReset().mockResolvedValue(true);
  jest.mocked(shareFile).mockReset().mockResolvedValue();
  jest.mocked(videoSupported).mockResolvedValue(true);
  // A 'super' video asks for 1440 and is refused, so it is made at 1080, and its toast names High.
  jest.mocked(startVideo).mockImplementation(async (width) => {
    if (width > 1080) throw new Error('Too large');
    return {
      add: async () => undefined,
      finish: async () => 'file:///card.mp4',
      cancel: async () => undefined,
    };
  });
});

test('the sheet remembers each choice, and offers a video only where one can be made', async () => {
  // Neither value is a known one, so the sheet opens on the default, an image in high quality.
  await writePreference('share.export', { kind: 'gif', quality: 'constructor' });
  await render(app({ format: 'wide' }));
  await press('Open');
  screen.getByText(/^1440 × 810 px.*about 0\.5 MB/);
  await press('Video', 'tab');
  screen.getByText(/^Some chat apps/);
  await press('Normal', 'tab');
  expect(screen.queryByText(/^Some chat apps/)).toBeNull();

  // exportWanted brings the sheet up without a press on Open. The height is 1080 × 0.5625 = 607.5,
  // rounded to 608, and the stored kind is still 'video' afterwards.
  jest.mocked(videoSupported).mockResolvedValue(false);
  await render(app({ format: 'wide', exportWanted: true }));
  await pass(350);
  screen.getByText(/^1080 × 608 px.*about 0\.3 MB/);
  expect(screen.queryByRole('tab', { name: 'Video' })).toBeNull();
  expect(await readPreference('share.export', null)).toEqual({ kind: 'video', quality: 'normal' });
});

// The trouble is a function because the table is built before beforeEach runs, which would reset a
// mock that was set up here.
test.each([
  ['image', 'Save', undefined, /^Saved to your gallery$/],
  ['video', 'Save', undefined, /^Saved to your gallery \(in High/],
  ['video', 'Share', undefined, /^Made in High/],
  ['image', 'Save', () => jest.mocked(saveToGallery).mockResolvedValue(false), /^No permission/],
  ['image', 'Save', () => jest.mocked(captureView).mockRejectedValue(new Error()), /^No image$/],
  ['image', 'Share', () => jest.mocked(shareFile).mockRejectedValue(new Error()), /^No image$/],
  ['video', 'Save', () => jest.mocked(saveToGallery).mockRejectedValue(new Error()), /make the video$/],
])('%#: %s, %s tells how it went and gives the card back', async (kind, button, trouble, toast) => {
  trouble?.();
  await exportAs(kind, button);
  await pass(1500);
  screen.getByText(toast);
  expect(run).toMatchObject({ takeover: null, progress: null });
});

test('one export runs at a time, and its toast shares the same file', async () => {
  await exportAs('image', 'Save');
  // A save is already under way, so this start must change nothing: the one capture below has the
  // width of 'super', 2160, and not the 1080 of 'normal'.
  await act(() => void run.start({ kind: 'image', quality: 'normal' }, 'share', 0));
  await pass(200);
  expect(captureView).not.toHaveBeenCalled();
  await pass(800);
  expect(jest.mocked(captureView).mock.calls).toMatchObject([[CARD, { width: 2160, height: 3840 }]]);

  await press('Share');
  expect(jest.mocked(shareFile).mock.calls).toMatchObject([
    [{ uri: 'file:///card.jpg', name: 'zelto-baby.jpg', title: 'Half a year' }],
  ]);
});

// Milliseconds after which the takeover is set but nothing has been saved yet. A change to the
// settling times in the export can move this window.
describe.each([
  ['image', 300],
  ['video', 500],
])('an %s under way', (kind, underWay) => {
  test.each([
    ['Cancel', () => act(() => run.cancel())],
    ['the end of editing', () => screen.rerender(app({ editing: false }))],
    ['leaving the screen', () => screen.rerender(app(null))],
  ])('is dropped without a word by %s', async (_, stop) => {
    await exportAs(kind, 'Save');
    await pass(underWay);
    expect(run.takeover).not.toBeNull();
    await stop();
    await pass(1500);
    expect(saveToGallery).not.toHaveBeenCalled();
    expect(screen.queryByText(/image|video|gallery/)).toBeNull();
  });
});

test('a card that is to be shared at once goes out as a high image, whatever was chosen last', async () => {
  await writePreference('share.export', { kind: 'video', quality: 'super' });
  await render(app({ shareAtOnce: true }));
  await pass(3000);
  // The whole list of calls is compared, so a second capture would fail too. 1440 is the width of
  // a high image; 'super' would give 2160.
  expect(jest.mocked(captureView).mock.calls).toMatchObject([[CARD, { width: 1440 }]]);
  expect(shareFile).toHaveBeenCalledTimes(1);
});
