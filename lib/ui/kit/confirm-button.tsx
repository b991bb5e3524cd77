import { useState } from 'react';

import { type ButtonVariant, ChunkyButton } from './chunky-button';
import { useSinglePress } from './use-single-press';

interface ConfirmButtonProps {
  label: string;
  /** What it says after the first press. */
  confirmLabel: string;
  /** Until the first press. */
  variant: ButtonVariant;
  onConfirm: () => void;
}

/** Asks for a second press before something is deleted. A double press is only the first. */
export function ConfirmButton({ label, confirmLabel, variant, onConfirm }: ConfirmButtonProps) {
  const once = useSinglePress();
  const [armed, setArmed] = useState(false);
  return (
    <ChunkyButton
      variant={armed ? 'danger' : variant}
      label={armed ? confirmLabel : label}
      onPress={() => once(() => (armed ? onConfirm() : setArmed(true)))}
    />
  );
}
