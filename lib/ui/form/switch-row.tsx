import { StyleSheet, View } from 'react-native';

import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import { RowText } from '../kit/row-text';
import { useTheme } from '../theme/theme-context';
import { Toggle, type ToggleProps } from './toggle';

interface SwitchRowProps extends ToggleProps {
  icon?: IconName;
  label: string;
  hint?: string;
}

export function SwitchRow({ icon, label, hint, value, onChange }: SwitchRowProps) {
  const { colors, minTouch, space } = useTheme();
  return (
    <View style={[styles.row, { minHeight: minTouch, gap: space.md, paddingVertical: space.sm }]}>
      {icon && <Icon name={icon} size="lg" color={colors.primary} />}
      <RowText title={label} hint={hint} />
      <Toggle label={label} value={value} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
