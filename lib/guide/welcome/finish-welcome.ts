import type { DataState } from '@/data/diary/data-state';
import { preferencesStored, writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import type { BabyFormValues } from '@/health/profile/use-baby-form';
import { phoneLocale } from '@/platform/app/phone-locale';
import { savePregnancyRole } from '@/pregnancy/record/pregnancy-role';
import { createPregnancy } from '@/pregnancy/setup/save-pregnancy';
import type { PregnancyFormValues } from '@/pregnancy/setup/use-pregnancy-form';
import type { Settings } from '@/settings/settings-store';

import { WELCOME_DRAFT } from './draft-sweeper';
import { FIRST_SLEEP_TIP } from './first-sleep-tip';
import { WELCOME_DONE } from './welcome-done';
import {
  type FeedAnswer,
  feedMethodFor,
  type Goal,
  hiddenFor,
  imperialFor,
  orderFor,
  tipTargetFor,
  WELCOME_GOALS,
} from './welcome-rules';

interface BornBaby {
  values: BabyFormValues;
  goals: readonly Goal[];
  feed: FeedAnswer;
}

/** Whom the parent has described. */
export interface Described {
  baby: BornBaby | null;
  pregnancy: PregnancyFormValues | null;
}

/**
 * Makes all profiles or none. Once there is one the welcome never returns, so what the device has to know of the answers
 * is stored before they are committed; and after they are inserted, so that a refusal leaves the device as it was.
 */
export async function finishWelcome(
  { write, chooseBaby }: Pick<DataState, 'write' | 'chooseBaby'>,
  settings: Settings,
  { baby, pregnancy }: Described,
): Promise<void> {
  const first = await write(async (db) => {
    const born = baby && (await createBaby(db, baby.values));
    const expected = pregnancy && (await createPregnancy(db, pregnancy));
    if (pregnancy && expected) void savePregnancyRole(expected.id, pregnancy.role);
    if (baby) setUpDevice(settings, baby);
    await preferencesStored();
    return born ?? expected;
  });
  if (first) chooseBaby(first.id);
  await writePreference(WELCOME_DONE, true);
  await writePreference(WELCOME_DRAFT, null);
}

function setUpDevice(settings: Settings, baby: BornBaby): void {
  // Who ticks nothing wants nothing hidden.
  const goals = baby.goals.length > 0 ? baby.goals : WELCOME_GOALS;
  settings.setActivityOrder(orderFor(goals));
  settings.setHiddenActivities(hiddenFor(goals));
  settings.setFeedMethod(feedMethodFor(baby.feed));

  const locale = phoneLocale();
  if (imperialFor(locale.regionCode, locale.measurementSystem)) {
    settings.setVolumeUnit('oz');
    settings.setWeightUnit('lb');
    settings.setLengthUnit('in');
  }
  void writePreference(FIRST_SLEEP_TIP, tipTargetFor(goals));
}
