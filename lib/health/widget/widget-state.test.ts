/*
 * Follows one diary through a running sleep, its end and a pregnancy, and compares what the widget
 * would get. The steps build on each other: the later ones need the entries made before.
 */
import { createEntry, updateEntry } from '@/data/records/entries';
import { t } from '@/i18n/i18n';
import { openDiary } from '@tests/open-diary';

import { readWidgetState } from './widget-state';

/**
 * Month 5 is June.
 */
const at = (hour: number) => new Date(2026, 5, 10, hour);

test('the widget follows the last sleep and feed, and says nothing of a pregnancy', async () => {
  const { db, baby, babyId } = await openDiary();
  const data = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  await createEntry(db, { babyId, kind: 'feed', startedAt: at(8), endedAt: at(8), data });
  // No end means that the sleep is still running.
  const sleep = await createEntry(db, { babyId, kind: 'sleep', startedAt: at(9), endedAt: null, data: {} });
  expect(await readWidgetState(db, baby, t)).toMatchObject({
    babyId,
    title: 'Vera',
    status: expect.stringMatching(/^Asleep since 9:00\sAM · Last feed at 8:00\sAM$/),
    asleep: true,
    since: at(9).getTime(),
    feedAt: at(8).getTime(),
    feedTemplate: 'Last feed {t} ago',
  });

  // Ending the sleep moves `since` from its start at 9 to its end at 10, as the time awake counts
  // from there.
  await updateEntry(db, sleep, { endedAt: at(10) });
  const awake = { stateLabel: 'Awake', asleep: false, since: at(10).getTime() };
  expect(await readWidgetState(db, baby, t)).toMatchObject(awake);

  // The feed and the sleep are still in the diary, so it is the pregnancy alone that hides them.
  const empty = {
    babyId: '',
    title: 'Zelto Baby',
    status: 'Tap a button to log',
    stateLabel: '',
    since: 0,
    feedAt: 0,
  };
  expect(await readWidgetState(db, { ...baby, pregnancy: { dueDate: '2027-01-01' } }, t)).toMatchObject(
    empty,
  );
});
