import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { MenuForm } from '@/food/meal/menu-form';

export default function MenuScreen() {
  const { add } = useLocalSearchParams<{ add?: string }>();
  const { activeBaby } = useData();
  return activeBaby && <MenuForm baby={activeBaby} firstFood={add} />;
}
