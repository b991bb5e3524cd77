/*
 * Opens the screen of one food, with its id as the route parameter.
 */
import { openScreen } from '@/ui/kit/open-screen';

export function openFood(id: string): void {
  openScreen({ pathname: '/food/[id]', params: { id } });
}
