import { useRef, useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

const FAILURES = { pdf: 'report.error', csv: 'report.csv.error' } as const;

export type FileFormat = keyof typeof FAILURES;

export interface Preparing {
  busy: boolean;
  /** Does nothing while another task runs, from the very press on. */
  run(task: () => Promise<void>, format?: FileFormat): Promise<void>;
}

/** For what makes a file and hands it over. A failure is told in a toast, with its reason unless that is turned off. */
export function usePreparing({ withReason = true } = {}): Preparing {
  const { t } = useTranslation();
  const { tryTo } = useToast();
  const running = useRef(false);
  const [busy, setBusy] = useState(false);

  function failureText(failure: string, error: unknown) {
    const reason = error instanceof Error ? error.message : String(error);
    return withReason ? `${failure} (${reason})` : failure;
  }

  async function run(task: () => Promise<void>, format: FileFormat = 'pdf') {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    await tryTo(task, (error) => failureText(t(FAILURES[format]), error));
    running.current = false;
    setBusy(false);
  }

  return { busy, run };
}
