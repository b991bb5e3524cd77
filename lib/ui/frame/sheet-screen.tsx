/*
 * Draws the whole screen around an entry form: a coloured header, a scrolling body and, where
 * there is something to save, a bar with one button. The button's action comes either from the
 * screen's own `onSave` or from a form inside, which hands it up through `SheetActionContext`.
 * Saving and deleting go through the same `run`, and after a save the view is led to an error, if
 * the watcher in the body knows of one. In read-only mode the button, the delete button and the
 * rows for others go, a banner comes, and the children sit in a lock.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useData } from '@/data/diary/data-context';
import type { ActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { enterModal } from '@/platform/screen/modal-focus';
import { Pressable } from '@/platform/screen/pressable';

import { ErrorWatcher } from '../form/error-text';
import { AppText } from '../kit/app-text';
import { ChunkyButton } from '../kit/chunky-button';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import type { AlsoFor } from './also-for';
import { AlsoForRows } from './also-for-rows';
import { closeOnce, closeSheet } from './close-sheet';
import { ReadOnlyBanner } from './read-only-banner';
import { ReadOnlyLock } from './read-only-lock';
import { ScreenBody } from './screen-body';
import { type SheetAction, SheetActionContext } from './sheet-action';
import { useErrorGuide } from './use-error-guide';
import { useOneAtATime } from './use-one-at-a-time';
import { useSwipeToClose } from './use-swipe-to-close';

/**
 * The height of the header while its title stays on one line. The padding is worked out from it:
 * with a `minTouch` of 48 it would be (60 - 48) / 2 = 6 above and below. A title that wraps makes
 * the header taller, as nothing fixes its height.
 */
const HEADER_HEIGHT = 60;
/**
 * How far beyond its edges, on each side, the close button still takes a touch.
 */
const CLOSE_REACH = 12;

interface SheetScreenProps {
  kind: ActivityKind;
  title: string;
  /** The button at the bottom, unless a form inside sets its own. Awaited when it takes its time. */
  onSave?: () => unknown;
  saveLabel?: string;
  /** Only for an entry that exists already. */
  onDelete?: () => unknown;
  /** For whom else a new entry is, when that is chosen for it alone; none when it can't be for anybody else. */
  alsoFor?: AlsoFor | null;
  children?: ReactNode;
}

/** The frame of the screens that write one diary entry. */
export function SheetScreen(props: SheetScreenProps) {
  const { kind, title, onSave, saveLabel, onDelete, alsoFor, children } = props;
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { readOnly } = useData();
  const insets = useSafeAreaInsets();
  // Set from inside the children through the context below. While it is null, the action of the
  // screen itself counts.
  const [ofForm, setOfForm] = useState<SheetAction | null>(null);
  const run = useOneAtATime();
  const { scroller, onScroll, watchError, leadToError } = useErrorGuide();
  // Runs once, when the screen mounts. What `enterModal` returns is handed on to React as the
  // effect's cleanup, so the arrow must keep returning it.
  useEffect(() => enterModal(closeSheet), []);

  const ofScreen = onSave && { label: saveLabel ?? t('common.save'), onPress: onSave };
  // Read-only wins over both, then the form's action over the screen's. A form that sets its own
  // label and `onPress` replaces `onSave` altogether; with neither of them the value is empty and
  // the bar isn't drawn.
  const action = readOnly ? null : (ofForm ?? ofScreen);

  // Waits for the task before it looks for errors, since a form may find them only while it saves.
  // The extra frame lets React draw the messages first. If `run` rejects, the search for an error
  // is not reached. Deleting calls `run` directly, because it has no field to lead to.
  async function press(task: () => unknown) {
    await run(task);
    // Once they are drawn.
    requestAnimationFrame(() => void leadToError());
  }

  // The insets are padding here, so the background reaches the edges of the display while header
  // and bar keep clear of them. For the rows below, `alsoFor` has three cases: left out, they show
  // without a choice of their own; an object is passed to them; only null hides them. An
  // `onDelete` hides them too, as the entry then exists already.
  return (
    <GestureHandlerRootView
      style={[
        styles.fill,
        { backgroundColor: colors.background, paddingTop: insets.top, paddingBottom: insets.bottom },
      ]}
    >
      <SheetHeader kind={kind} title={title} />
      <ScreenBody
        ref={scroller}
        onScroll={onScroll}
        bar={action && <ChunkyButton label={action.label} onPress={() => void press(action.onPress)} />}
      >
        {readOnly && <ReadOnlyBanner />}
        <SheetActionContext value={setOfForm}>
          <ErrorWatcher value={{ watchError, leadToError }}>
            <ReadOnlyLock style={{ gap: space.lg }}>{children}</ReadOnlyLock>
          </ErrorWatcher>
        </SheetActionContext>
        {!readOnly && !onDelete && alsoFor !== null && <AlsoForRows kind={kind} once={alsoFor} />}
        {!readOnly && onDelete && <DeleteButton onPress={() => void run(onDelete)} />}
      </ScreenBody>
    </GestureHandlerRootView>
  );
}

/**
 * The swipe that closes the sheet is heard on the header alone, so it doesn't compete with the
 * scrolling of the body. The empty view at the end is as wide as the smallest close button and
 * keeps the title in the middle.
 */
function SheetHeader({ kind, title }: { kind: ActivityKind; title: string }) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const swipe = useSwipeToClose();
  const palette = colors.activity[kind];
  const look = {
    paddingHorizontal: space.md,
    paddingVertical: (HEADER_HEIGHT - minTouch) / 2,
    borderBottomLeftRadius: radius.lg,
    borderBottomRightRadius: radius.lg,
    backgroundColor: palette.base,
  };
  return (
    <GestureDetector gesture={swipe}>
      <View style={[styles.header, look]}>
        <Pressable
          role="button"
          aria-label={t('common.close')}
          hitSlop={CLOSE_REACH}
          onPress={closeOnce}
          style={[styles.close, { minWidth: minTouch, minHeight: minTouch }]}
        >
          <Icon name="close" size="lg" color={palette.on} />
        </Pressable>
        <AppText
          role="heading"
          aria-level={1}
          variant="title"
          color={palette.on}
          style={[styles.title, { paddingVertical: space.xs }]}
        >
          {title}
        </AppText>
        <View style={{ minWidth: minTouch }} />
      </View>
    </GestureDetector>
  );
}

function DeleteButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={t('common.delete')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.delete,
        { minHeight: minTouch, paddingHorizontal: space.lg },
        pressed && styles.pressed,
      ]}
    >
      <AppText variant="bodyBold" color={colors.danger}>
        {t('common.delete')}
      </AppText>
    </Pressable>
  );
}

/**
 * `flexShrink` on the title makes a long one wrap between the two sides instead of pushing the
 * close button out of its place.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  close: { alignItems: 'flex-start', justifyContent: 'center' },
  title: { flexShrink: 1, textAlign: 'center' },
  delete: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
