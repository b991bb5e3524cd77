import { useEffect, useEffectEvent, useState } from 'react';

import { videoSupported } from '@/platform/capture/video-encoder';

import { DEFAULT_CHOICE } from './export-choice';
import type { ExportChoice, ExportMode } from './export-settings';
import type { ExportRun } from './use-export';

/** The card is seen to take its frame before the sheet comes over it. */
const BEFORE_SHEET = 300;
/** Longer than a sheet takes to slide out. */
const AFTER_SHEET = 250;
const BEFORE_SHARE = 900;

export interface ExportWishes {
  /** The export sheet opens by itself. */
  exportWanted?: boolean;
  /** The card is shared as an image by itself, whatever was last chosen in the sheet. */
  shareAtOnce?: boolean;
}

/** What starts an export. The wishes count from when the card is `ready`. */
export function useExportSheet(run: ExportRun, ready: boolean, wishes: ExportWishes) {
  const [open, setOpen] = useState(false);
  const [video, setVideo] = useState(false);

  useEffect(() => void videoSupported().then(setVideo), []);
  useAfter(BEFORE_SHEET, ready && wishes.exportWanted, () => setOpen(true));
  useAfter(BEFORE_SHARE, ready && wishes.shareAtOnce, () => void run.start(DEFAULT_CHOICE, 'share', 0));

  return {
    open: () => setOpen(true),
    props: {
      visible: open,
      video,
      onClose: () => setOpen(false),
      onExport(choice: ExportChoice, mode: ExportMode) {
        setOpen(false);
        void run.start(choice, mode, AFTER_SHEET);
      },
    },
  };
}

function useAfter(delay: number, wanted: boolean | undefined, action: () => void): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (!wanted) return;
    const timer = setTimeout(() => act(), delay);
    return () => clearTimeout(timer);
  }, [delay, wanted]);
}
