import type { PaletteName } from '../theme/theme';
import { ChipGroup, type ChipGroupOption } from './chip-group';

interface ChipChoiceProps<Value extends string> {
  title: string;
  options: readonly ChipGroupOption<Value>[];
  value: Value | undefined;
  onChange: (value: Value | undefined) => void;
  kind: PaletteName;
}

/** One of a few, or none: a second press takes the choice back. */
export function ChipChoice<Value extends string>({ value, onChange, ...group }: ChipChoiceProps<Value>) {
  return (
    <ChipGroup
      {...group}
      selected={value === undefined ? [] : [value]}
      onPress={(pressed) => onChange(pressed === value ? undefined : pressed)}
    />
  );
}
