/*
 * Draws a design as a radio choice, with its miniature in a box, its name below and, if there is
 * an `onDelete`, a button in the corner. The ring and the name take their colours from the open
 * menu's context, while the delete button takes its own from the surrounding theme.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { useOpenMenu } from '../bar/option';

export interface DesignCardProps {
  name: string;
  selected: boolean;
  onPress?: () => void;
  onDelete?: () => void;
}

/** A design in small: its miniature on the colour `bg`. */
export function DesignCard({
  name,
  selected,
  bg,
  onPress,
  onDelete,
  children,
}: DesignCardProps & { bg: string; children?: ReactNode }) {
  const { t } = useTranslation();
  const { colors, fontSize, radius, space } = useTheme();
  const { panel, ring } = useOpenMenu();
  // An unselected box has a border too, only transparent, so that selecting it doesn't shift or
  // shrink the miniature.
  const box = { borderRadius: radius.md, borderColor: selected ? ring : 'transparent', backgroundColor: bg };
  // The delete button stands beside the `Pressable` and not in it, so deleting doesn't also choose
  // the design. Its label includes the name, which tells the buttons of several cards apart for a
  // screen reader. The `hitSlop` makes its 26 units 46 to the touch.
  return (
    <View style={styles.card}>
      <Pressable
        role="radio"
        aria-checked={selected}
        aria-label={name}
        onPress={onPress}
        style={[styles.choice, { gap: space.xs }]}
      >
        <View aria-hidden style={[styles.box, box]}>
          {children}
        </View>
        <AppText
          variant="caption"
          color={selected ? panel.text : panel.textMuted}
          oneLine
          style={[styles.name, { fontSize: fontSize.tab }]}
        >
          {name}
        </AppText>
      </Pressable>
      {onDelete && (
        <IconButton
          icon="close"
          iconSize={14}
          size={26}
          hitSlop={10}
          label={`${t('share.photo.design.delete')} · ${name}`}
          color={colors.text}
          background={colors.surface}
          onPress={onDelete}
          style={[styles.delete, { borderColor: colors.border }]}
        />
      )}
    </View>
  );
}

/**
 * The box is centred, 4 from each side of the card (84 − 76 = 8), so the button at `right: 6` lies
 * 2 inside the box's edge.
 */
const styles = StyleSheet.create({
  card: { width: 84 },
  choice: { alignItems: 'center' },
  box: {
    width: 76,
    height: 92,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  name: { alignSelf: 'stretch', textAlign: 'center' },
  delete: { position: 'absolute', top: 2, right: 6, borderWidth: 1 },
});
