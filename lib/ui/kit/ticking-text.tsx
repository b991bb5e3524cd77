import { AppText, type AppTextProps } from './app-text';
import { useNow } from './use-now';

interface TickingTextProps extends Omit<AppTextProps, 'children'> {
  textAt: (now: number) => string;
}

/** A text that changes with the seconds. It is apart so that nothing around it is drawn again for it. */
export function TickingText({ textAt, ...text }: TickingTextProps) {
  return <AppText {...text}>{textAt(useNow())}</AppText>;
}
