/*
 * Shows the details of one thing in a bottom sheet. useDetailSheet keeps which item is shown apart
 * from whether the sheet is visible: a screen calls open with an item, renders DetailSheet for it
 * and spreads opening into the sheet, whose onClose hides it again. DetailBlock lays out a
 * labelled text beside an optional icon.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface Opening {
  visible: boolean;
  onClose: () => void;
}

/** Which of a screen's things has its sheet open. It stays the `item` while the sheet slides out. */
export function useDetailSheet<Item>() {
  const [item, setItem] = useState<Item>();
  const [visible, setVisible] = useState(false);
  // Another item simply replaces the last one; nothing has to be reset in between.
  function open(next: Item) {
    setItem(next);
    setVisible(true);
  }
  const opening: Opening = { visible, onClose: () => setVisible(false) };
  return { item, open, opening };
}

interface DetailSheetProps extends Opening {
  title: string;
  /** Beside the title. */
  picture?: ReactNode;
  /** Under the title. */
  badge?: ReactNode;
  /**
   * Stands below the scroll area, so it doesn't scroll away with the children.
   */
  footer?: ReactNode;
  /** Scrolls where it doesn't fit. */
  children: ReactNode;
}

export function DetailSheet({ title, picture, badge, footer, children, ...opening }: DetailSheetProps) {
  const { space } = useTheme();
  // Out to the sheet's edges, so that the shadows of cards aren't cut off.
  const edges = { marginHorizontal: -space.lg, marginVertical: -space.sm };
  // The padding gives back just what the negative margins in edges take, so the content still
  // lines up with the head while the scroll area reaches further out.
  const content = { gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.sm };
  return (
    <BottomSheet {...opening} label={title}>
      <View style={[styles.head, { gap: space.md }]}>
        {picture}
        <View style={[styles.texts, { gap: space.xs }]}>
          <AppText role="heading" variant="title">
            {title}
          </AppText>
          {badge}
        </View>
      </View>
      <ScrollView style={[styles.body, edges]} contentContainerStyle={content}>
        {children}
      </ScrollView>
      {footer}
    </BottomSheet>
  );
}

export function DetailBlock({ icon, label, text }: { icon?: ReactNode; label: string; text: string }) {
  const { space } = useTheme();
  return (
    <View style={[styles.block, { gap: space.md }]}>
      {icon}
      <View style={styles.texts}>
        <AppText variant="label" muted>
          {label}
        </AppText>
        <AppText>{text}</AppText>
      </View>
    </View>
  );
}

/**
 * In body, flexGrow: 0 undoes the ScrollView's own growing, so short content doesn't stretch the
 * sheet.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  block: { flexDirection: 'row' },
  texts: { flex: 1 },
  body: { flexGrow: 0 },
});
