/*
 * Shows four rows that are ticked off one after another, then calls onDone without a press.
 * useTicks runs the timers and returns how many rows are done; the rows below that count get a
 * check, the others stay dimmed. The answers only shape the texts and the mascot, not the pace.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Sex } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { Icon } from '@/ui/kit/icon';
import { Mascot } from '@/ui/kit/mascot';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

import { StepTitle } from '../step-title';
import { foodsForAge } from '../welcome-rules';
import { FeatureRow } from './feature-row';

/**
 * The order here is the order of ticking, and the number of rows sets how long the step lasts.
 */
const ROWS = [
  { topic: 'vaccines', icon: 'syringe', kind: 'health' },
  { topic: 'growth', icon: 'growth', kind: 'growth' },
  { topic: 'foods', icon: 'food', kind: 'feed' },
  { topic: 'milestones', icon: 'milestone', kind: 'firsts' },
] as const;

/**
 * Without a sex there is a text of its own, for growth that comes later.
 */
const GROWTH_HINTS = { girl: 'growthGirl', boy: 'growthBoy', none: 'growthLater' } as const;

/** From one row to the next, and after the last. */
const CALM = { tick: 650, rest: 700 };
/**
 * For reduced motion: four rows take 4 × 150 + 300 = 900 ms, against 4 × 650 + 700 = 3300 ms at
 * the calm pace.
 */
const BRISK = { tick: 150, rest: 300 };

interface PrepProps {
  name: string;
  sex: Sex | 'none';
  age: number;
  onDone: () => void;
}

/** Ticks off what the answers have set up, and moves on by itself. */
export function Prep({ name, sex, age, onDone }: PrepProps) {
  const { t } = useTranslation();
  const { colors, iconSize, space } = useTheme();
  const ticked = useTicks(onDone);
  // At 0 foods the row stays but has no hint.
  const foods = foodsForAge(age);

  const hints = {
    vaccines: t('welcome.prep.vaccinesHint'),
    growth: t(`welcome.prep.${GROWTH_HINTS[sex]}`),
    foods: foods > 0 ? t('welcome.prep.foodsHint', { count: foods }) : undefined,
    milestones: t('welcome.prep.milestonesHint'),
  };
  return (
    <LiveView style={[styles.step, { gap: space.sm }]}>
      <View style={[styles.heading, { gap: space.sm, paddingBottom: space.md }]}>
        <Mascot size={96} sex={sex === 'girl' ? 'girl' : 'boy'} />
        <StepTitle style={styles.centered}>{t('welcome.prep.title', { name })}</StepTitle>
      </View>
      {ROWS.map(({ topic, ...look }, row) => (
        <FeatureRow
          key={topic}
          {...look}
          title={t(`welcome.prep.${topic}`)}
          hint={hints[topic]}
          dimmed={row >= ticked}
        >
          <View style={{ width: iconSize.md }}>
            {row < ticked && <Icon name="check" color={colors.activity[look.kind].on} />}
          </View>
        </FeatureRow>
      ))}
    </LiveView>
  );
}

/** How many rows are done. */
function useTicks(onDone: () => void): number {
  const reduced = useReducedMotion();
  // Held in state, so the pace is settled at the first render and a later change of the setting
  // doesn't start the ticking over.
  const [{ tick, rest }] = useState(reduced ? BRISK : CALM);
  const [ticked, setTicked] = useState(0);
  // Calls the latest onDone without making it a dependency. useWelcome makes a new `next` on every
  // render, which would otherwise restart the timers.
  const done = useEffectEvent(onDone);

  useEffect(() => {
    // At the calm pace the count becomes 1 after 650 ms and 4 after 2600 ms; done follows at 3300
    // ms.
    const timers = ROWS.map((_, row) => setTimeout(() => setTicked(row + 1), (row + 1) * tick));
    timers.push(setTimeout(() => done(), ROWS.length * tick + rest));
    // Leaving the step early must also stop the last timer, or it would still move the welcome on.
    return () => timers.forEach((timer) => clearTimeout(timer));
  }, [tick, rest]);

  return ticked;
}

const styles = StyleSheet.create({
  step: { flexGrow: 1, justifyContent: 'center' },
  heading: { alignItems: 'center' },
  centered: { textAlign: 'center' },
});
