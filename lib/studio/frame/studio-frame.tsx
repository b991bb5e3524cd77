/*
 * Builds the design screen: the stage with the card, a panel under it with the menus or a video's
 * progress, and the buttons that float over the stage. The view to capture comes up from `Stage`
 * into state and goes on to `useExport`; the takeover that an export starts goes back down to
 * `Stage`, which enlarges the card, while the history buttons leave. Edits from the card, the
 * menus and the format choice all go through `studio`, whose look is handed to the card again.
 */
import { type ReactNode, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTranslation } from '@/i18n/i18n';
import { createSignal } from '@/platform/runtime/signal';
import { answerOnce } from '@/platform/screen/double-press';
import { useAppWindow } from '@/platform/screen/use-app-window';
import { KeyboardAvoid } from '@/ui/frame/keyboard-avoid';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { useDesigns } from '../designs/use-designs';
import { ExportSheet } from '../export/export-sheet';
import { type ExportTexts, useExport } from '../export/use-export';
import { type ExportWishes, useExportSheet } from '../export/use-export-sheet';
import { VideoProgress } from '../export/video-progress';
import { animateFormat, FORMAT_RATIO, type ShareFormat } from '../look/formats';
import type { StudioLook } from '../look/look';
import type { Handling } from './card-context';
import type { Size } from './card-fit';
import { HistoryButtons } from './history-buttons';
import { Stage } from './stage';
import { StudioMenus, type StudioMenusProps } from './studio-menus';

/** With the close button. */
const MOST_BUTTONS = 6;
/** What the card and a menu with its texts need. */
const ROOM = 560;
/** Around the close button, but never beyond the screen's edge: a browser would let the page be scrolled there. */
const REACH = 12;

interface StudioFrameProps<Look>
  extends
    ExportTexts,
    ExportWishes,
    Pick<StudioMenusProps<Look>, 'studio' | 'accent' | 'menus' | 'renderDesign'> {
  format: ShareFormat;
  /** The smallest that the card can be laid out with all its content. */
  least?: Size;
  /** Otherwise the card fills the screen, and has no tools. */
  editing: boolean;
  onClose: () => void;
  /** The card. It learns its size from `useCard`. */
  children: ReactNode;
}

/** A screen on which a card is designed. It knows no look: the host gives that, with the card and its menus. */
export function StudioFrame<Look extends StudioLook>({
  format,
  least,
  editing,
  shareTitle,
  errorText,
  exportWanted,
  shareAtOnce,
  onClose,
  children,
  ...tools
}: StudioFrameProps<Look>) {
  // `tools` also holds the menus and `renderDesign`, and is passed on whole to `StudioMenus`.
  const { studio, accent } = tools;
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const insets = useSafeAreaInsets();
  const { width } = useAppWindow();
  const designs = useDesigns(studio.rules, studio.look);
  // Made once for each mounted frame. The signals must stay the same objects, since the card
  // writes to them and the history buttons listen to them.
  const [handling] = useState(createHandling);
  // Begins at the full need, so the menus are not drawn as low before the first layout has told
  // the real height.
  const [room, setRoom] = useState(ROOM);

  // State and not a ref: `Stage` draws the card only after it was measured, and the export hooks
  // must run again when the view arrives.
  const [view, setView] = useState<HostInstance | null>(null);
  // A card that merely fills the screen is withheld from the export, and the sheet is told that
  // none is ready.
  const card = editing ? view : null;
  const run = useExport(card, FORMAT_RATIO[format], { shareTitle, errorText });
  const sheet = useExportSheet(run, card !== null, { exportWanted, shareAtOnce });
  const { takeover, progress } = run;

  function changeFormat(next: ShareFormat) {
    // Choosing the current format again neither animates nor touches the look.
    if (next === format) return;
    animateFormat();
    studio.change({ format: next });
  }

  // Five history buttons and the close button share the width, each giving up one gap, and none
  // grows beyond `minTouch`. With margins of 8 and gaps of 4, a window of 320 would allow (320 -
  // 16) / 6 - 4, about 46.7.
  const buttonSize = Math.min(minTouch, (width - 2 * space.sm) / MOST_BUTTONS - space.xs);
  // Falls into the strip that `Stage` keeps free above the card: the top inset, one `minTouch` and
  // a gap on either side of it.
  const corner = { top: insets.top + space.xs };
  // `onPlace` works on the look that `studio.set` hands it, replacing one element's place and
  // keeping the others. The panel is locked while a takeover has no progress to show; once there
  // is progress, it takes touches again, as the cancel button stands in it.
  return (
    <KeyboardAvoid style={{ backgroundColor: colors.background }}>
      <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)} style={styles.room}>
        <Stage
          ratio={FORMAT_RATIO[format]}
          least={least}
          ground={accent.base}
          cardRef={setView}
          editing={editing}
          takeover={takeover}
          look={studio.look}
          handling={handling}
          onPlace={(id, place) => studio.set((look) => ({ ...look, place: { ...look.place, [id]: place } }))}
          openMenu={studio.openMenu}
        >
          {children}
        </Stage>
        {editing && (
          <Panel locked={takeover !== null && progress === null}>
            {progress === null ? (
              <StudioMenus {...tools} designs={designs} onShare={sheet.open} low={room < ROOM} />
            ) : (
              <VideoProgress progress={progress} onCancel={run.cancel} />
            )}
          </Panel>
        )}
        {editing && !takeover && (
          <View style={[styles.floating, corner, { left: space.sm }]}>
            <HistoryButtons studio={studio} handling={handling} size={buttonSize} />
          </View>
        )}
        <IconButton
          icon="close"
          iconSize="lg"
          label={t('common.close')}
          size={buttonSize}
          hitSlop={editing ? space.xs : { top: REACH, bottom: REACH, left: REACH, right: space.sm }}
          color={editing ? colors.text : accent.on}
          // When it has ended the editing, it closes the card.
          onPress={() => answerOnce(onClose)}
          style={[styles.floating, corner, { right: space.sm }]}
        />
        <ExportSheet {...sheet.props} format={format} onFormat={changeFormat} />
      </View>
    </KeyboardAvoid>
  );
}

/**
 * With nothing selected and no layers known, the layer buttons stay away until `Layers` has
 * reported its order and an element has been touched.
 */
export function createHandling(): Handling {
  return {
    selected: createSignal<string | null>(null),
    dragging: createSignal(false),
    layers: createSignal<readonly string[]>([]),
  };
}

/** What lies under the stage. Toasts stay above it. */
function Panel({ locked, children }: { locked: boolean; children: ReactNode }) {
  const { colors, radius, space } = useTheme();
  const insets = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  // The height is 0 until the first layout, and is measured anew when the menus give way to the
  // progress, so toasts follow the panel.
  useToastObstacle(height);

  // The bottom inset is padding inside the panel, so its colour reaches the edge of the screen
  // while its content stays above the inset.
  const panel = {
    paddingBottom: insets.bottom + space.sm,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    backgroundColor: colors.surface,
  };
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.panel, panel, locked && styles.locked]}
    >
      {children}
    </View>
  );
}

/**
 * `overflow` cuts the content off at the panel's rounded corners. A locked panel is still drawn,
 * but touches pass it and all that it holds.
 */
const styles = StyleSheet.create({
  room: { flex: 1 },
  floating: { position: 'absolute' },
  panel: { overflow: 'hidden' },
  locked: { pointerEvents: 'none' },
});
