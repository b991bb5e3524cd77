/*
 * Lays out an optional icon, a text and a `Toggle` in one row. The row holds no state and passes
 * `value` and `onChange` straight through to the switch, which also looks up the field lock for
 * itself.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import { RowText } from '../kit/row-text';
import { LARGE_TEXT } from '../theme/large-text';
import { useTheme } from '../theme/theme-context';
import { Toggle, type ToggleProps } from './toggle';

interface SwitchRowProps extends ToggleProps {
  icon?: IconName;
  label: string;
  hint?: string;
}

export function SwitchRow({ icon, label, hint, value, onChange }: SwitchRowProps) {
  const { colors, minTouch, space } = useTheme();
  // Works in two steps: above 1 the gap narrows, and from `LARGE_TEXT` on the icon goes too.
  const { fontScale } = useWindowDimensions();
  // Large text needs the room, or it would break long words in two.
  const row = { minHeight: minTouch, gap: fontScale > 1 ? space.sm : space.md, paddingVertical: space.sm };
  return (
    <View style={[styles.row, row]}>
      {icon && fontScale < LARGE_TEXT && <Icon name={icon} size="lg" color={colors.primary} />}
      <RowText title={label} hint={hint} />
      <Toggle label={label} value={value} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
