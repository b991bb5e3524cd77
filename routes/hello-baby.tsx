import { useData } from '@/data/diary/data-context';
import { SystemBars } from '@/platform/screen/system-bars';
import { HelloBabyContent } from '@/pregnancy/birth/hello-baby-content';
import { LightTheme } from '@/ui/theme/theme-context';

export default function HelloBabyScreen() {
  const { activeBaby } = useData();
  return (
    <LightTheme>
      <SystemBars style="dark" />
      {activeBaby && <HelloBabyContent baby={activeBaby} />}
    </LightTheme>
  );
}
