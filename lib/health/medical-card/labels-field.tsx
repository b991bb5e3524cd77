/*
 * Edits one list of the medical card, allergies or conditions, as chips. The card stores the list
 * as a single text, which is split on each render and joined again on each change; the field keeps
 * no state of its own.
 */
import { joinLabels, splitLabels } from '@/data/records/card-lists';
import { withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { ChipPicker } from '@/ui/form/chip-picker';

interface LabelsFieldProps {
  field: 'allergies' | 'conditions';
  /** What is offered. The card keeps the words themselves, in the language in which they were chosen. */
  options: readonly string[];
  value: string | undefined;
  onChange: (value: string) => void;
}

export function LabelsField({ field, options, value, onChange }: LabelsFieldProps) {
  const { t } = useTranslation();
  // With Penicillin offered and Kiwi typed in, Penicillin is `selected` and Kiwi goes to `custom`.
  // A word chosen in another language counts as custom too, since it matches no option. Toggling
  // works on the whole list, so custom words survive it.
  const labels = splitLabels(value);
  const selected = labels.filter((label) => options.includes(label));
  return (
    <ChipPicker
      kind="health"
      title={t(`medical.fields.${field}`)}
      options={options.map((label) => ({ key: label, label }))}
      selected={selected}
      onToggle={(label) => onChange(joinLabels(withItem(labels, label, !labels.includes(label))))}
      custom={labels.filter((label) => !options.includes(label))}
      onCustomChange={(own) => onChange(joinLabels([...selected, ...own]))}
      addLabel={t('common.add')}
      addPlaceholder={t(`medical.placeholders.${field}`)}
    />
  );
}
