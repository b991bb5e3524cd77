/*
 * Draws both gums and places a button for each tooth on them. Gums and buttons take their places
 * from the same arch layout, so they have to share one coordinate system and one scale. The caller
 * says which teeth are in and which is next.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import type { Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { gumPath, MOUTH } from './arch-layout';
import { ARCHES, TEETH, type Tooth } from './teeth';
import { ToothButton } from './tooth-button';

const GUM_WIDTH = 42;
/** Room for the gums on every side of the teeth. */
const BLEED = 12;
/**
 * 324 by 288. The gum line runs through the middle of the teeth, so its stroke reaches 21 to each
 * side: at the last molar, whose middle is at 13, it ends at -8, within the 12 of bleed.
 */
const DRAWING = { width: MOUTH.width + 2 * BLEED, height: MOUTH.height + 2 * BLEED };

interface TeethChartProps {
  babyId: string;
  teethIn: ReadonlyMap<string, Entry<'firsts'>>;
  /**
   * Must be the object from `TEETH` itself, for it is compared by identity; a copy would mark no
   * tooth.
   */
  next: Tooth | undefined;
}

/** The open mouth from the front. */
export function TeethChart({ babyId, teethIn, next }: TeethChartProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The hook renders again when the window changes, so the scale follows a rotation. With room for
  // 243 of the 324 it is 0.75; with more room than needed it stays 1.
  const window = useWindowDimensions();
  // On a narrow phone the gums would hang out of the card.
  const scale = Math.min(1, (window.width - 2 * space.lg - space.sm) / DRAWING.width);
  // The scale is set on the view around both gums and buttons, which keeps them aligned.
  // `position` is the index within the arch, so `TEETH` has to list each arch from one end to the
  // other.
  return (
    <Card style={[styles.card, { gap: space.md, paddingVertical: space.md }]}>
      <AppText variant="label" muted>
        {t('teeth.upper')}
      </AppText>
      <View style={[MOUTH, { transform: [{ scale }] }]}>
        <Svg
          aria-hidden
          {...DRAWING}
          viewBox={`${-BLEED} ${-BLEED} ${DRAWING.width} ${DRAWING.height}`}
          style={styles.gums}
        >
          {ARCHES.map((arch) => (
            <Path
              key={arch}
              d={gumPath(arch)}
              fill="none"
              stroke={colors.activity.feed.soft}
              strokeWidth={GUM_WIDTH}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          ))}
        </Svg>
        {ARCHES.map((arch) =>
          TEETH.filter((tooth) => tooth.arch === arch).map((tooth, position) => (
            <ToothButton
              key={tooth.key}
              babyId={babyId}
              tooth={tooth}
              position={position}
              entry={teethIn.get(tooth.key)}
              next={tooth === next}
            />
          )),
        )}
      </View>
      <AppText variant="label" muted>
        {t('teeth.lower')}
      </AppText>
    </Card>
  );
}

/**
 * The shift by `-BLEED` offsets the origin of the `viewBox`, so that a point of the drawing falls
 * on the same point of the mouth.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingHorizontal: 0 },
  gums: { position: 'absolute', left: -BLEED, top: -BLEED },
});
