import { useEffect, useState } from 'react';

import { onForeground } from '@/platform/app/on-foreground';
import { answerOnce } from '@/platform/screen/double-press';
import { useScreenFocus } from '@/platform/screen/screen-focus';

import { type ButtonVariant, ChunkyButton } from './chunky-button';

interface ConfirmButtonProps {
  label: string;
  /** What it says after the first press. */
  confirmLabel: string;
  /** Until the first press. */
  variant: ButtonVariant;
  onConfirm: () => void;
}

/** Asks for a second press before what nobody should do by mistake. A double press is only the first. */
export function ConfirmButton({ label, confirmLabel, variant, onConfirm }: ConfirmButtonProps) {
  const [armed, setArmed] = useState(false);
  const { subscribe } = useScreenFocus();
  // Whoever comes back, from another screen or the next morning, no longer knows what was asked.
  useEffect(() => subscribe(() => setArmed(false)), [subscribe]);
  useEffect(() => {
    const returns = onForeground(() => setArmed(false));
    return () => returns.remove();
  }, []);

  return (
    <ChunkyButton
      variant={armed ? 'danger' : variant}
      label={armed ? confirmLabel : label}
      onPress={() => answerOnce(() => (armed ? onConfirm() : setArmed(true)))}
    />
  );
}
