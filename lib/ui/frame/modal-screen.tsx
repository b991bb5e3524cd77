/*
 * Lays out a modal screen: a header with title and close button, the scrolling content, a footer
 * bar and a help bubble on a layer above. The read-only flag of the diary and `writes` together
 * decide on the banner, the footer and the lock. Layout and scroll events feed the title's width
 * and the place of the bubble. Scrolling is also passed on to the error guide, which the fields
 * reach through `ErrorWatcher`.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useData } from '@/data/diary/data-context';
import { LiveView } from '@/platform/screen/live-view';
import { enterModal } from '@/platform/screen/modal-focus';

import { ErrorWatcher } from '../form/error-text';
import { useTheme } from '../theme/theme-context';
import { CloseButton } from './close-button';
import { closeSheet } from './close-sheet';
import { HelpBubble } from './help-bubble';
import { ReadOnlyBanner } from './read-only-banner';
import { ReadOnlyLock } from './read-only-lock';
import { type RenderList, ScreenBody } from './screen-body';
import { HELP_SIZE, ScreenTitle } from './screen-title';
import { type ErrorGuide, useErrorGuide } from './use-error-guide';
import { useSwipeToClose } from './use-swipe-to-close';

/**
 * Taken off the title's width when there is a `titleIcon`; the icon itself isn't measured.
 */
const TITLE_ICON_ROOM = 56;

interface ModalScreenProps {
  title: string;
  titleIcon?: ReactNode;
  /** Behind an info button that follows the title. */
  help?: string;
  /** Behind the whole screen. */
  backdrop?: ReactNode;
  /**
   * Where the screen writes, which is what goes or is locked while the diary can only be read: its whole `form`, or
   * only the buttons in its `footer`. Those that write `inline` lock what they like.
   */
  writes?: 'form' | 'footer' | 'inline';
  footer?: ReactNode;
  /** Of a form that leads to its errors by itself. */
  guide?: ErrorGuide;
  /** For more rows than can be drawn at once. */
  list?: RenderList;
  children?: ReactNode;
}

/** The frame of the modal screens. */
export function ModalScreen({
  title,
  titleIcon,
  help,
  backdrop,
  writes,
  footer,
  guide: ofForm,
  list,
  children,
}: ModalScreenProps) {
  const { colors, minTouch, space } = useTheme();
  const { readOnly } = useData();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  // The window's width is a first guess for the first render; `onLayout` of the root view then
  // puts in the real one.
  const [width, setWidth] = useState(window.width);
  // Null while help is closed, otherwise the top of the bubble within the help layer. One value
  // holds both, so an open bubble can't lack a place.
  const [helpTop, setHelpTop] = useState<number | null>(null);
  // This and `scrolled` are refs because they are only read when help is pressed; as state, every
  // scroll event would draw the whole screen again.
  const headerBottom = useRef(0);
  const scrolled = useRef(0);
  const swipe = useSwipeToClose();
  // Created even when the form brings its own guide, since a hook can't be called conditionally.
  const own = useErrorGuide();
  const { scroller, onScroll, watchError, leadToError } = ofForm ?? own;
  // What `enterModal` returns becomes the effect's cleanup, so it has to stay the returned value.
  // The empty list makes it run on mount only.
  useEffect(() => enterModal(closeSheet), []);

  // Without `writes` a screen is never locked and shows no banner, even in a read-only diary.
  const locked = readOnly && writes !== undefined;
  // In a read-only diary `form` and `footer` lose the bar, while `inline` keeps it and shows just
  // the banner.
  const footerShown = !(locked && writes !== 'inline');
  // What the title may use: the full width less the padding on both sides, the close button and
  // the gap before it, then the help button and icon if present. It must follow the header's
  // layout, or the title is sized for a width it doesn't have.
  const room =
    width -
    2 * space.lg -
    minTouch -
    space.md -
    (help ? HELP_SIZE + space.xs : 0) -
    (titleIcon ? TITLE_ICON_ROOM : 0);

  function toggleHelp() {
    // The header's bottom is measured in the scrolled content, the bubble's top in the layer that
    // stays put. A bottom of 90 after scrolling by 30 gives 60.
    setHelpTop((top) => (top === null ? headerBottom.current - scrolled.current : null));
  }

  return (
    <GestureHandlerRootView
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={[
        styles.fill,
        {
          backgroundColor: colors.background,
          paddingTop: insets.top,
          paddingRight: insets.right,
          paddingBottom: insets.bottom,
          paddingLeft: insets.left,
        },
      ]}
    >
      {backdrop}
      <View style={styles.fill}>
        <ScreenBody
          ref={scroller}
          list={list}
          bar={footerShown && footer}
          barBackground={backdrop ? 'transparent' : undefined}
          onScroll={(event) => {
            // The body takes one scroll handler, so this one keeps the offset for the bubble and
            // then hands the event on. Without the second call the guide would miss the scrolling.
            scrolled.current = event.nativeEvent.contentOffset.y;
            onScroll(event);
          }}
        >
          <GestureDetector gesture={swipe} touchAction="pan-down">
            <View
              onLayout={({ nativeEvent: { layout } }) => {
                headerBottom.current = layout.y + layout.height;
              }}
              style={[styles.header, { gap: space.md }]}
            >
              {titleIcon}
              <ScreenTitle
                title={title}
                room={room}
                help={help ? { expanded: helpTop !== null, onPress: toggleHelp } : undefined}
              />
              <CloseButton />
            </View>
          </GestureDetector>
          {locked && <ReadOnlyBanner />}
          <ErrorWatcher value={{ watchError, leadToError }}>
            {writes === 'form' ? <ReadOnlyLock style={{ gap: space.lg }}>{children}</ReadOnlyLock> : children}
          </ErrorWatcher>
        </ScreenBody>
        {help && (
          // There before the text: what only comes with it may not be read out.
          <LiveView style={styles.help}>
            {helpTop !== null && <HelpBubble text={help} top={helpTop} onClose={() => setHelpTop(null)} />}
          </LiveView>
        )}
      </View>
    </GestureHandlerRootView>
  );
}

/**
 * The help layer covers the screen even while it is empty; `box-none` lets presses through to what
 * lies beneath.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  help: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
