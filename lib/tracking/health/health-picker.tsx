import { type ComponentProps, useState } from 'react';

import { toggleItem } from '@/data/values/with-item';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { ChipPicker } from '@/ui/form/chip-picker';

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
  const [others, setOthers] = useState<readonly string[]>([]);
  const offered = [...new Set([...codes, ...others])];
  const added = value.codes.filter((code) => !offered.includes(code));
  if (added.length > 0) setOthers([...others, ...added]);
  return (
    <ChipPicker
      {...picker}
      kind="health"
      options={offered.map((key) => ({ key, label: textOfCode(t, texts, key) }))}
      selected={value.codes}
      onToggle={onToggle ?? ((code) => onChange({ ...value, codes: toggleItem(value.codes, code) }))}
      custom={value.own}
      onCustomChange={(own) => onChange({ ...value, own })}
    />
  );
}
