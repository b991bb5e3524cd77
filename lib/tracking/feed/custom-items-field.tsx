/*
 * Lets a parent collect texts: a field with an add button on top, then any remarks, then a chip
 * for each text so far, whose press takes it out again. Both the list and the text being typed
 * belong to the parent, which gets every change through callbacks and passes the new values back
 * in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { useFieldLocked } from '@/ui/form/field-lock';
import { TextField } from '@/ui/form/text-field';
import { IconButton } from '@/ui/kit/icon-button';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

interface CustomItemsFieldProps {
  label: string;
  placeholder: string;
  /**
   * The texts double as React keys, so they must differ from one another.
   */
  items: readonly string[];
  /**
   * Gets the whole list that is left after a chip is pressed, not the item that went.
   */
  onChange: (items: string[]) => void;
  /** What stands in the field for one more. */
  text: string;
  onChangeText: (text: string) => void;
  /**
   * Called by the add button and by the keyboard's done key alike, without the text and even when
   * the field is empty. Blanks and duplicates are for the parent to handle, as is emptying the
   * field.
   */
  onAdd: () => void;
  /** What is said of them, just below the field: the keyboard leaves little more in sight. */
  children?: ReactNode;
}

/** A list of texts that are typed one by one. */
export function CustomItemsField({
  label,
  placeholder,
  items,
  onChange,
  text,
  onChangeText,
  onAdd,
  children,
}: CustomItemsFieldProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  const { feed } = colors.activity;

  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.row, { gap: space.sm }]}>
        <View style={styles.input}>
          <TextField
            label={label}
            placeholder={placeholder}
            value={text}
            onChangeText={onChangeText}
            returnKeyType="done"
            onSubmitEditing={onAdd}
          />
        </View>
        <IconButton
          icon="plus"
          iconSize="md"
          label={t('common.add')}
          size={minTouch}
          color={feed.on}
          background={feed.soft}
          disabled={locked}
          onPress={onAdd}
        />
      </View>
      {children}
      {items.length > 0 && (
        <WrapRow>
          {items.map((item) => (
            <Chip
              key={item}
              label={item}
              icon="close"
              tone={feed}
              selected
              onPress={() => onChange(withItem(items, item, false))}
            />
          ))}
        </WrapRow>
      )}
    </View>
  );
}

/**
 * The button lines up with the bottom edge of the field, whatever height that takes.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  input: { flex: 1 },
});
