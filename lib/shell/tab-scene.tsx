import { useNavigationState, useRoute } from 'expo-router/react-navigation';
import { Activity, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

/** Longer than one tab takes to make way for the next. */
const SWITCHED = 300;

interface TabSceneProps {
  /** Stands still while another tab is chosen, and catches up when it comes back. */
  freezes: boolean;
  children?: ReactNode;
}

/** What is around the screen of each tab. */
export function TabScene({ freezes, children }: TabSceneProps) {
  const { key } = useRoute();
  const chosen = useNavigationState((state) => state.routes[state.index]?.key === key);
  const [seen, setSeen] = useState(true);
  const language = useLanguageWhileAway(chosen);

  useEffect(() => {
    const timer = setTimeout(() => setSeen(chosen), SWITCHED);
    return () => clearTimeout(timer);
  }, [chosen]);

  return (
    <Activity key={language} mode={freezes && !chosen && !seen ? 'hidden' : 'visible'}>
      {/* A tab that is drawn ahead lies under the chosen one, where a browser would read it out all the same. */}
      <View aria-hidden={!chosen} style={styles.fill}>
        {children}
      </View>
    </Activity>
  );
}

/**
 * The language that the screen was first drawn in, until it changes while another tab is chosen. Clock times and ages
 * are written by plain functions, whose results a screen keeps: it has to start afresh to write them anew.
 */
function useLanguageWhileAway(chosen: boolean): string {
  const { language } = useTranslation();
  const [drawnIn, setDrawnIn] = useState(language);
  if (chosen || drawnIn === language) return drawnIn;
  setDrawnIn(language);
  return language;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
