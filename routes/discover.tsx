/*
 * Lists the groups of things to discover, under a switch for the whole feature. The store's record
 * supplies both the switch and what was already seen.
 */
import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { DISCOVER_GROUPS } from '@/guide/discover/discover-groups';
import { resetDiscover, setDiscoverOff, useDiscoverStore } from '@/guide/discover/discover-store';
import { Group } from '@/guide/discover/group';
import { useTranslation } from '@/i18n/i18n';
import { SwitchRow } from '@/ui/form/switch-row';
import { ModalScreen } from '@/ui/frame/modal-screen';

export default function DiscoverScreen() {
  const { t } = useTranslation();
  const record = useDiscoverStore();
  const expecting = isExpecting(useBaby().pregnancy);
  // A group without the flag counts as one for a born baby.
  const groups = DISCOVER_GROUPS.filter(({ pregnancy = false }) => pregnancy === expecting);
  // The store keeps `off`, so the switch shows the opposite. Without a record it stands at on, and
  // nothing counts as seen.
  return (
    <ModalScreen title={t('discover.title')}>
      <SwitchRow
        icon="sparkles"
        label={t('discover.setting')}
        hint={t('discover.settingHint')}
        value={!record?.state.off}
        onChange={(on) => void (on ? resetDiscover() : setDiscoverOff(true))}
      />
      {groups.map((group) => (
        <Group key={group.id} group={group} seen={record?.seen ?? new Set()} />
      ))}
    </ModalScreen>
  );
}
