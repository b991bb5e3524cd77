import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { TimeField } from '@/ui/form/time-field';

interface EntryTimeFieldProps {
  label: string;
  baby: Pick<Baby, 'birthDate'>;
  value: Date;
  onChange: (time: Date) => void;
  error: TextKey | null;
}

/** When something happened to a baby: from the day of birth until now. */
export function EntryTimeField({ baby, error, ...field }: EntryTimeFieldProps) {
  const { t } = useTranslation();
  return <TimeField {...field} minimumDate={baby.birthDate} error={error && t(error)} />;
}
