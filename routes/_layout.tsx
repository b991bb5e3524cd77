import { Stack } from 'expo-router';

import { DataProvider } from '@/data/data-context';

export default function RootLayout() {
  return (
    <DataProvider>
      <Stack screenOptions={{ headerShown: false }} />
    </DataProvider>
  );
}
