/*
 * Draws a pressable row with an icon, a title and perhaps a hint. The field lock around it decides
 * whether it can be pressed and how it is dimmed, while danger changes only the colour.
 */
import type { PressableProps } from 'react-native';

import { shownName } from '@/platform/screen/shown-name';

import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import { PressRow } from '../kit/press-row';
import { RowText } from '../kit/row-text';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';

interface ActionRowProps extends Pick<PressableProps, 'aria-expanded'> {
  icon: IconName;
  title: string;
  hint?: string;
  /** For what takes something away. */
  danger?: boolean;
  onPress: () => void;
}

/** A row that does something on the spot. */
export function ActionRow({ icon, title, hint, danger = false, ...pressable }: ActionRowProps) {
  const { colors } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const color = danger ? colors.danger : colors.text;
  // The passed props are spread first, so the role, the name and the lock set after them win.
  return (
    <PressRow {...pressable} role="button" {...shownName(title, hint)} disabled={locked} style={dim}>
      <Icon name={icon} color={color} />
      <RowText title={title} hint={hint} color={color} />
    </PressRow>
  );
}
