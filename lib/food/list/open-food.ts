import { router } from 'expo-router';

export function openFood(id: string): void {
  router.push({ pathname: '/food/[id]', params: { id } });
}
