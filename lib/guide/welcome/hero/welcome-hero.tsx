/*
 * Draws the opening picture of the welcome: a mascot among four floating icons, then a title, a
 * subtitle and a pill with a lock. Whether pregnancy is enabled decides three things together: the
 * fourth icon, the title and the number of subtitle lines. The motion is left to `Float` and
 * `RotatingText`, which both heed reduced motion.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { usePregnancyEnabled } from '@/pregnancy/record/use-pregnancy-enabled';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { Mascot } from '@/ui/kit/mascot';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { StepTitle } from '../step-title';
import { Float } from './float';
import { RotatingText } from './rotating-text';

/**
 * A fixed height gives the icons' percentages something to refer to: `top: '6%'` is 14.4 below the
 * upper edge.
 */
const SKY_HEIGHT = 240;
/** From one icon's start to the next one's. */
const STAGGER = 450;

interface FloatingIcon {
  kind: PaletteName;
  icon: IconName;
  place: ViewStyle;
}

/**
 * Shared by two icons, of which just one is ever shown.
 */
const LAST_PLACE: ViewStyle = { bottom: 0, right: '10%' };
/**
 * `kind` is both the palette and the React key, so it has to differ among the icons shown. The
 * order sets the delays: 0, 450 and 900, with 1350 for the one added last.
 */
const ICONS: readonly FloatingIcon[] = [
  { kind: 'sleep', icon: 'sleep', place: { top: 0, left: '8%' } },
  { kind: 'feed', icon: 'feed', place: { top: '6%', right: '6%' } },
  { kind: 'diaper', icon: 'diaper', place: { bottom: '8%', left: '2%' } },
];
const PREGNANCY: FloatingIcon = { kind: 'pregnancy', icon: 'pregnancy', place: LAST_PLACE };
const GROWTH: FloatingIcon = { kind: 'health', icon: 'growth', place: LAST_PLACE };

export function WelcomeHero() {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const withPregnancy = usePregnancyEnabled();
  const { safe } = colors.meaning;

  // Goes last in the lines, because that is the one `RotatingText` keeps when motion is reduced.
  const subtitle = t('welcome.hero.subtitle');
  const pill = {
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.pill,
    backgroundColor: safe.soft,
  };
  // The mascot isn't positioned absolutely, so the sky centres it, and being drawn after the icons
  // it lies over them where they meet.
  return (
    <View style={[styles.hero, { gap: space.md }]}>
      <View style={styles.sky}>
        {[...ICONS, withPregnancy ? PREGNANCY : GROWTH].map(({ kind, icon, place }, index) => (
          <Float key={kind} delay={index * STAGGER} style={[styles.placed, place]}>
            <IconBubble name={icon} palette={colors.activity[kind]} size="lg" />
          </Float>
        ))}
        <Float distance={8} duration={1800}>
          <Mascot size={150} />
        </Float>
      </View>
      <StepTitle variant="hero" numberOfLines={2} adjustsFontSizeToFit style={styles.centered}>
        {t(withPregnancy ? 'welcome.hero.titleJourney' : 'welcome.hero.title')}
      </StepTitle>
      <RotatingText lines={withPregnancy ? [t('welcome.hero.subtitlePregnancy'), subtitle] : [subtitle]} />
      <View style={[styles.pill, pill]}>
        <Icon name="lock" size="sm" color={safe.on} />
        <AppText variant="caption" color={safe.on} oneLine style={styles.shrinks}>
          {t('welcome.hero.trust')}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The pill grows with its text up to the full width; from there `shrinks` makes the text give way
 * and not the lock.
 */
const styles = StyleSheet.create({
  hero: { flexGrow: 1, justifyContent: 'center' },
  sky: { height: SKY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  placed: { position: 'absolute' },
  centered: { textAlign: 'center' },
  pill: { alignSelf: 'center', maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
});
