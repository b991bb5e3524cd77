import { StyleSheet } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { SPEAKS_CHANGES } from '@/platform/screen/speaks-changes';

import { AppText, type AppTextProps } from './app-text';
import { useNow } from './use-now';

interface TickingTextProps extends Omit<AppTextProps, 'children'> {
  textAt: (now: number) => string;
}

/** A text that changes with the seconds. It is apart so that nothing around it is drawn again for it. */
export function TickingText({ textAt, style, ...text }: TickingTextProps) {
  // What is seen changes each second, what is heard each minute.
  const heard = textAt(useNow(MINUTE));
  return (
    <AppText aria-label={SPEAKS_CHANGES ? heard : undefined} {...text} style={[styles.steady, style]}>
      {textAt(useNow())}
    </AppText>
  );
}

const styles = StyleSheet.create({
  // Digits of one width, so that the text stands still.
  steady: { fontVariant: ['tabular-nums'] },
});
