import { useData } from '@/data/diary/data-context';
import type { ActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';

import { FieldGroup } from '../form/field-group';
import { SwitchRow } from '../form/switch-row';
import { twinsOf, useAlsoFor } from './also-for';

/** A switch for each other baby that a new entry is also logged for. */
export function AlsoForRows({ kind }: { kind: ActivityKind }) {
  const { t } = useTranslation();
  const { activeBaby, babies } = useData();
  const { ids, toggle } = useAlsoFor();

  const twins = twinsOf(kind, activeBaby?.id, babies);
  if (twins.length === 0) return null;
  return (
    <FieldGroup>
      {twins.map(({ id, name }) => (
        <SwitchRow
          key={id}
          icon="baby"
          label={t('twins.alsoFor', { name })}
          hint={t('twins.hint')}
          value={ids.includes(id)}
          onChange={(on) => toggle(id, on)}
        />
      ))}
    </FieldGroup>
  );
}
