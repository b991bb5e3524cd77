/*
 * Shows either a scrolling list of menus with Save and Export beneath it, or the row of options of
 * one menu with a Done button. The caller decides which: `open` comes in as a prop, and a press
 * only calls `onOpen` with an id or null. The list is unmounted while a menu is open, so its
 * scroll offset is kept one level up and put back when the list returns. Options get the menu's
 * label and colours through a context, not through props.
 */
import { type ComponentRef, type ReactNode, type RefObject, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Enter } from '@/ui/kit/enter';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import type { ActivityPalette } from '@/ui/theme/theme';
import { LightTheme, useTheme } from '@/ui/theme/theme-context';

import { cycled } from '../drawings/lists';
import { IconLabelButton } from './icon-label-button';
import { OpenMenuContext, THIN_STROKE } from './option';

/**
 * Keys of `colors.activity`, picked by a menu's place and not by its id, so a menu inserted in
 * front changes the colours of those after it. `as const` keeps them literal keys, which the
 * lookup needs.
 */
const BUBBLE_KINDS = ['diaper', 'feed', 'firsts', 'growth', 'sleep', 'routine', 'pump', 'health'] as const;

/**
 * `options` and `extra` are ready-made nodes that the bar only places. The `id` is both React key
 * and what `open` is compared with, so it must be unique: of two alike, only the first could be
 * opened.
 */
export interface BarMenu {
  id: string;
  icon: IconName;
  label: string;
  /** Its row. */
  options: ReactNode;
  /** What stands under the row. */
  extra?: ReactNode;
}

interface StudioBarProps {
  menus: readonly BarMenu[];
  /** The id of the open menu. Without one, or with one that there isn't, it lists them all. */
  open: string | null;
  onOpen: (id: string | null) => void;
  accent: ActivityPalette;
  /** `name` is that of the current design. */
  save: { name: string; enabled: boolean; onPress: () => void };
  onShare: () => void;
  /** The keyboard leaves little room: while a text is typed, the card needs that of the options. */
  low: boolean;
}

/** The panel under a card: its menus with Save and Export, or the options of one. */
export function StudioBar({ menus, open, onOpen, accent, save, onShare, low }: StudioBarProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // A ref and not state, as scrolling needs no new render. It has to live here: `MenuList` goes
  // away when a menu opens, and would lose one of its own.
  const scrolledRef = useRef(0);
  // Undefined for null and for an unknown id alike, so both end at the list.
  const menu = menus.find(({ id }) => id === open);
  const padded = { gap: space.sm, paddingHorizontal: space.md };

  // The key of `Enter` changes with the open menu, so React mounts it and its content anew at each
  // switch. What must outlast that, such as `scrolledRef`, belongs above it.
  return (
    <Enter key={menu?.id} duration={220} distance={10} style={{ gap: space.sm, paddingTop: space.md }}>
      {menu ? (
        <OpenMenu menu={menu} accent={accent} low={low} onClose={() => onOpen(null)} />
      ) : (
        <>
          <MenuList menus={menus} onOpen={onOpen} scrolledRef={scrolledRef} />
          <AppText variant="caption" muted numberOfLines={1} style={[styles.centred, padded]}>
            {t('share.photo.design.current', { name: save.name })}
          </AppText>
          <View style={[styles.buttons, padded]}>
            <IconLabelButton
              icon="save"
              label={t('share.photo.design.saveShort')}
              variant="secondary"
              disabled={!save.enabled}
              onPress={save.onPress}
            />
            <IconLabelButton icon="share" label={t('share.export.label')} flex={1.4} onPress={onShare} />
          </View>
        </>
      )}
    </Enter>
  );
}

interface OpenMenuProps extends Pick<StudioBarProps, 'accent' | 'low'> {
  menu: BarMenu;
  onClose: () => void;
}

function OpenMenu({ menu, accent, low, onClose }: OpenMenuProps) {
  const { t } = useTranslation();
  const { colors, scheme, space } = useTheme();
  const [typing, setTyping] = useState(false);
  // A lack of room alone hides nothing; the heading and the options go only while a field in
  // `extra` has the focus, and Done then moves beside it. The `View` around `extra` keeps its
  // place in the tree either way, so the field isn't mounted anew and doesn't lose its focus
  // halfway through.
  const cramped = low && typing;
  const ring = scheme === 'dark' ? accent.base : accent.onMuted;

  // `colors` was read outside `LightTheme` and goes down as `panel`, so that captions among the
  // options can take the panel's text colours, whatever theme the options themselves are drawn in.
  return (
    <OpenMenuContext value={{ label: menu.label, accent, ring, panel: colors }}>
      {!cramped && (
        <>
          <AppText variant="label" role="heading" muted style={{ paddingHorizontal: space.lg }}>
            {menu.label}
          </AppText>
          <ScrollView {...ROW} contentContainerStyle={[styles.options, { paddingHorizontal: space.sm }]}>
            <LightTheme>{menu.options}</LightTheme>
          </ScrollView>
        </>
      )}
      <View style={[{ gap: space.sm, paddingHorizontal: space.md }, cramped && styles.beside]}>
        {menu.extra && (
          <View
            onFocus={() => setTyping(true)}
            onBlur={() => setTyping(false)}
            style={[{ gap: space.sm }, cramped && styles.texts]}
          >
            {menu.extra}
          </View>
        )}
        <ChunkyButton label={t('share.done')} onPress={onClose} />
      </View>
    </OpenMenuContext>
  );
}

/**
 * With `handled`, a tap on an option counts at once while the keyboard is up, instead of only
 * closing it.
 */
const ROW = {
  horizontal: true,
  showsHorizontalScrollIndicator: false,
  keyboardShouldPersistTaps: 'handled',
} as const;

interface MenuListProps extends Pick<StudioBarProps, 'menus' | 'onOpen'> {
  /** How far it was scrolled when a menu was opened: it comes back there. */
  scrolledRef: RefObject<number>;
}

/**
 * The offset is put back in `onContentSizeChange`, since a list can't scroll before its content
 * has a width. On the first showing the ref is 0 and nothing moves. There is no animation, so it
 * seems never to have left.
 */
function MenuList({ menus, onOpen, scrolledRef }: MenuListProps) {
  const { colors, fontSize, space } = useTheme();
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  // React Native takes a line height in units and not as a factor, hence the product: a font size
  // of 10 gives 13.
  const small = { fontSize: fontSize.tab, lineHeight: 1.3 * fontSize.tab };

  return (
    <ScrollView
      {...ROW}
      ref={list}
      scrollEventThrottle={64}
      onScroll={({ nativeEvent }) => {
        scrolledRef.current = nativeEvent.contentOffset.x;
      }}
      onContentSizeChange={() => list.current?.scrollTo({ x: scrolledRef.current, animated: false })}
      contentContainerStyle={{ paddingHorizontal: space.sm }}
    >
      {menus.map(({ id, icon, label }, index) => {
        const { soft, onMuted } = colors.activity[cycled(BUBBLE_KINDS, index)];
        return (
          <Pressable
            key={id}
            role="button"
            aria-label={label}
            onPress={() => onOpen(id)}
            style={({ pressed }) => [styles.menu, { gap: space.xs }, pressed && styles.pressed]}
          >
            <View style={[styles.bubble, { backgroundColor: soft }]}>
              <Icon name={icon} color={onMuted} thin={THIN_STROKE} />
            </View>
            <AppText variant="caption" oneLine style={[styles.centred, small]}>
              {label}
            </AppText>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  options: { alignItems: 'flex-start' },
  beside: { flexDirection: 'row', alignItems: 'flex-end' },
  texts: { flex: 1 },
  buttons: { flexDirection: 'row' },
  centred: { alignSelf: 'stretch', textAlign: 'center' },
  menu: { width: 64, alignItems: 'center' },
  pressed: { opacity: 0.6 },
  bubble: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
});
