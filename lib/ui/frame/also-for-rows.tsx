import { useData } from '@/data/diary/data-context';
import type { ActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';

import { FieldGroup } from '../form/field-group';
import { SwitchRow } from '../form/switch-row';
import { type AlsoFor, twinsOf, useAlsoFor } from './also-for';
import { useOpenedProfile } from './use-opened-profile';

interface AlsoForRowsProps {
  kind: ActivityKind;
  /** Whose the entry is, unless it is of the baby who is active as the form opens. */
  babyId?: string;
  /** Chosen for this entry alone. */
  once?: AlsoFor;
}

/** A switch for each other baby that a new entry is also logged for. */
export function AlsoForRows({ kind, babyId, once }: AlsoForRowsProps) {
  const { t } = useTranslation();
  const { babies } = useData();
  const remembered = useAlsoFor();
  const { ids, toggle } = once ?? remembered;
  // A press on a reminder may make another one active while the form waits under it.
  const openedFor = useOpenedProfile(babyId);

  const twins = twinsOf(kind, openedFor?.id, babies);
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
