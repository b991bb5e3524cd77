/*
 * Stays blank while data loads or the welcome state is missing, then hands that state to the flow.
 */
import { useData } from '@/data/diary/data-context';
import { useWelcome } from '@/guide/welcome/use-welcome';
import { WelcomeFlow } from '@/guide/welcome/welcome-flow';

export default function WelcomeScreen() {
  const { loading } = useData();
  const welcome = useWelcome();
  return loading || !welcome ? null : <WelcomeFlow welcome={welcome} />;
}
