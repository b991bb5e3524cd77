import type { IconName } from '../kit/icons';

/** One of a list to choose from; its `value` is unique there. */
export interface SelectOption<Value extends string = string> {
  value: Value;
  label: string;
  /** Drawn in segments only. */
  icon?: IconName;
  /** What screen readers say of a segment whose icon tells half of it. */
  spoken?: string;
  /** A line of explanation in lists. */
  hint?: string;
}

/** What every single choice takes and gives. */
export interface Choice<Value extends string> {
  options: readonly SelectOption<Value>[];
  value: Value;
  /** Also called for the option that is chosen already. */
  onChange: (value: Value) => void;
}

export function optionsOf<Value extends string>(
  values: readonly Value[],
  labelOf: (value: Value) => string,
): SelectOption<Value>[] {
  return values.map((value) => ({ value, label: labelOf(value) }));
}

/** Empty when the value is none of the options. */
export function chosenLabel<Value extends string>({
  options,
  value,
}: Omit<Choice<Value>, 'onChange'>): string {
  return options.find((option) => option.value === value)?.label ?? '';
}
