/*
 * Bottom sheet in which the dose of one medicine is typed or the medicine is removed. It is open
 * while `medicine` holds a name, and the caller closes it by setting that to null. Typed text goes
 * out at once, so closing needs no saving step.
 */
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { LONGEST_LINE, TextField } from '@/ui/form/text-field';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

interface HealthDoseSheetProps {
  /** The name of the medicine whose dose is asked; none while nothing is. */
  medicine: string | null;
  /**
   * Only the starting text: `Dose` copies it when it mounts and doesn't follow later changes.
   */
  dose: string;
  onChange: (dose: string) => void;
  onRemove: () => void;
  onClose: () => void;
}

/**
 * Visibility hangs on null, not on an empty name.
 */
export function HealthDoseSheet(props: HealthDoseSheetProps) {
  return (
    <BottomSheet
      visible={props.medicine !== null}
      onClose={props.onClose}
      label={props.medicine ?? undefined}
    >
      <Dose {...props} />
    </BottomSheet>
  );
}

function Dose({ medicine, dose, onChange, onRemove, onClose }: HealthDoseSheetProps) {
  const { t } = useTranslation();
  // Both stay while the sheet slides out.
  const [name] = useState(medicine);
  // Kept here besides being reported, so the field doesn't depend on what the caller makes of the
  // text.
  const [typed, setTyped] = useState(dose);
  return (
    <>
      <AppText variant="title">{name}</AppText>
      <TextField
        label={t('health.dose')}
        placeholder={t('health.dosePlaceholder')}
        maxLength={LONGEST_LINE}
        value={typed}
        onChangeText={(text) => {
          // Shown as typed and passed on untrimmed with each change.
          setTyped(text);
          onChange(text);
        }}
        returnKeyType="done"
        onSubmitEditing={onClose}
      />
      <ChunkyButton label={t('picker.done')} onPress={onClose} />
      <ChunkyButton
        variant="destructive"
        label={t('health.removeMedicine')}
        onPress={() => {
          onRemove();
          onClose();
        }}
      />
    </>
  );
}
