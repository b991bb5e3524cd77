/*
 * Draws the lines of text on a card, each from the same content and in the palette's colours, and
 * brings them in one after another: the eyebrow at 750, the title at 825, the phrase at 910 and
 * the intro to the figures at 1000. Rise holds the movement they share, so a change there alters
 * all of them and whatever else is wrapped in it. Whether a text is shown at all is for the caller
 * to decide; an empty one isn't caught here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { wellBroken } from '@/i18n/line-breaks';
import { isWhiteBackdrop } from '@/studio/backdrops/backdrop-kinds';
import { WavyText } from '@/studio/festive/wavy-text';
import { useCard } from '@/studio/frame/card-context';
import { AppText } from '@/ui/kit/app-text';
import { Enter } from '@/ui/kit/enter';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';

const WIDEST_PHRASE = 330;

interface TextProps {
  content: CardContent;
}

/** How the words and the buttons of a card come in. */
export function Rise({ delay, children }: { delay: number; children: ReactNode }) {
  return (
    <Enter delay={delay} duration={500} distance={16}>
      {children}
    </Enter>
  );
}

export function Eyebrow({ content: { eyebrow, background, palette } }: TextProps) {
  const { colors, radius, space } = useTheme();
  // The text is onMuted on either pill, so a palette's onMuted has to be legible both on its base
  // and on the surface colour.
  const pill = {
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: isWhiteBackdrop(background) ? palette.base : colors.surface,
  };
  return (
    <Rise delay={750}>
      <View style={[styles.tilted, pill]}>
        <AppText variant="label" color={palette.onMuted} style={styles.centred}>
          {eyebrow}
        </AppText>
      </View>
    </Rise>
  );
}

export function Title({ content: { title, palette } }: TextProps) {
  const { space } = useTheme();
  const { width } = useCard();
  return (
    <Rise delay={825}>
      <WavyText text={title} color={palette.on} maxWidth={width - 2 * space.lg} still />
    </Rise>
  );
}

export function Phrase({ content: { phrase, palette } }: TextProps) {
  const { space } = useTheme();
  const { width } = useCard();
  // A wide card stops at 330. With side margins of 16, a card 320 wide leaves the phrase 288.
  const maxWidth = Math.min(WIDEST_PHRASE, width - 2 * space.lg);
  return (
    <Rise delay={910}>
      <AppText variant="bodyBold" color={palette.onMuted} style={[styles.centred, { maxWidth }]}>
        {wellBroken(phrase)}
      </AppText>
    </Rise>
  );
}

export function StatsIntro({ content: { palette } }: TextProps) {
  const { t } = useTranslation();
  return (
    <Rise delay={1000}>
      <AppText variant="title" color={palette.on} oneLine style={styles.centred}>
        {t('celebrate.stats.intro')}
      </AppText>
    </Rise>
  );
}

const styles = StyleSheet.create({
  tilted: { transform: [{ rotate: '-2deg' }] },
  centred: { textAlign: 'center' },
});
