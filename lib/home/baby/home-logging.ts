/*
 * Gives the home its three quick actions: a wet diaper, the start or end of a sleep, and a waking.
 * Each one writes to the diary and then shows a toast whose action undoes that write in a write of
 * its own. The functions returned at the end wrap the inner ones against repeated presses.
 */
import { useData } from '@/data/diary/data-context';
import { wasForgotten } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { deleteEntry } from '@/data/records/entries';
import { askForEnd } from '@/editor/ask-for-end';
import { addNightWaking, logDiaper, toggleSleep } from '@/editor/timers';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { useSavePress } from '@/ui/frame/use-save-press';

/** What the home writes by itself, without a form; every toast has the way back. */
export function useHomeLogging({ id: babyId }: Baby) {
  const { write } = useData();
  const { t } = useTranslation();
  const { showToast } = useToast();
  const run = useOneAtATime();
  const press = useSavePress();

  async function logWetDiaper() {
    // The id is kept for the toast, so Undo deletes this very diaper, even if others were logged
    // since.
    const id = await write((db) => logDiaper(db, babyId, { wet: true, dirty: false }));
    showToast(t('home.diaperWetSaved'), () => write((db) => deleteEntry(db, id)));
  }

  /** Starts a sleep, or ends the one that was on the screen. */
  async function confirmSleep(at: Date, running: Entry<'sleep'> | null) {
    // Asked before anything is written, so a forgotten sleep stays as it is until its form is
    // saved.
    if (running && wasForgotten(running, at)) return askForEnd(running.id, at);
    const toggled = await write((db) => toggleSleep(db, babyId, running, at));
    // Empty when the sleep on the screen was ended elsewhere meanwhile; a toast would then offer
    // to undo nothing.
    if (!toggled) return;
    const saved = t('quickLog.saved', { activity: t('activity.sleep') });
    showToast(toggled.started ? t('home.sleepStarted') : saved, () => write(toggled.undo));
  }

  async function logWaking(sleep: Entry<'sleep'>) {
    const noted = await write((db) => addNightWaking(db, sleep));
    if (noted) showToast(t('sleep.wakingSaved', { count: noted.count }), () => write(noted.undo));
  }

  // The inner functions aren't handed out, so callers can't get around the guards.
  return {
    logWetDiaper: () => press(logWetDiaper),
    confirmSleep: (at: Date, running: Entry<'sleep'> | null) => run(() => confirmSleep(at, running)),
    logWaking: (sleep: Entry<'sleep'>) => press(() => logWaking(sleep)),
  };
}
