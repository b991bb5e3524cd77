import { useData } from '@/data/diary/data-context';
import { SystemBars } from '@/platform/screen/system-bars';
import { HelloBabyContent } from '@/pregnancy/birth/hello-baby-content';
import { CloseMissing } from '@/ui/frame/close-missing';
import { LightTheme } from '@/ui/theme/theme-context';

export default function HelloBabyScreen() {
  const { activeBaby, loading } = useData();
  if (loading) return null;
  if (!activeBaby) return <CloseMissing />;
  return (
    <LightTheme>
      <SystemBars style="dark" />
      <HelloBabyContent baby={activeBaby} />
    </LightTheme>
  );
}
