import { router } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { Animated, type ScrollViewInstance, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { lastLoss } from '@/data/pregnancy/last-loss';
import { takeBackButton } from '@/platform/screen/back-button';
import { useSync } from '@/sync/sync-context';
import { ScreenBody } from '@/ui/frame/screen-body';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { useEntrance } from '@/ui/kit/use-entrance';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

import { AfterLoss } from './after-loss';
import { ProgressRow } from './progress-row';
import { Restoring } from './restoring';
import { StepButtons } from './step-buttons';
import { StepContent } from './steps/step-content';
import { useFinish } from './use-finish';
import type { Welcome } from './use-welcome';

const SLIDE = { distance: 24, duration: 260 };

/** The way into the app: a question at a time, until there is a profile. */
export function WelcomeFlow({ welcome }: { welcome: Welcome }) {
  const { babies, chosenBaby } = useData();
  const loss = useLiveQuery(lastLoss, []);
  const { initialSyncing } = useSync();
  const { bottom } = useSafeAreaInsets();
  const focused = useScreenFocused();
  const reduced = useReducedMotion();
  const ending = useFinish(welcome);
  const scroller = useRef<ScrollViewInstance>(null);
  const { step, questions } = welcome;

  // By a bookmark, or because the family's diary has arrived. Finishing leaves by itself, when it is through.
  const hasDiary = chosenBaby !== null && !ending.finishing;
  useEffect(() => {
    if (hasDiary && focused) router.dismissTo('/');
  }, [hasDiary, focused]);

  useEffect(() => {
    scroller.current?.scrollTo({ y: 0, animated: false });
  }, [step]);

  // Left to itself, the phone's back button would end the app, and with it the answers about a pregnancy.
  const restoring = initialSyncing && !chosenBaby;
  const asking = focused && !chosenBaby && !restoring && !ending.finishing && questions.includes(step);
  const back = useEffectEvent(welcome.back);
  useEffect(() => {
    if (asking) return takeBackButton(() => back());
  }, [asking]);

  if (hasDiary) return null;
  if (restoring) return <Restoring />;
  // Where a forgotten diary is left, there was a loss, however long ago.
  if (step === 'welcome' && (loss !== null || babies.length > 0)) {
    return loss !== undefined && <AfterLoss loss={loss} onBegin={welcome.next} />;
  }

  // Once what has been added is drawn.
  const showEnd = () => requestAnimationFrame(() => scroller.current?.scrollToEnd({ animated: !reduced }));

  // What is still to be ticked stands at the end of the page.
  const finishPregnancy = () => {
    if (!welcome.answers.consent) showEnd();
    ending.finishPregnancy();
  };

  return (
    <TopSafeArea style={[styles.fill, { paddingBottom: bottom }]}>
      {questions.includes(step) && (
        <ProgressRow step={questions.indexOf(step) + 1} total={questions.length} onBack={welcome.back} />
      )}
      <ScreenBody
        ref={scroller}
        bar={step !== 'prep' && <StepButtons welcome={welcome} ending={{ ...ending, finishPregnancy }} />}
      >
        <SlideIn key={step}>
          <StepContent welcome={welcome} onGrow={showEnd} />
        </SlideIn>
      </ScreenBody>
    </TopSafeArea>
  );
}

function SlideIn({ children }: { children: ReactNode }) {
  const { space } = useTheme();
  const progress = useEntrance(0, SLIDE.duration);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [SLIDE.distance, 0] });
  return (
    <Animated.View style={[styles.grow, { gap: space.lg, opacity: progress, transform: [{ translateX }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
});
