import type { ComponentProps } from 'react';

import { toggleItem } from '@/data/values/with-item';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { ChipPicker } from '@/ui/form/chip-picker';
import { useSeen } from '@/ui/form/use-seen';

import type { Choices } from './health-choices';

interface HealthPickerProps extends Pick<
  ComponentProps<typeof ChipPicker>,
  'title' | 'addLabel' | 'addPlaceholder' | 'onOpenSelected' | 'detailOf' | 'onAdd'
> {
  /** Where the texts of the codes stand. */
  texts: string;
  codes: readonly string[];
  value: Choices;
  onChange: (value: Choices) => void;
  /** In place of a plain choice. */
  onToggle?: (code: string) => void;
}

/** Choices of a list with own ones beside them. What was chosen beyond the list stays in sight, also once it is taken off. */
export function HealthPicker({ texts, codes, value, onChange, onToggle, ...picker }: HealthPickerProps) {
  const { t } = useTranslation();
  const others = useSeen(value.codes.filter((code) => !codes.includes(code)));
  const offered = new Set([...codes, ...others]);
  return (
    <ChipPicker
      {...picker}
      kind="health"
      options={[...offered].map((key) => ({ key, label: textOfCode(t, texts, key) }))}
      selected={value.codes}
      onToggle={onToggle ?? ((code) => onChange({ ...value, codes: toggleItem(value.codes, code) }))}
      custom={value.own}
      onCustomChange={(own) => onChange({ ...value, own })}
    />
  );
}
