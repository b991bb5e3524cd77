/*
 * Puts a visible title over `Segmented` and passes the same title on as its label, while the rest
 * of the choice goes through untouched.
 */
import { View } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import { Segmented } from './segmented';
import type { Choice } from './select-option';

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
