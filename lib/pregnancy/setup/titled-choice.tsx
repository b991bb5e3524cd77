/*
 * Shows a bold title over a segmented control and gives the control the same title as its label;
 * the other props go through to Segmented untouched.
 */
import { View } from 'react-native';

import { Segmented } from '@/ui/form/segmented';
import type { Choice } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** Segments under a heading. */
export function TitledChoice<Value extends string>({ title, ...choice }: Choice<Value> & { title: string }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{title}</AppText>
      <Segmented label={title} {...choice} />
    </View>
  );
}
