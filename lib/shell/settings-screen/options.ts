/*
 * Turns string values into select options, keeping their order and asking the caller for each
 * label.
 */
import type { SelectOption } from '@/ui/form/select-option';

export function optionsOf<Value extends string>(
  values: readonly Value[],
  labelOf: (value: Value) => string,
): SelectOption<Value>[] {
  return values.map((value) => ({ value, label: labelOf(value) }));
}
