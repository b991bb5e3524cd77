import { ComingScreen } from '@/shell/coming-screen';

export default function HelloBabyScreen() {
  return <ComingScreen title="pregnancy.hello.kicker" />;
}
