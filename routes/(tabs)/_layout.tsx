/*
 * Lays out the tab bar and its screens for the chosen baby, whose pregnancy decides which tabs
 * there are. The same list feeds the bar and the navigator's screens, so the two can't disagree.
 * Every hook runs before the early returns, which is why the list may still be empty when it is
 * passed on.
 */
import { Redirect } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';

import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { TabBar } from '@/shell/tab-bar';
import { TabScene } from '@/shell/tab-scene';
import { tabsOf } from '@/shell/tabs';
import { useTabsAhead } from '@/shell/use-tabs-ahead';
import { useSync } from '@/sync/sync-context';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

export default function TabsLayout() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const reduced = useReducedMotion();
  const { chosenBaby, loading } = useData();
  const tabs = chosenBaby && tabsOf(isExpecting(chosenBaby.pregnancy));
  const { initialSyncing } = useSync();
  // While a family's diary comes in, a press has enough to wait for.
  const allDrawn = useTabsAhead(initialSyncing ? null : tabs);

  // Has to come before the redirect: until the data is loaded a missing baby proves nothing, and
  // someone with a diary would be sent to the welcome screen.
  if (loading) return null;
  if (!tabs) return <Redirect href="/welcome" />;

  return (
    <Tabs
      tabBar={(bar) => <TabBar {...bar} tabs={tabs} />}
      screenLayout={({ children }) => <TabScene freezes={allDrawn}>{children}</TabScene>}
      screenOptions={{
        headerShown: false,
        animation: reduced ? 'none' : 'shift',
        sceneStyle: { backgroundColor: colors.background },
      }}
    >
      {tabs.map((tab) => (
        <Tabs.Screen key={tab.name} name={tab.name} options={{ title: t(tab.title) }} />
      ))}
    </Tabs>
  );
}
