/*
 * Shows one answer as a card to press, with an optional icon and hint, and marks it by border and
 * check mark when it is selected. The card keeps no state: a press only calls `onPress`, and the
 * parent sends back `selected`. Within a locked field it can't be pressed.
 */
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';

import { useFieldLocked } from '../form/field-lock';
import { Card } from '../kit/card';
import { IconBubble } from '../kit/icon-bubble';
import type { IconName } from '../kit/icons';
import { RowText } from '../kit/row-text';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { BADGE_SIZE, CheckBadge } from './check-badge';

/** As high as the icon bubble beside it. */
const ICON_ROW_HEIGHT = 44;

interface ChoiceCardProps {
  title: string;
  hint?: string;
  icon?: IconName;
  /** Whose colours the icon has; without it there is no icon. */
  kind?: PaletteName;
  selected: boolean;
  /** One of several answers that can be chosen together. */
  multi?: boolean;
  /** One of several answers that exclude each other. */
  radio?: boolean;
  onPress: () => void;
}

export function ChoiceCard({
  title,
  hint,
  icon,
  kind,
  selected,
  multi = false,
  radio = false,
  onPress,
}: ChoiceCardProps) {
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  // Takes both: an icon without a `kind` has no colours and isn't shown.
  const bubble = icon && kind ? { name: icon, palette: colors.activity[kind] } : null;
  // Text and check mark share this height, 44 beside an icon and 28 without one, so they line up
  // in the row.
  const minHeight = bubble ? ICON_ROW_HEIGHT : BADGE_SIZE;
  // The border is there when unselected too, only transparent; otherwise choosing a card would
  // shift its content. The check mark keeps its slot for the same reason, or floats over the
  // corner if there is a hint.
  const look = {
    gap: space.md,
    minHeight: minTouch,
    padding: space.md,
    borderColor: selected ? colors.meaning.chosen.depth : 'transparent',
  };
  return (
    <Pressable
      {...stateOf(selected, multi, radio)}
      {...shownName(title, hint)}
      disabled={locked}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card style={[styles.card, look]}>
        {bubble && <IconBubble {...bubble} />}
        <RowText title={title} hint={hint} style={[styles.texts, bubble && { minHeight }]} />
        {hint ? (
          selected && <CheckBadge corner />
        ) : (
          <View style={[styles.slot, { minHeight }]}>{selected && <CheckBadge />}</View>
        )}
      </Card>
    </Pressable>
  );
}

/**
 * The role decides which state is announced: checkboxes and radios are checked, a plain button is
 * selected. `multi` wins if both flags are set.
 */
function stateOf(selected: boolean, multi: boolean, radio: boolean) {
  if (multi) return { role: 'checkbox', 'aria-checked': selected } as const;
  if (radio) return { role: 'radio', 'aria-checked': selected } as const;
  return { role: 'button', 'aria-selected': selected } as const;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', borderWidth: 2 },
  pressed: { opacity: 0.8 },
  texts: { gap: 2, justifyContent: 'center' },
  slot: { width: BADGE_SIZE, justifyContent: 'center' },
});
