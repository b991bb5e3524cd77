/*
 * Joins the JSON files of this folder into one object with the pregnancy texts of this language.
 * Each file becomes a group under its own name, which fits keys such as pregnancy.home.week in the
 * screens.
 */
import alarms from './alarms.json';
import belly from './belly.json';
import birthPlan from './birthPlan.json';
import born from './born.json';
import calm from './calm.json';
import checkups from './checkups.json';
import close from './close.json';
import contractions from './contractions.json';
import deleteTexts from './delete.json';
import errors from './errors.json';
import exercise from './exercise.json';
import food from './food.json';
import form from './form.json';
import hello from './hello.json';
import home from './home.json';
import hub from './hub.json';
import ownTexts from './index.json';
import lists from './lists.json';
import log from './log.json';
import memories from './memories.json';
import mood from './mood.json';
import movements from './movements.json';
import multiple from './multiple.json';
import names from './names.json';
import partner from './partner.json';
import partnerTips from './partnerTips.json';
import privacy from './privacy.json';
import reminders from './reminders.json';
import report from './report.json';
import risk from './risk.json';
import sizes from './sizes.json';
import supplements from './supplements.json';
import symptoms from './symptoms.json';
import tab from './tab.json';
import trimesters from './trimesters.json';
import weeks from './weeks.json';
import weight from './weight.json';

/**
 * The texts of index.json are spread out and so lie directly in the object, beside the groups.
 * They come first, so a group wins over a text of the same name. The word delete is reserved and
 * cannot name an import, though it can name a property, hence deleteTexts. A new file needs both
 * an import above and an entry here.
 */
export const pregnancy = {
  ...ownTexts,
  alarms,
  belly,
  birthPlan,
  born,
  calm,
  checkups,
  close,
  contractions,
  delete: deleteTexts,
  errors,
  exercise,
  food,
  form,
  hello,
  home,
  hub,
  lists,
  log,
  memories,
  mood,
  movements,
  multiple,
  names,
  partner,
  partnerTips,
  privacy,
  reminders,
  report,
  risk,
  sizes,
  supplements,
  symptoms,
  tab,
  trimesters,
  weeks,
  weight,
};
