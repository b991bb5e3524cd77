import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText } from '../kit/app-text';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AddSheet } from './add-sheet';
import { Chip } from './chip';

interface ChipOption {
  key: string;
  label: string;
}

interface ChipPickerProps {
  title: string;
  options: readonly ChipOption[];
  /** The keys of the chosen options. */
  selected: readonly string[];
  onToggle: (key: string) => void;
  /** What was added by hand. */
  custom: readonly string[];
  onCustomChange: (custom: string[]) => void;
  /** Whose colours the chosen ones take. */
  kind: PaletteName;
  addLabel: string;
  addPlaceholder: string;
  /** Makes a press on a chosen one open it instead of removing it. Own texts are their own keys. */
  onOpenSelected?: (key: string) => void;
  /** A line under a chosen one. */
  detailOf?: (key: string) => string | null | undefined;
  footer?: ReactNode;
  /** Takes the place of the sheet to type into. */
  onAdd?: () => void;
}

/** Several choices of a list, and own ones beside them. */
export function ChipPicker({
  title,
  options,
  selected,
  onToggle,
  custom,
  onCustomChange,
  kind,
  addLabel,
  addPlaceholder,
  onOpenSelected,
  detailOf,
  footer,
  onAdd,
}: ChipPickerProps) {
  const { colors, space } = useTheme();
  const [adding, setAdding] = useState(false);

  const palette = colors.activity[kind];
  const isChosen = (option: ChipOption) => selected.includes(option.key);
  const chosen = [
    ...options.filter(isChosen).map((option) => ({ ...option, remove: () => onToggle(option.key) })),
    ...custom.map((text) => ({
      key: text,
      label: text,
      remove: () => onCustomChange(custom.filter((other) => other !== text)),
    })),
  ];

  function add(text: string) {
    const option = options.find(({ label }) => isSameWord(label, text));
    if (option) {
      if (!isChosen(option)) onToggle(option.key);
    } else if (text && !custom.some((other) => isSameWord(other, text))) {
      onCustomChange([...custom, text]);
    }
  }

  const chips = [styles.chips, { gap: space.sm }];
  return (
    <View role="group" aria-label={title} style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{chosen.length > 0 ? `${title} · ${chosen.length}` : title}</AppText>
      {chosen.length > 0 && (
        <View style={chips}>
          {chosen.map(({ key, label, remove }, index) => {
            const detail = detailOf?.(key);
            return (
              <View key={`${index} ${key}`} style={styles.chosen}>
                <Chip
                  label={label}
                  selected
                  tone={palette}
                  icon={onOpenSelected ? 'chevronRight' : 'close'}
                  onPress={() => (onOpenSelected ? onOpenSelected(key) : remove())}
                />
                {detail && (
                  <AppText
                    variant="caption"
                    color={palette.on}
                    style={[styles.detail, { paddingHorizontal: space.sm }]}
                  >
                    {detail}
                  </AppText>
                )}
              </View>
            );
          })}
        </View>
      )}
      <View style={chips}>
        {options
          .filter((option) => !isChosen(option))
          .map(({ key, label }) => (
            <Chip key={key} label={label} selected={false} onPress={() => onToggle(key)} />
          ))}
        <Chip label={addLabel} icon="plus" onPress={onAdd ?? (() => setAdding(true))} />
      </View>
      {footer}
      <AddSheet
        visible={adding}
        onClose={() => setAdding(false)}
        title={addLabel}
        label={title}
        placeholder={addPlaceholder}
        onAdd={add}
      />
    </View>
  );
}

/** A label may have a space that doesn't break, where a keyboard gives a plain one. */
function isSameWord(a: string, b: string): boolean {
  return a.normalize('NFKC').toLowerCase() === b.normalize('NFKC').toLowerCase();
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chosen: { alignItems: 'flex-start', maxWidth: '100%', gap: 2 },
  detail: { maxWidth: '100%' },
});
