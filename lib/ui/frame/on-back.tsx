import { useEffect, useEffectEvent } from 'react';

import { takeBackButton } from '@/platform/screen/back-button';
import { BrowserBack } from '@/platform/screen/browser-back';

/** While it is drawn, Back doesn't leave the screen, with which what the user has entered would be gone. */
export function OnBack({ onBack }: { onBack: () => void }) {
  const back = useEffectEvent(onBack);
  useEffect(() => takeBackButton(() => back()), []);
  return <BrowserBack onBack={onBack} />;
}
