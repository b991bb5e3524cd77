/*
 * Asks for a volume in the unit of the settings, which also sets the step of the buttons: 10 for
 * mL, 0.5 for oz.
 */
import { useSettings } from '@/settings/settings';
import { AmountField } from '@/ui/form/amount-field';

const UNITS = { ml: { unit: 'mL', step: 10 }, oz: { unit: 'oz', step: 0.5 } } as const;

interface VolumeFieldProps {
  label: string;
  /** In the user's unit, as the settings convert it. */
  value: number;
  onChange: (value: number) => void;
}

export function VolumeField(field: VolumeFieldProps) {
  const { volumeUnit } = useSettings();
  return <AmountField {...field} {...UNITS[volumeUnit]} />;
}
