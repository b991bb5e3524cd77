import { usePathname } from 'expo-router';
import { useEffect } from 'react';

import { screenKey } from '@/ui/frame/screen-key';

import { markSeen, startDiscovery } from './discover-store';

/** Notes the screens that were found, so that none of them is suggested. Mounted once. */
export function DiscoverTracker() {
  const key = screenKey(usePathname());

  useEffect(() => void startDiscovery(), []);

  useEffect(() => {
    if (key) void markSeen(key);
  }, [key]);

  return null;
}
