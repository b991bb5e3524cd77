/*
 * Builds the sections of a list of pregnancy tools from the record, the latest weight and the
 * time. `toolSections` works out its counts first, then its inner helpers make rows with
 * translated texts and a link, in the order written there. Nothing is kept between calls, so
 * changed facts or another language need a new call.
 */
import type { Href } from 'expo-router';

import type { PregnancyRecord } from '@/data/records/baby';
import type { Translate } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

import { answeredCount } from '../birth-plan/birth-plan';
import { buildCheckups, upcomingCheckups } from '../checkups/prenatal-checkups';
import { checklistItems, type ChecklistKey } from '../lists/checklists';
import { risksOf } from '../risks/risks-of';

export interface ToolRow {
  kind: PaletteName;
  icon: IconName;
  title: string;
  hint: string;
  /** A number to show large, and the whole that it is a part of. */
  big?: string;
  of?: string;
  href: Href;
}

export interface ToolSection {
  title: string;
  rows: ToolRow[];
}

/** By their screens. */
const TOOLS = {
  weight: ['diaper', 'weight', 'pregnancy.weight.title', 'pregnancy.weight.hint'],
  symptoms: ['health', 'pregnancy', 'pregnancy.symptoms.title', 'pregnancy.symptoms.hint'],
  movements: ['firsts', 'baby', 'pregnancy.movements.title', 'pregnancy.tab.movementsHint'],
  contractions: ['sleep', 'contraction', 'pregnancy.contractions.title', 'pregnancy.tab.contractionsHint'],
  exercise: ['feed', 'exercise', 'pregnancy.exercise.title', 'pregnancy.tab.exerciseHint'],
  risk: ['health', 'shield', 'pregnancy.tab.riskTitle', 'pregnancy.tab.riskHint'],
  checkups: ['sleep', 'checklist', 'pregnancy.checkups.title', 'pregnancy.tab.checkupsHint'],
  food: ['feed', 'meal', 'pregnancy.food.title', 'pregnancy.food.hint'],
  supplements: ['pump', 'pill', 'pregnancy.supplements.title', 'pregnancy.tab.supplementsHint'],
  alarms: ['diaper', 'warning', 'pregnancy.alarms.title', 'pregnancy.tab.alarmsHint'],
  mood: ['routine', 'heart', 'pregnancy.tab.moodTitle', 'pregnancy.tab.moodHint'],
  report: ['pump', 'report', 'pregnancy.tab.reportTitle', 'pregnancy.tab.reportHint'],
  'birth-plan': ['firsts', 'checklist', 'pregnancy.birthPlan.title', 'pregnancy.tab.birthPlanHint'],
  partner: ['routine', 'partner', 'pregnancy.partner.title', 'pregnancy.tab.partnerHint'],
  names: ['health', 'heart', 'pregnancy.names.title', 'pregnancy.tab.namesHint'],
} satisfies Record<string, [kind: PaletteName, icon: IconName, title: TextKey, hint: TextKey]>;

/**
 * Everything the rows depend on besides the language, so the result can be worked out without
 * reading the clock or the database here.
 */
interface Facts {
  pregnancy: PregnancyRecord;
  /** The latest, as the user reads it. */
  weight: string | undefined;
  now: Date;
}

/** Every tool, with what it has to tell. Those that only serve the wait are left out after the birth. */
export function toolSections({ pregnancy, weight, now }: Facts, t: Translate): ToolSection[] {
  // Once `bornAt` is set this is false, and so is each row written as `expecting && …`. `section`
  // then drops those.
  const expecting = !pregnancy.bornAt;
  const upcoming = upcomingCheckups(buildCheckups(pregnancy, now)).length;
  const answered = answeredCount(pregnancy.birthPlan?.choices);
  // A count of 0 becomes undefined, so the row has no large number, while 3 becomes "3".
  const unlessNone = (count: number) => (count > 0 ? String(count) : undefined);

  // Unlike the counts that pass through `unlessNone`, a list with nothing stored still tells "0"
  // beside its whole. The key also makes the texts and the link: "bag" gives
  // `pregnancy.tab.bagTitle` and `/pregnancy/list?list=bag`.
  function checklist(list: ChecklistKey, kind: PaletteName, icon: IconName): ToolRow {
    return {
      kind,
      icon,
      title: t(`pregnancy.tab.${list}Title`),
      hint: t(`pregnancy.tab.${list}Hint`),
      big: String(pregnancy.lists?.[list]?.length ?? 0),
      of: String(checklistItems(list).length),
      href: `/pregnancy/list?list=${list}`,
    };
  }

  // `told` is spread last, so a hint in it replaces the fixed one, and an empty object leaves the
  // row as the table has it. The name is also the end of the path: renaming the key "birth-plan"
  // in `TOOLS` would change the link `/pregnancy/birth-plan` too.
  function tool(name: keyof typeof TOOLS, told?: Partial<ToolRow>): ToolRow {
    const [kind, icon, title, hint] = TOOLS[name];
    return { kind, icon, title: t(title), hint: t(hint), href: `/pregnancy/${name}`, ...told };
  }

  // Takes `false` among the rows so that a condition can stand in the list itself, without
  // breaking up the order.
  function section(title: TextKey, rows: (ToolRow | false)[]): ToolSection {
    return { title: t(title), rows: rows.filter((row) => row !== false) };
  }

  return [
    section('pregnancy.hub.tracking', [
      tool('weight', weight ? { hint: weight } : {}),
      tool('symptoms'),
      expecting && tool('movements'),
      tool('contractions'),
      tool('exercise'),
    ]),
    section('settingsGroups.health', [
      tool('risk', { big: unlessNone(risksOf(pregnancy).length) }),
      tool('checkups', upcoming > 0 ? { hint: t('pregnancy.tab.checkupsNext', { count: upcoming }) } : {}),
      expecting && tool('food'),
      expecting && tool('supplements'),
      expecting && tool('alarms'),
      tool('mood'),
      tool('report'),
    ]),
    section('pregnancy.hub.prepare', [
      checklist('bag', 'growth', 'hospitalBag'),
      tool('birth-plan', { big: unlessNone(answered) }),
      checklist('shop', 'feed', 'shopping'),
      checklist('papers', 'diaper', 'checklist'),
      tool('partner'),
      expecting && tool('names'),
    ]),
  ];
}
