import { type ReactNode, type Ref, useState } from 'react';
import { type HostInstance, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CLIPPED } from '@/platform/screen/clipped';
import { AllInPlace } from '@/ui/kit/motion-clock';
import { useTheme } from '@/ui/theme/theme-context';

import { SnapGuides, SnapProvider } from '../movable/snap-area';
import { type Card, CardContext } from './card-context';
import { type CardFit, fitCard, keptArea, type Size } from './card-fit';
import { Enlarged } from './enlarged';
import { FitScale } from './fit-scale';

interface StageProps extends Omit<Card, 'width' | 'height' | 'scale'> {
  ratio: number;
  least?: Size;
  /** The card's colour under its backdrop. */
  ground: string;
  /** The view to capture. */
  cardRef: Ref<HostInstance>;
  children: ReactNode;
}

/** The room above the bar, with the card in it: framed in its format while it is edited, else over all of it. */
export function Stage({ ratio, least, ground, cardRef, children, ...card }: StageProps) {
  const { radius } = useTheme();
  const { editing, takeover } = card;
  const { fit, top, onLayout } = useFit(editing, takeover !== null, ratio, least);

  return (
    <View testID="stage" onLayout={onLayout} style={[styles.stage, { paddingTop: top }]}>
      {fit && (
        <FitScale scale={fit.scale} shift={fit.shift}>
          <View style={[styles.corners, { borderRadius: editing && !takeover ? radius.lg : 0 }]}>
            <Enlarged size={fit} pixels={takeover?.width} ground={ground} captureRef={cardRef}>
              <SnapProvider>
                <CardContext value={{ ...card, width: fit.width, height: fit.height, scale: fit.scale }}>
                  <AllInPlace value={takeover !== null && takeover.time === null}>{children}</AllInPlace>
                </CardContext>
                {editing && !takeover && <SnapGuides />}
              </SnapProvider>
            </Enlarged>
          </View>
        </FitScale>
      )}
    </View>
  );
}

function useFit(editing: boolean, exporting: boolean, ratio: number, least?: Size) {
  const { minTouch, space } = useTheme();
  const insets = useSafeAreaInsets();
  const [measured, setMeasured] = useState<{ stage: Size; kept: Size | null }>();

  // The history buttons stand above the card.
  const top = editing ? insets.top + minTouch + 2 * space.xs : 0;
  const areaOf = ({ width, height }: Size) => ({
    width: Math.max(1, width - 2 * space.md),
    height: Math.max(1, height - top - space.sm),
  });

  function onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // A browser lays out a screen that is covered at no size.
    if (layout.width === 0) return;
    const stage = { width: layout.width, height: layout.height };
    setMeasured((before) => {
      const kept = before?.kept ?? null;
      // A video's progress is lower than the bar, and must not change the card from one frame to the next.
      if (exporting) return { stage, kept };
      return { stage, kept: editing ? keptArea(kept, areaOf(stage)) : null };
    });
  }

  function fitOf({ stage, kept }: NonNullable<typeof measured>): CardFit {
    return editing && kept ? fitCard(ratio, areaOf(stage), kept, least) : { ...stage, scale: 1, shift: 0 };
  }

  return { fit: measured && fitOf(measured), top, onLayout };
}

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', ...CLIPPED },
  corners: CLIPPED,
});
