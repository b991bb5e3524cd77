import { SystemBars } from '@/platform/screen/system-bars';
import { HelloBabyContent } from '@/pregnancy/birth/hello-baby-content';
import { ForProfile } from '@/ui/frame/for-profile';
import { LightTheme } from '@/ui/theme/theme-context';

export default function HelloBabyScreen() {
  return (
    <ForProfile>
      {(baby) => (
        <LightTheme>
          <SystemBars style="dark" />
          <HelloBabyContent baby={baby} />
        </LightTheme>
      )}
    </ForProfile>
  );
}
