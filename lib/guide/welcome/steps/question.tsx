/*
 * Lays out a step that asks something: a small line above, the title, a hint, and then the fields
 * or cards. The title is a StepTitle, which takes the screen reader to itself unless takesReader
 * is false; left out, it counts as true.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { StepTitle } from '../step-title';

interface QuestionProps {
  /**
   * May be '', as a baby's name can be; it then draws nothing.
   */
  eyebrow?: string;
  title: string;
  hint?: string;
  /** Off where a field takes the focus. */
  takesReader?: boolean;
  children: ReactNode;
}

export function Question({ eyebrow, title, hint, takesReader, children }: QuestionProps) {
  const { space } = useTheme();
  return (
    <>
      <View style={{ gap: space.xs }}>
        {eyebrow ? (
          <AppText variant="tag" muted>
            {eyebrow}
          </AppText>
        ) : null}
        <StepTitle takesReader={takesReader}>{title}</StepTitle>
        {hint ? <AppText muted>{hint}</AppText> : null}
      </View>
      <View style={{ gap: space.md }}>{children}</View>
    </>
  );
}
