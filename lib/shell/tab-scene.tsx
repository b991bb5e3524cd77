import { useNavigationState, useRoute } from 'expo-router/react-navigation';
import { Activity, type ReactNode, useEffect, useState } from 'react';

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

  useEffect(() => {
    const timer = setTimeout(() => setSeen(chosen), SWITCHED);
    return () => clearTimeout(timer);
  }, [chosen]);

  return <Activity mode={freezes && !chosen && !seen ? 'hidden' : 'visible'}>{children}</Activity>;
}
