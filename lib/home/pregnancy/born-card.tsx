/*
 * Draws the card that asks whether the baby is born and leads to the screen where the birth is
 * entered. The card records nothing itself; its button only opens that screen. Behind the text
 * lies a layer of scattered specks, drawn first so that everything else comes on top of it.
 */
import { StyleSheet, View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { Mascot } from '@/ui/kit/mascot';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Places are shares of the card, so the specks spread with its width and height, while their sizes
 * stay fixed. Each kind stands here once, because it serves as the React key as well as the
 * colour; a second speck of the same kind would need another key.
 */
const SPECKS = [
  { top: '8%', left: '6%', kind: 'health', size: 10 },
  { top: '18%', left: '88%', kind: 'sleep', size: 12 },
  { top: '70%', left: '4%', kind: 'diaper', size: 8 },
  { top: '6%', left: '55%', kind: 'pump', size: 8 },
  { top: '82%', left: '92%', kind: 'feed', size: 10 },
  { top: '45%', left: '94%', kind: 'growth', size: 7 },
  { top: '88%', left: '40%', kind: 'routine', size: 7 },
] as const;

/** Asks whether the baby has arrived. */
export function BornCard({ name, sex }: Pick<Baby, 'name' | 'sex'>) {
  const { t } = useTranslation();
  // Where the mascot is switched off an icon takes its place. A baby whose sex is not set gets the
  // mascot for 'boy'.
  const { colors, showMascot, space } = useTheme();
  const palette = colors.meaning.highlight;
  // One element, placed on both sides of the mascot.
  const sparkles = <Icon name="sparkles" color={palette.on} />;
  return (
    <Card background={palette.base} style={[styles.card, { gap: space.sm }]}>
      <Specks />
      <View style={[styles.row, { gap: space.md }]}>
        {sparkles}
        {showMascot ? (
          <Mascot size={72} sex={sex ?? 'boy'} />
        ) : (
          <Icon name="born" size="lg" color={palette.on} />
        )}
        {sparkles}
      </View>
      <AppText variant="title" color={palette.on} style={styles.centred}>
        {t('pregnancy.tab.bornAsk', { name })}
      </AppText>
      <AppText variant="caption" color={palette.onMuted} style={styles.centred}>
        {t('pregnancy.tab.bornSoon')}
      </AppText>
      <ChunkyButton
        label={t('pregnancy.born.title')}
        background={colors.surface}
        foreground={palette.on}
        depthColor={palette.depth}
        onPress={() => openScreen('/pregnancy/born')}
        style={{ marginTop: space.xs }}
      />
    </Card>
  );
}

/**
 * Specks at odd places in the list are circles, the others squares with slightly rounded corners,
 * and each is turned 25 degrees further than the one before. So the third, at index 2, is a square
 * of 8 turned by 50 degrees; on the circles the turn cannot be seen.
 */
function Specks() {
  const { colors } = useTheme();
  return (
    <View style={styles.specks}>
      {SPECKS.map(({ top, left, kind, size }, index) => (
        <View
          key={kind}
          style={{
            position: 'absolute',
            top,
            left,
            width: size,
            height: size,
            borderRadius: index % 2 === 1 ? size / 2 : 2,
            backgroundColor: colors.activity[kind].depth,
            transform: [{ rotate: `${25 * index}deg` }],
          }}
        />
      ))}
    </View>
  );
}

/**
 * The hidden overflow cuts off what a speck near the edge would stick out of the card. The layer
 * of specks covers the whole card, so without pointerEvents 'none' it could get in the way of
 * touches.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  specks: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  centred: { textAlign: 'center' },
});
