import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { useOpenedFor } from '@/editor/use-opened-for';
import { MenuForm } from '@/food/meal/menu-form';
import { useCloseMissing } from '@/ui/frame/close-missing';

export default function MenuScreen() {
  const { add } = useLocalSearchParams<{ add?: string }>();
  const { babies } = useData();
  const openedFor = useOpenedFor();
  const baby = babies.find(({ id }) => id === openedFor);
  useCloseMissing(openedFor !== undefined && !baby);
  return baby && <MenuForm baby={baby} firstFood={add} />;
}
