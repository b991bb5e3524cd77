import { useEffect, useRef, useState } from 'react';
import type { HostInstance } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { painted } from '@/platform/capture/painted';
import { useToast } from '@/ui/frame/toast-context';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';

import type { Takeover } from '../frame/card-context';
import { deliver } from './deliver';
import { EXPORT_WIDTH, type ExportChoice, type ExportKind, type ExportMode } from './export-settings';
import { type MadeFile, makeFile, pause } from './make-file';

export interface ExportTexts {
  /** Of the share sheet. */
  shareTitle: string;
  /** The toast for an image that failed. */
  errorText: string;
}

export interface ExportRun {
  /** From the press until the file is made. */
  takeover: Takeover | null;
  /** Of a video, from 0 to 1. */
  progress: number | null;
  /** Does nothing while another export runs. Nothing is captured before the `delay` is over. */
  start(choice: ExportChoice, mode: ExportMode, delay: number): Promise<void>;
  /** Nothing is delivered, and nothing said. Leaving the screen, or taking the card away, does the same. */
  cancel(): void;
}

/** Turns the card into a file, hands that over and tells how it went. */
export function useExport(card: HostInstance | null, ratio: number, texts: ExportTexts): ExportRun {
  const { t } = useTranslation();
  const { tryTo } = useToast();
  const handOver = useHandOver(texts.shareTitle);
  const { takeover, draw, release } = useTakeover();
  const [progress, setProgress] = useState<number | null>(null);
  const running = useRef<AbortController | null>(null);

  const focused = useScreenFocused();
  useEffect(() => {
    if (focused && card) return () => running.current?.abort();
  }, [focused, card]);

  async function make(choice: ExportChoice, delay: number, signal: AbortSignal): Promise<MadeFile> {
    if (!card) throw new Error('There is no card to export');
    await Promise.all([draw({ width: EXPORT_WIDTH[choice.kind][choice.quality], time: null }), pause(delay)]);
    if (signal.aborted) throw new Error('cancelled');
    if (choice.kind === 'video') setProgress(0);
    const cancelled = () => signal.aborted;
    return makeFile(choice, { card, ratio, draw, onProgress: setProgress, cancelled });
  }

  function handBack() {
    release();
    setProgress(null);
  }

  async function start(choice: ExportChoice, mode: ExportMode, delay: number) {
    if (running.current) return;
    running.current = new AbortController();
    const { signal } = running.current;
    const makeAndHandOver = async () => {
      const file = await make(choice, delay, signal).finally(handBack);
      if (!signal.aborted) await handOver(file, choice.kind, mode);
    };
    await tryTo(makeAndHandOver, (error) => {
      if (signal.aborted) return null;
      console.warn('[export]', error);
      return choice.kind === 'video' ? t('share.video.error') : texts.errorText;
    });
    running.current = null;
  }

  return { takeover, progress, start, cancel: () => running.current?.abort() };
}

function useTakeover() {
  const [takeover, setTakeover] = useState<Takeover | null>(null);
  const onRendered = useRef<() => void>(undefined);

  // As a clean-up it also runs when the screen goes, and so leaves no export waiting.
  useEffect(() => () => onRendered.current?.(), [takeover]);

  async function draw(next: Takeover) {
    // A slow phone may take longer to render the card than `painted` waits.
    await new Promise<void>((resolve) => {
      onRendered.current = resolve;
      setTakeover(next);
    });
    await painted();
  }

  return { takeover, draw, release: () => setTakeover(null) };
}

function useHandOver(title: string) {
  const { t } = useTranslation();
  const { showToast } = useToast();

  return async ({ uri, lowered }: MadeFile, kind: ExportKind, mode: ExportMode) => {
    if (!(await deliver(uri, kind, mode, title))) {
      showToast(t('share.export.noPermission'));
    } else if (mode === 'save') {
      showToast(t(lowered ? 'share.export.savedLowered' : 'share.export.saved'), undefined, {
        label: t('share.export.share'),
        onPress: () => void deliver(uri, kind, 'share', title).catch(() => undefined),
      });
    } else if (lowered) {
      showToast(t('share.export.lowered'));
    }
  };
}
