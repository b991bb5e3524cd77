/*
 * Opens the menu form for the current baby, starting with the food in `add`, if given.
 */
import { useLocalSearchParams } from 'expo-router';

import { useBaby } from '@/data/diary/data-context';
import { MenuForm } from '@/food/meal/menu-form';

export default function MenuScreen() {
  const { add } = useLocalSearchParams<{ add?: string }>();
  return <MenuForm baby={useBaby()} firstFood={add} />;
}
