/*
 * Lays out one panel of the picker: a header with a close button, then a button for each choice,
 * all in one scrolling list. The parent owns the state and hears of presses through onChoose. With
 * onReturn the panel counts as lying behind: it is dimmed, its buttons are locked, and a
 * transparent layer over the list turns a press into a return.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Pressable } from '@/platform/screen/pressable';
import { CloseButton } from '@/ui/frame/close-button';
import { useTheme } from '@/ui/theme/theme-context';

import { EntryChoiceButton } from './entry-choice-button';
import type { EntryChoice } from './entry-choices';

interface EntryPickerPanelProps {
  width: number;
  title: ReactNode;
  /**
   * Labels serve as React keys, so no two choices of one list may share a label.
   */
  choices: readonly EntryChoice[];
  onChoose: (choice: EntryChoice) => void;
  /** While another panel lies in front, a press anywhere on this one asks to come back to it. */
  onReturn?: () => void;
}

export function EntryPickerPanel({ width, title, choices, onChoose, onReturn }: EntryPickerPanelProps) {
  const { space } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  // The insets are added to the padding of the scrolled content, so the list can scroll under the
  // system bars.
  const content = {
    gap: space.md,
    padding: space.lg,
    paddingTop: space.lg + top,
    paddingBottom: space.lg + bottom,
  };
  return (
    <View style={[{ width }, onReturn && styles.behind]}>
      <ScrollView contentContainerStyle={content}>
        <View style={[styles.header, { gap: space.md }]}>
          {title}
          <CloseButton />
        </View>
        {choices.map((choice) => (
          <EntryChoiceButton
            key={choice.label}
            choice={choice}
            locked={onReturn !== undefined}
            onPress={() => onChoose(choice)}
          />
        ))}
      </ScrollView>
      {onReturn && <Pressable aria-hidden tabIndex={-1} onPress={onReturn} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  behind: { opacity: 0.5 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
