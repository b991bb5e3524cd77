/*
 * Joins the Catalan texts into one table. Sources with sections of their own are spread at the
 * top, while `food`, `solids` and `health` are each split over two sources and put together by
 * hand.
 */
import celebrations from './celebrations.json';
import data from './data.json';
import foodNames from './food-names.json';
import food from './food.json';
import guide from './guide.json';
import health from './health.json';
import home from './home.json';
import importTexts from './import.json';
import insights from './insights.json';
import medicines from './medicines.json';
import photos from './photos.json';
import pregnancy from './pregnancy.json';
import reminders from './reminders.json';
import shell from './shell.json';
import studio from './studio.json';
import sync from './sync.json';
import tracking from './tracking.json';
import ui from './ui.json';

/**
 * The joined sections must follow the spreads: these copy only the top level, so a later `...food`
 * would put back `food` and `solids` without the names.
 */
export const ca = {
  ...celebrations,
  ...data,
  ...food,
  ...guide,
  ...health,
  ...home,
  ...importTexts,
  ...insights,
  ...photos,
  ...pregnancy,
  ...reminders,
  ...shell,
  ...studio,
  ...sync,
  ...tracking,
  ...ui,
  food: { ...food.food, ...foodNames.food },
  solids: { ...food.solids, ...foodNames.solids },
  health: { ...health.health, ...medicines.health },
};
