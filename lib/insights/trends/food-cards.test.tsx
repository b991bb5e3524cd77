/*
 * Checks against a real diary that the food card counts only foods from the list.
 */
import { render, screen } from '@testing-library/react-native';

import { addDays, DAY } from '@/data/time/dates';
import { logMeal, solidsData } from '@/food/meal/solids-data';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { FoodLineCard } from './food-cards';

test('a dish that was typed for a meal is no new food beside those that are counted', async () => {
  const { db, babyId } = await openDiary();
  const yesterday = new Date(Date.now() - DAY);
  // One listed food and one typed dish in the same meal: counting both would give 2.
  await logMeal(db, babyId, yesterday, solidsData('lunch', [{ id: 'banana' }], ['Stew']));
  // Begins six days before the meal and ends now, after it, so the meal lies inside.
  const week = { from: addDays(yesterday, -6), to: new Date() };
  await render(
    <InApp db={db}>
      <FoodLineCard periods={{ current: week, previous: week }} />
    </InApp>,
  );
  await screen.findByText('1 new food');
});
