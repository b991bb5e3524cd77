/*
 * Draws the tab bar, with a pill behind the icon of the chosen tab. The navigation state decides
 * which tab is selected; a press asks the navigator to change it and starts the pill at once, and
 * usePill catches up with changes that came from elsewhere. Widths are measured through onLayout,
 * first for the bar and for a hidden ruler with all the titles. From these come the slot of each
 * tab, the place of the pill and one font size for all titles.
 */
import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';
import { TAB_LINE, useTabBarBottom, useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

import type { Tab } from './tabs';

const PILL = { width: 60, height: 32, borderRadius: 16 };
/**
 * Horizontal scale at the start of a move: the 60 wide pill begins at about 49 and springs back.
 */
const SQUEEZED = 0.82;
const SLIDE = { damping: 16, stiffness: 170, mass: 0.9, useNativeDriver: NATIVE_DRIVER };
/**
 * The damping is low for this stiffness, so the pill swings a little past its full width before it
 * settles.
 */
const STRETCH = { toValue: 1, damping: 9, stiffness: 180, useNativeDriver: NATIVE_DRIVER };

/** Between a title and the edges of its slot, at the least. */
const TITLE_MARGIN = 4;

/**
 * `tabs` sets the order and look of the buttons, while `state` holds the navigator's routes. The
 * two are matched by name, never by index.
 */
interface TabBarProps extends Pick<BottomTabBarProps, 'state' | 'emitter' | 'navigateToTab'> {
  tabs: readonly Tab[];
}

/** The bar under the tabs. A pill slides to the chosen one and takes its colour. */
export function TabBar({ state, emitter, navigateToTab, tabs }: TabBarProps) {
  const { t } = useTranslation();
  const { colors, fontSize, radius, shadow, space } = useTheme();
  const height = useTabBarHeight();
  const paddingBottom = useTabBarBottom();
  // Zero until the first layout; the pill is not rendered before that, as it would have no slot to
  // sit in.
  const [width, setWidth] = useState(0);
  // Width of the ruler, an invisible text with one title per line at full size. It is as wide as
  // the longest title and doesn't depend on `titleSize`, so shrinking the titles can't set off
  // another measurement.
  const [longestTitle, setLongestTitle] = useState(0);

  const focused = state.routes[state.index]?.name;
  // findIndex gives -1 when the focused route has no tab here; the first tab then counts as
  // selected.
  const selected = Math.max(
    0,
    tabs.findIndex((tab) => tab.name === focused),
  );
  const pill = usePill(selected);

  function press(index: number, name: string) {
    const route = state.routes.find((candidate) => candidate.name === name);
    if (!route) return;
    // Emitted before the check for the selected tab, so that listeners also hear a press on the
    // tab that is already open. A listener can prevent the navigation.
    const event = emitter.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (index === selected || event.defaultPrevented) return;
    // Starts the pill ahead of the navigation. When `selected` changes afterwards, the target is
    // already the same and the animation isn't restarted.
    pill.moveTo(index);
    navigateToTab(route.key);
  }

  // With a width of 360 and five tabs a slot is 72 and the room 64. A longest title of 80 then
  // scales the font by 0.8. Before the first layout the room is negative, and the size stays as it
  // is.
  const room = width / tabs.length - 2 * TITLE_MARGIN;
  // One size for all: a long title that shrank by itself would look like the least of them.
  const titleSize = fontSize.tab * (longestTitle > room && room > 0 ? room / longestTitle : 1);

  const bar = {
    height,
    paddingTop: space.sm,
    paddingBottom,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    backgroundColor: colors.surface,
    boxShadow: shadow,
  };
  return (
    <View style={{ backgroundColor: colors.background }}>
      <View
        role="tablist"
        // A browser lays out a covered screen at no size, and a pill that is taken away stops where it is.
        onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
        style={[styles.bar, bar]}
      >
        <View aria-hidden style={styles.ruler}>
          <AppText
            variant="caption"
            onLayout={(event) => setLongestTitle(event.nativeEvent.layout.width)}
            style={{ fontSize: fontSize.tab }}
          >
            {tabs.map((tab) => t(tab.title)).join('\n')}
          </AppText>
        </View>
        {width > 0 && <Pill {...pill} tabs={tabs} slot={width / tabs.length} />}
        {tabs.map((tab, index) => (
          <TabButton
            key={tab.name}
            tab={tab}
            selected={index === selected}
            titleSize={titleSize}
            onPress={() => press(index, tab.name)}
          />
        ))}
      </View>
    </View>
  );
}

interface TabButtonProps {
  tab: Tab;
  selected: boolean;
  titleSize: number;
  onPress: () => void;
}

function TabButton({ tab, selected, titleSize, onPress }: TabButtonProps) {
  const { t } = useTranslation();
  const { colors, fontSize } = useTheme();
  // The chosen tab takes the `on` colour of its kind, to go with the `base` colour that the pill
  // has beneath it.
  const color = selected ? colors.activity[tab.kind].on : colors.tabInactive;
  const title = t(tab.title);
  return (
    <Pressable role="tab" aria-label={title} aria-selected={selected} onPress={onPress} style={styles.slot}>
      <View style={styles.icon}>
        <Icon name={tab.icon} color={color} />
      </View>
      <AppText
        variant="caption"
        color={color}
        numberOfLines={1}
        style={{ fontSize: titleSize, lineHeight: fontSize.tab * TAB_LINE }}
      >
        {title}
      </AppText>
    </Pressable>
  );
}

/**
 * Both values are changed by usePill and only read by Pill, so a move needs no new render.
 */
interface PillMotion {
  /** Where it is among the tabs, whole numbers being tabs. */
  place: Animated.Value;
  /**
   * Horizontal scale, 1 at rest.
   */
  stretch: Animated.Value;
}

function Pill({ place, stretch, tabs, slot }: PillMotion & { tabs: readonly Tab[]; slot: number }) {
  const { colors, space } = useTheme();
  // Centres the pill in its slot: with slots of 72 the margin is 6, so place 2 lies at 150. As
  // `place` counts tabs and not points, a new width moves the pill without an animation.
  const translateX = Animated.add(Animated.multiply(place, slot), (slot - PILL.width) / 2);
  return (
    <Animated.View style={[styles.pill, { top: space.sm, transform: [{ translateX }, { scaleX: stretch }] }]}>
      {tabs.map((tab, index) => {
        // Each layer is opaque at its own tab and gone one tab away. At place 1.5 the layers of
        // tabs 1 and 2 are both at 0.5, which blends the colours on the way. Clamping keeps the
        // layers further off at 0.
        const opacity = place.interpolate({
          inputRange: [index - 1, index, index + 1],
          outputRange: [0, 1, 0],
          extrapolate: 'clamp',
        });
        const backgroundColor = colors.activity[tab.kind].base;
        return <Animated.View key={tab.name} style={[styles.layer, { backgroundColor, opacity }]} />;
      })}
    </Animated.View>
  );
}

/** Follows the selected tab; `moveTo` is for a press, which needn't wait until the tab is there. */
function usePill(selected: number): PillMotion & { moveTo(index: number): void } {
  const place = useAnimatedValue(selected);
  const stretch = useAnimatedValue(1);
  // Where the pill is heading, which can be ahead of `selected`. A ref is enough, since nothing
  // rendered depends on it.
  const target = useRef(selected);
  const reduced = useReducedMotion();

  function moveTo(index: number) {
    // Keeps a press and the effect that follows it from animating the same move twice.
    if (index === target.current) return;
    target.current = index;
    // With reduced motion the pill jumps to its place, without slide or squeeze.
    if (reduced) {
      place.setValue(index);
      return;
    }
    stretch.setValue(SQUEEZED);
    Animated.parallel([
      Animated.spring(place, { ...SLIDE, toValue: index }),
      Animated.spring(stretch, STRETCH),
    ]).start();
  }

  // As an effect event it sees the latest `selected` and `reduced` without being a dependency, so
  // the effect runs for a change of tab and not for a change of the motion setting.
  const follow = useEffectEvent(() => moveTo(selected));
  useEffect(() => follow(), [selected]);

  return { place, stretch, moveTo };
}

/**
 * The pill starts at the left edge because translateX counts from there, and its hidden overflow
 * cuts the colour layers to the rounded shape. The icon box has the pill's size, so the two lie on
 * top of each other.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  ruler: { position: 'absolute', alignItems: 'flex-start', opacity: 0, pointerEvents: 'none' },
  slot: { flex: 1, alignItems: 'center', gap: 4 },
  icon: { width: PILL.width, height: PILL.height, alignItems: 'center', justifyContent: 'center' },
  pill: { ...PILL, position: 'absolute', left: 0, overflow: 'hidden', pointerEvents: 'none' },
  layer: StyleSheet.absoluteFill,
});
