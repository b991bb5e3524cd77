import { formatClock } from '@/data/time/format-time';

import {
  AWAKE_MAX_MS,
  awakeContent,
  type LiveTimerContent,
  type LiveTimerLook,
  sleepBody,
  sleepContent,
} from './live-notification';

const MOST_WAKINGS = 30;

/** Whose text stands for the time that a press fills in. */
const SOME_TIME = new Date(2000, 0, 1, 3, 7);
const AFTER_ONE = new Date(2000, 0, 1, 1, 7);

type Content = Pick<LiveTimerContent, 'title' | 'url' | 'color' | 'onColor' | 'actions'>;

/**
 * What the notifications of sleeping and being awake say, for whoever has to draw them without the diary. "{{time}}"
 * stands for the time at which it began, "SLEEPID" for the entry.
 */
export interface SleepTemplate extends SleepTexts {
  babyId: string;
  lang: string;
  channelName: string;
  awakeTimer: boolean;
  awakeMaxMs: number;
  /** For a press between one and two, whose time has another article in some languages. */
  atOne: SleepTexts;
}

interface SleepTexts {
  /** With a body for every number of wakings, from none on. */
  sleep: Content & { bodies: string[] };
  awake: Content & { body: string };
}

export function buildSleepTemplate(babyId: string, options: LiveTimerLook, lang: string): SleepTemplate {
  return {
    babyId,
    lang,
    channelName: options.t('notifications.channel'),
    awakeTimer: options.awakeTimer,
    awakeMaxMs: AWAKE_MAX_MS,
    ...textsAt(SOME_TIME, babyId, options),
    atOne: textsAt(AFTER_ONE, babyId, options),
  };
}

function textsAt(time: Date, babyId: string, options: LiveTimerLook): SleepTexts {
  const asleep = sleepContent({ id: 'SLEEPID', babyId, startedAt: time, data: {} }, options);
  const awake = awakeContent(babyId, time, options);
  const texts: SleepTexts = {
    sleep: {
      ...contentOf(asleep),
      bodies: Array.from({ length: MOST_WAKINGS + 1 }, (_, wakings) => sleepBody(options.t, time, wakings)),
    },
    awake: { ...contentOf(awake), body: awake.body },
  };
  return JSON.parse(JSON.stringify(texts).replaceAll(formatClock(time), '{{time}}'));
}

function contentOf({ title, url, color, onColor, actions }: LiveTimerContent): Content {
  return { title, url, color, onColor, actions: actions?.map(({ nextBodies: _, ...action }) => action) };
}
