import { type ReactNode, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTranslation } from '@/i18n/i18n';
import { useAppWindow } from '@/platform/screen/use-app-window';
import { KeyboardAvoid } from '@/ui/frame/keyboard-avoid';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { useDesigns } from '../designs/use-designs';
import { FORMAT_RATIO, type ShareFormat } from '../look/formats';
import type { StudioLook } from '../look/look';
import { createSignal } from '../movable/signal';
import type { Handling, Takeover } from './card-context';
import type { Size } from './card-fit';
import { HistoryButtons } from './history-buttons';
import { Stage } from './stage';
import { StudioMenus, type StudioMenusProps } from './studio-menus';

/** With the close button. */
const MOST_BUTTONS = 6;

interface StudioFrameProps<Look> extends Pick<
  StudioMenusProps<Look>,
  'studio' | 'accent' | 'menus' | 'renderDesign'
> {
  format: ShareFormat;
  /** The smallest that the card can be laid out with all its content. */
  least?: Size;
  /** Otherwise the card fills the screen, and has no tools. */
  editing: boolean;
  /** The export sheet is wanted as soon as the card is edited. */
  exportWanted?: boolean;
  onClose: () => void;
  /** The card. It learns its size from `useCard`. */
  children: ReactNode;
}

/** A screen on which a card is designed. It knows no look: the host gives that, with the card and its menus. */
export function StudioFrame<Look extends StudioLook>({
  format,
  least,
  editing,
  onClose,
  children,
  ...tools
}: StudioFrameProps<Look>) {
  const { studio, accent } = tools;
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const insets = useSafeAreaInsets();
  const { width } = useAppWindow();
  const designs = useDesigns(studio.rules, studio.look);
  const [handling] = useState(createHandling);

  // An export run sets the takeover, and captures the card.
  const card = useRef<HostInstance>(null);
  const [takeover] = useState<Takeover | null>(null);
  const [, setSheetOpen] = useState(false);

  const buttonSize = Math.min(minTouch, (width - 2 * space.sm) / MOST_BUTTONS - space.xs);
  const corner = { top: insets.top + space.xs };
  return (
    <KeyboardAvoid style={{ backgroundColor: colors.background }}>
      <Stage
        ratio={FORMAT_RATIO[format]}
        least={least}
        ground={accent.base}
        cardRef={card}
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
        <Panel>
          <StudioMenus {...tools} designs={designs} onShare={() => setSheetOpen(true)} />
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
        hitSlop={editing ? space.xs : 12}
        color={editing ? colors.text : accent.on}
        onPress={onClose}
        style={[styles.floating, corner, { right: space.sm }]}
      />
    </KeyboardAvoid>
  );
}

function createHandling(): Handling {
  return {
    selected: createSignal<string | null>(null),
    dragging: createSignal(false),
    layers: createSignal<readonly string[]>([]),
  };
}

/** What lies under the stage. Toasts stay above it. */
function Panel({ children }: { children: ReactNode }) {
  const { colors, radius, space } = useTheme();
  const insets = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  useToastObstacle(height);

  const panel = {
    paddingBottom: insets.bottom + space.sm,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    backgroundColor: colors.surface,
  };
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={[styles.panel, panel]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  floating: { position: 'absolute' },
  panel: { overflow: 'hidden' },
});
