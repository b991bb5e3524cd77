/*
 * Lists the babies that can share an entry of this kind, with a switch for each. The switches work
 * on the list remembered for the device, or on the one passed as `once`, which leaves the
 * remembered list alone.
 */
import { useBaby, useData } from '@/data/diary/data-context';
import type { ActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';

import { FieldGroup } from '../form/field-group';
import { SwitchRow } from '../form/switch-row';
import { type AlsoFor, twinsOf, useAlsoFor } from './also-for';

interface AlsoForRowsProps {
  kind: ActivityKind;
  /** Chosen for this entry alone. */
  once?: AlsoFor;
}

/** A switch for each other baby that a new entry is also logged for. */
export function AlsoForRows({ kind, once }: AlsoForRowsProps) {
  const { t } = useTranslation();
  const baby = useBaby();
  const { babies } = useData();
  const remembered = useAlsoFor();
  // The stored choice is read even when `once` replaces it, since hooks have to run in every
  // render.
  const { ids, toggle } = once ?? remembered;

  const twins = twinsOf(kind, baby.id, babies);
  if (twins.length === 0) return null;
  return (
    <FieldGroup>
      {twins.map(({ id, name }) => (
        <SwitchRow
          key={id}
          icon="baby"
          label={t('twins.alsoFor', { name })}
          hint={t(once ? 'twins.hintOnce' : 'twins.hint')}
          value={ids.includes(id)}
          onChange={(on) => toggle(id, on)}
        />
      ))}
    </FieldGroup>
  );
}
