import { openScreen } from '@/ui/kit/open-screen';

/**
 * Only the user knows when a sleep was over that has run for longer than can be typed: its form is opened as if it had
 * ended then, and says so.
 */
export function askForEnd(sleepId: string, at: Date): void {
  openScreen({ pathname: '/entry/sleep', params: { id: sleepId, ended: at.toISOString() } });
}
