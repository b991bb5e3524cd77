/*
 * Draws the row of tools that floats above the card while it is edited. What can be undone and
 * what is out of place comes from `studio`; which element was touched and which layers are drawn
 * comes from the `handling` signals, which `CardElement` and `Layers` fill from inside the card.
 * Presses go back into `studio`, whose changed look then reaches the card.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { useSignal } from '@/platform/runtime/signal';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { stepOrder } from '../look/layer-order';
import type { StudioLook } from '../look/look';
import type { Handling } from './card-context';
import type { Studio } from './use-studio';

interface HistoryButtonsProps<Look> {
  studio: Studio<Look>;
  handling: Handling;
  size: number;
}

/** Undo, redo, everything back to its place; and for the element that was touched last, one layer back or forward. */
export function HistoryButtons<Look extends StudioLook>({
  studio,
  handling,
  size,
}: HistoryButtonsProps<Look>) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Subscribed to here and not in `StudioFrame`, so that touching another element redraws this row
  // without the host.
  const selected = useSignal(handling.selected);
  const layers = useSignal(handling.layers);

  const look = { size, iconSize: 20, hitSlop: 4, color: colors.text, background: colors.surfaceMuted };
  // Stores the whole order of the layers drawn now, not just the moved one: from moon, cake, a
  // step of 1 for moon gives cake, moon.
  const restack = (id: string, delta: number) =>
    studio.change({ order: { all: stepOrder(layers, id, delta) } });

  // Reset clears `place` and `stickerAt` together but leaves the order of the layers. The two
  // layer buttons are absent until something is touched, and also when the touched id is not
  // itself among the drawn layers; at either end of the stack the one that leads further is
  // disabled.
  return (
    <View style={[styles.row, { gap: space.xs }]}>
      <IconButton
        {...look}
        icon="undo"
        label={t('share.photo.undo')}
        disabled={!studio.canUndo}
        onPress={studio.undo}
      />
      <IconButton
        {...look}
        icon="redo"
        label={t('share.photo.redo')}
        disabled={!studio.canRedo}
        onPress={studio.redo}
      />
      <IconButton
        {...look}
        icon="reset"
        label={t('share.photo.resetPlaces')}
        disabled={!studio.look.stickerAt && Object.keys(studio.look.place ?? {}).length === 0}
        onPress={() => studio.change({ place: undefined, stickerAt: undefined })}
      />
      {selected !== null && layers.includes(selected) && (
        <>
          <IconButton
            {...look}
            icon="layerDown"
            label={t('share.layerBack')}
            disabled={selected === layers[0]}
            onPress={() => restack(selected, -1)}
          />
          <IconButton
            {...look}
            icon="layerUp"
            label={t('share.layerFront')}
            disabled={selected === layers.at(-1)}
            onPress={() => restack(selected, 1)}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
