/*
 * Renders the choices of a menu as labelled circles. What they share, such as the accent and the
 * panel's colours, comes through OpenMenuContext, so rows needn't pass it down, but an option
 * can't be rendered without that provider. Choices turns a list of values into options, and
 * ChoicesOrNone puts one for `none` before them. They hold no selection of their own: a tap calls
 * back, and the ring moves once the caller passes a new `chosen`.
 */
import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import type { ActivityPalette, ThemeColors } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

export const THIN_STROKE = 0.75;

interface OpenMenu {
  label: string;
  accent: ActivityPalette;
  /** Around what is selected. */
  ring: string;
  /** Of the panel that the options stand on. They themselves are drawn in those of the card, which is light at night too. */
  panel: ThemeColors;
}

/** What the options of the open menu know of it. */
export const OpenMenuContext = createContext<OpenMenu | null>(null);

export function useOpenMenu() {
  // The context starts as null, so a misplaced option fails here with a clear message instead of
  // on a missing colour later.
  const menu = useContext(OpenMenuContext);
  if (!menu) throw new Error('An option must stand in a menu of a <StudioBar>');
  return menu;
}

interface OptionProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  /** Of its circle: the accent, unless given. */
  fill?: string;
  /** In place of a drawing. */
  icon?: IconName;
  /**
   * Ignored when `icon` is given.
   */
  children?: ReactNode;
}

/** One choice of a menu: a drawing in a circle. */
export function Option({ label, selected, onPress, fill, icon, children }: OptionProps) {
  const { fontSize, space } = useTheme();
  const { label: menuLabel, accent, ring, panel } = useOpenMenu();
  // Keeps room for two lines of caption even if one is used, so options stay equally high. At a
  // font size of 10 the lines are 12 high and the minimum is 24.
  const small = { fontSize: fontSize.tab, lineHeight: 1.2 * fontSize.tab, minHeight: 2.4 * fontSize.tab };
  // The ring's border is there even when unselected, only transparent, so selecting an option
  // doesn't shift its drawing. A caption that would repeat the menu's label is left out, while
  // aria-label keeps it for screen readers.
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.option, { gap: space.xs }, pressed && styles.pressed]}
    >
      <View aria-hidden style={[styles.ring, { borderColor: selected ? ring : 'transparent' }]}>
        <View style={[styles.disc, { backgroundColor: fill ?? accent.base }]}>
          {icon ? <Icon name={icon} color={accent.on} /> : children}
        </View>
      </View>
      {label !== menuLabel && (
        <AppText
          variant="caption"
          color={selected ? panel.text : panel.textMuted}
          numberOfLines={2}
          style={[styles.label, small]}
        >
          {label}
        </AppText>
      )}
    </Pressable>
  );
}

export function NoneOption(option: Pick<OptionProps, 'selected' | 'onPress'>) {
  const { t } = useTranslation();
  const { accent } = useOpenMenu();
  return (
    <Option {...option} label={t('share.none')}>
      <Icon name="ban" color={accent.onMuted} thin={THIN_STROKE} />
    </Option>
  );
}

/**
 * `chosen` is unknown so that a row can pass a field that may be absent or hold a value outside
 * the list.
 */
interface ChoicesProps<Value> {
  values: readonly Value[];
  chosen: unknown;
  onChoose: (value: Value) => void;
  labelOf: (value: Value) => string;
  previewOf: (value: Value) => ReactNode;
  fillOf?: (value: Value) => string;
}

/** An option for each of the values that one field can have. */
export function Choices<const Value extends string | number>({
  values,
  chosen,
  onChoose,
  labelOf,
  previewOf,
  fillOf,
}: ChoicesProps<Value>) {
  // Compared strictly, so a `chosen` that isn't among the values selects none of them. The values
  // are also the keys and must not repeat.
  return values.map((value) => (
    <Option
      key={value}
      label={labelOf(value)}
      selected={value === chosen}
      fill={fillOf?.(value)}
      onPress={() => onChoose(value)}
    >
      {previewOf(value)}
    </Option>
  ));
}

/** The same, after one for `none`. */
export function ChoicesOrNone<const Value extends string>(
  choices: Omit<ChoicesProps<Value>, 'onChoose'> & { onChoose: (value: NoInfer<Value> | 'none') => void },
) {
  // `none` gets its own option here and shouldn't be among the values as well, or it would appear
  // twice.
  return (
    <>
      <NoneOption selected={choices.chosen === 'none'} onPress={() => choices.onChoose('none')} />
      <Choices<Value> {...choices} />
    </>
  );
}

export function Separator() {
  const { space } = useTheme();
  const { panel } = useOpenMenu();
  // Takes its height from stretching, so it needs a parent that lays its children out in a row.
  return <View style={[styles.separator, { margin: space.xs, backgroundColor: panel.border }]} />;
}

/**
 * The ring's 62 less border and padding of 3 on both sides leaves a disc of 50, hence its radius
 * of 25.
 */
const styles = StyleSheet.create({
  option: { width: 76, alignItems: 'center' },
  pressed: { opacity: 0.6 },
  ring: { width: 62, height: 62, padding: 3, borderWidth: 3, borderRadius: 31 },
  disc: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 25, overflow: 'hidden' },
  label: { alignSelf: 'stretch', textAlign: 'center' },
  separator: { width: 1, alignSelf: 'stretch' },
});
