import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { toggleItem } from '@/data/values/with-item';

import { AppText } from '../kit/app-text';
import { WrapRow } from '../kit/wrap-row';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AddSheet } from './add-sheet';
import { Chip } from './chip';
import { useSeen } from './use-seen';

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
  /** A line under one, chosen or not. */
  detailOf?: (key: string) => string | null | undefined;
  footer?: ReactNode;
  /** Takes the place of the sheet to type into. */
  onAdd?: () => void;
}

interface Item extends ChipOption {
  chosen: boolean;
  first: boolean;
  toggle: () => void;
}

/**
 * Several choices of a list, and own ones beside them. Those that were chosen when it opened come first. From then on each
 * keeps its place, chosen or not, and own ones stay in sight: the next press is on its way to one beside it.
 */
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
  const [opened] = useState({ selected, custom });
  const own = useSeen(custom);

  const palette = colors.activity[kind];
  const items: Item[] = [
    ...options.map((option) => ({
      ...option,
      chosen: selected.includes(option.key),
      first: opened.selected.includes(option.key),
      toggle: () => onToggle(option.key),
    })),
    ...own.map((text) => ({
      key: text,
      label: text,
      chosen: custom.includes(text),
      first: opened.custom.includes(text),
      toggle: () => onCustomChange(toggleItem(custom, text)),
    })),
  ];
  const count = items.filter(({ chosen }) => chosen).length;

  function add(text: string) {
    const option = options.find(({ label }) => isSameWord(label, text));
    if (option) {
      if (!selected.includes(option.key)) onToggle(option.key);
    } else if (text && !custom.some((other) => isSameWord(other, text))) {
      onCustomChange([...custom, text]);
    }
  }

  function draw({ key, label, chosen, first, toggle }: Item, index: number) {
    const detail = detailOf?.(key);
    const open = chosen && onOpenSelected;
    const mark = chosen ? 'close' : 'plus';
    // One that opens is as wide before it is chosen as after.
    const marked = first || onOpenSelected;
    return (
      <View key={`${index} ${key}`} style={styles.chip}>
        <Chip
          label={label}
          selected={chosen}
          tone={chosen ? palette : undefined}
          icon={open ? 'chevronRight' : marked ? mark : undefined}
          onPress={() => (open ? open(key) : toggle())}
        />
        {detail && (
          <AppText
            variant="caption"
            color={chosen ? palette.on : undefined}
            muted={!chosen}
            style={[styles.detail, { paddingHorizontal: space.sm }]}
          >
            {detail}
          </AppText>
        )}
      </View>
    );
  }

  return (
    <View role="group" aria-label={title} style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{count > 0 ? `${title} · ${count}` : title}</AppText>
      {items.some(({ first }) => first) && <WrapRow>{items.filter(({ first }) => first).map(draw)}</WrapRow>}
      <WrapRow>
        {items.filter(({ first }) => !first).map(draw)}
        <Chip label={addLabel} icon="plus" onPress={onAdd ?? (() => setAdding(true))} />
      </WrapRow>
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
  chip: { alignItems: 'flex-start', maxWidth: '100%', gap: 2 },
  detail: { maxWidth: '100%' },
});
