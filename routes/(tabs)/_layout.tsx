import { Redirect } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { useEffect, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { TabBar } from '@/shell/tab-bar';
import { TabScene } from '@/shell/tab-scene';
import { tabsOf } from '@/shell/tabs';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

/** Until then every tab goes on working when it is left: all of them have just been drawn ahead. */
const FREEZE_AFTER = 5000;

export default function TabsLayout() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const reduced = useReducedMotion();
  const { activeBaby, loading } = useData();
  const freezes = useLater(activeBaby !== null, FREEZE_AFTER);

  if (loading) return null;
  if (!activeBaby) return <Redirect href="/welcome" />;

  const tabs = tabsOf(isExpecting(activeBaby.pregnancy));
  return (
    <Tabs
      tabBar={(bar) => <TabBar {...bar} tabs={tabs} />}
      screenLayout={({ children }) => <TabScene freezes={freezes}>{children}</TabScene>}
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

/** Turns true for good once `condition` has held for so long. */
function useLater(condition: boolean, delay: number): boolean {
  const [passed, setPassed] = useState(false);
  useEffect(() => {
    if (!condition) return;
    const timer = setTimeout(() => setPassed(true), delay);
    return () => clearTimeout(timer);
  }, [condition, delay]);
  return passed;
}
