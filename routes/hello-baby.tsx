import { StatusBar } from 'expo-status-bar';

import { useData } from '@/data/diary/data-context';
import { HelloBabyContent } from '@/pregnancy/birth/hello-baby-content';
import { CloseMissing } from '@/ui/frame/close-missing';
import { LightTheme } from '@/ui/theme/theme-context';

export default function HelloBabyScreen() {
  const { activeBaby, loading } = useData();
  if (loading) return null;
  if (!activeBaby) return <CloseMissing />;
  return (
    <LightTheme>
      <StatusBar style="dark" />
      <HelloBabyContent baby={activeBaby} />
    </LightTheme>
  );
}
