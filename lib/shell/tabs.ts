import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

/** Named after the tab's file among the routes. */
type TabName = 'index' | 'history' | 'food' | 'child' | 'account';

export interface Tab {
  name: TabName;
  icon: IconName;
  title: TextKey;
  /** Whose colours it takes when it is selected. */
  kind: PaletteName;
}

const OF_BABY: readonly Tab[] = [
  { name: 'index', icon: 'home', title: 'tabs.home', kind: 'sleep' },
  { name: 'history', icon: 'history', title: 'tabs.history', kind: 'health' },
  { name: 'food', icon: 'food', title: 'food.tab', kind: 'feed' },
  { name: 'child', icon: 'baby', title: 'baby.tab', kind: 'firsts' },
  { name: 'account', icon: 'settings', title: 'tabs.settings', kind: 'diaper' },
];

const OF_PREGNANCY: readonly Tab[] = OF_BABY.filter(({ name }) => name !== 'food').map((tab) =>
  tab.name === 'child' ? { ...tab, icon: 'pregnancy', title: 'pregnancy.hub.tab' } : tab,
);

/** The same list every time: when it changes, the tabs are drawn ahead anew. */
export function tabsOf(expecting: boolean): readonly Tab[] {
  return expecting ? OF_PREGNANCY : OF_BABY;
}
