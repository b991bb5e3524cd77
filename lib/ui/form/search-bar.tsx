/*
 * Shows a search field whose text belongs to the caller: typing and clearing both go out through
 * onChangeText, and the field changes once the new value comes back. Around it stand parts that
 * depend on the props, namely a result count, a clear button while there is text, and a filter
 * button beside the pill.
 */
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { IconButton } from '../kit/icon-button';
import type { ActivityPalette } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { FilterButton } from './filter-button';
import { NO_OUTLINE } from './no-outline';

/**
 * The clear button answers to touches this far outside its edges, too.
 */
const CLEAR_REACH = 8;

interface SearchBarProps extends Pick<TextInputProps, 'autoCapitalize' | 'maxLength'> {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  /** How many results there are. */
  count?: number;
  /**
   * Without this handler there is no filter button, and activeFilters and palette have no effect.
   */
  onFilters?: () => void;
  activeFilters?: number;
  palette?: ActivityPalette;
}

export function SearchBar({
  value,
  onChangeText,
  placeholder,
  count,
  onFilters,
  activeFilters = 0,
  palette,
  autoCapitalize,
  maxLength,
}: SearchBarProps) {
  const { t } = useTranslation();
  const { colors, fonts, fontSize, minTouch, radius, shadow, space } = useTheme();

  // Padding is set on the left only. On the right, the clear button or the count's own padding
  // keeps the distance.
  const pill = {
    minHeight: minTouch,
    paddingLeft: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: shadow,
  };
  const input = {
    minHeight: minTouch,
    padding: space.sm,
    fontFamily: fonts.bodyBold,
    fontSize: fontSize.body,
    color: colors.text,
  };

  // The placeholder is also the field's spoken name, as there is no other label. A count of 0 is
  // shown, since only undefined hides it. It drops its side padding once there is text, because
  // the clear button then follows it.
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <View style={[styles.pill, pill]}>
        <Icon name="search" size="sm" color={colors.textMuted} />
        <TextInput
          aria-label={placeholder}
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          placeholderTextColor={colors.textMuted}
          autoCapitalize={autoCapitalize}
          maxLength={maxLength}
          autoCorrect={false}
          spellCheck={false}
          returnKeyType="search"
          style={[styles.input, input]}
        />
        {count !== undefined && (
          <AppText variant="caption" muted style={{ paddingHorizontal: value ? 0 : space.md }}>
            {count}
          </AppText>
        )}
        {value !== '' && (
          <IconButton
            icon="close"
            label={t('common.clearSearch')}
            size={minTouch}
            hitSlop={CLEAR_REACH}
            onPress={() => onChangeText('')}
          />
        )}
      </View>
      {onFilters && <FilterButton active={activeFilters} palette={palette} onPress={onFilters} />}
    </View>
  );
}

/**
 * The input takes the space that is left, and minWidth 0 lets it shrink below the width of its
 * content, so that the count and the clear button stay inside the pill.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  pill: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, ...NO_OUTLINE },
});
