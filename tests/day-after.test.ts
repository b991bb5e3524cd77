import { suitsProfile } from '@/celebrations/screen/use-occasion';
import { checkToday } from '@/celebrations/today/check-today';
import { lookAtSeen } from '@/celebrations/today/seen';
import { visibleProfiles } from '@/data/diary/data-state';
import { lastLoss } from '@/data/pregnancy/last-loss';
import { createBaby, deleteBaby, deleteBabyAndData, listBabies } from '@/data/records/babies';
import { addDays, DAY } from '@/data/time/dates';
import { readWidgetState } from '@/health/widget/widget-state';
import { t } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { backToPregnancy, saveBirth } from '@/pregnancy/birth/save-birth';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { gatherReminders } from '@/reminders/gather-reminders';
import type { ReminderContext } from '@/reminders/reminder-context';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { openPregnancy } from '@tests/open-pregnancy';

/** The older child is a year old on the day after. */
const END = new Date(2026, 4, 1, 12);
const BEAN = { name: 'Bean', sex: 'none', weightKg: 0, lengthCm: 0 } as const;
const SETTINGS: ReminderContext['settings'] = {
  systemReminders: true,
  discreetReminders: false,
  feedReminderHours: 0,
  remindersOff: [],
  vaccineCountry: 'ES',
};

const giveBirth = (db: Database, id: string) => saveBirth(db, id, END, [BEAN]);
const giveBirthByMistake = (db: Database, id: string) =>
  giveBirth(db, id).then(() => backToPregnancy(db, id));
const loseNewborn = (db: Database, id: string) =>
  saveBirth(db, id, addDays(END, -3), [BEAN]).then(() => deleteBaby(db, id));

beforeEach(() => jest.useFakeTimers({ now: END.getTime() - DAY }));
afterEach(() => jest.useRealTimers());

/** What the app has to say, by itself or where something was left open. */
async function shownTo(db: Database, activeId: string, now: Date) {
  const { babies } = visibleProfiles(await listBabies(db), { familyId: null, readOnly: false });
  const baby = babies.find(({ id }) => id === activeId) ?? babies[0]!;
  const look = { now, lang: 'en', night: false, seen: lookAtSeen } as const;
  const { celebration, icon } = await checkToday(db, baby, look);
  const reminders = await gatherReminders(db, baby, {
    now: now.getTime(),
    settings: SETTINGS,
    nightHours: DEFAULT_NIGHT_HOURS,
    t,
    language: 'en',
  });
  return {
    profile: baby.name,
    celebration: celebration?.key,
    icon,
    countdownCard: suitsProfile(baby, { kind: 'pregnancy', value: 'countdown30' }),
    checkups: reminders.some(({ id }) => id.startsWith('pregnancy-')),
    widget: (await readWidgetState(db, baby, t)).title,
    quietWelcome: (await lastLoss(db)) !== null,
  };
}

const AFTER_LOSS = {
  profile: 'Vera',
  celebration: undefined,
  icon: 'day',
  countdownCard: false,
  checkups: false,
  widget: 'Vera',
  quietWelcome: true,
};
const EXPECTED = {
  profile: 'Bean',
  celebration: 'preg-countdown30-2026-05-29',
  icon: 'countdown',
  countdownCard: true,
  checkups: true,
  widget: 'Zelto Baby',
  quietWelcome: false,
};

const AFTER_BIRTH = { ...AFTER_LOSS, profile: 'Bean', widget: 'Bean', quietWelcome: false };

test.each([
  ['closed', closePregnancy, AFTER_LOSS],
  ['deleted', deleteBabyAndData, AFTER_LOSS],
  ['born, and the child has died', loseNewborn, AFTER_LOSS],
  ['born', giveBirth, AFTER_BIRTH],
  ['born by mistake', giveBirthByMistake, EXPECTED],
])('the day after a pregnancy was %s', async (_how, end, expected) => {
  const { db, babyId } = await openPregnancy({ dueDate: '2026-05-29' });
  await createBaby(db, { name: 'Vera', sex: 'girl', birthDate: new Date(2025, 4, 2) });
  jest.setSystemTime(END);
  await end(db, babyId);
  const dayAfter = addDays(END, 1);
  jest.setSystemTime(dayAfter);
  expect(await shownTo(db, babyId, dayAfter)).toEqual(expected);
});
