/*
 * Fills the screen that greets a newborn: balloons and confetti over a coloured backdrop, a
 * scrolling column with the hero, the title and the birth facts, and a button to the home below
 * it. The first name and the birth date come from the profile, while the measures and further
 * names come from the route. The height of the button bar is measured after layout and passed on
 * to the toasts.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { joinNames } from '@/i18n/join-names';
import { noOrphan } from '@/i18n/line-breaks';
import { ConfettiLoop } from '@/studio/festive/confetti-loop';
import { partyColors } from '@/studio/festive/party-colors';
import { RisingBalloons } from '@/studio/festive/rising-balloons';
import { VividBackdrop } from '@/studio/festive/vivid-backdrop';
import { WavyText } from '@/studio/festive/wavy-text';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Enter } from '@/ui/kit/enter';
import { useTheme } from '@/ui/theme/theme-context';

import { BirthFacts } from './birth-facts';
import { HelloHero } from './hello-hero';

/**
 * Shared by the pieces that enter on this screen, so they all travel the same distance and differ
 * only in their delay.
 */
const RISE = 16;
const CONFETTI = 22;

/** Greets the newborn, with the `others` that came along. It only reads. */
export function HelloBabyContent({ baby }: { baby: Baby }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const {
    weightG,
    lengthMm,
    others = '',
  } = useLocalSearchParams<{
    /**
     * Route params are text, so the numbers the form has sent arrive here as strings. They are
     * passed on unchanged, and `BirthFacts` turns them back into numbers.
     */
    weightG?: string;
    lengthMm?: string;
    others?: string;
  }>();
  // Is 0 until the bar has been laid out, so at first only the bottom inset counts as the
  // obstacle.
  const [barHeight, setBarHeight] = useState(0);
  // The bar stands above the bottom inset, so the space taken at the lower edge is the sum of
  // both.
  useToastObstacle(insets.bottom + barHeight);

  const palette = colors.activity.pregnancy;
  // Splitting an empty string gives one empty name, which the filter removes. With Ona as the
  // profile, `Pau|Mia` makes three names. `String` covers a param that comes as an array because
  // it was given twice, which would have no `split`.
  const names = [baby.name, ...String(others).split('|').filter(Boolean)];
  // Besides the wording, this decides on the measures: the route has only those of the first
  // newborn, so with several names the facts leave weight and length out.
  const several = names.length > 1;
  const name = joinNames(t, names);
  const pill = {
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  };

  // Later siblings are drawn over earlier ones, so the backdrop has to come first, then balloons
  // and confetti, then the text. The button stands outside the scroll view and stays in view when
  // the column is taller than the screen.
  return (
    <View style={[styles.screen, { backgroundColor: palette.base }]}>
      <VividBackdrop from={palette.base} to={palette.depth} bubble={colors.surface} shape="heart" />
      <View style={[styles.fill, { marginTop: insets.top, marginBottom: insets.bottom }]}>
        <RisingBalloons colors={partyColors(colors)} />
        <ConfettiLoop colors={partyColors(colors)} count={CONFETTI} />
        <ScrollView contentContainerStyle={styles.grow}>
          <View style={[styles.column, { gap: space.md, paddingHorizontal: space.lg, paddingTop: space.lg }]}>
            <HelloHero />
            <Enter delay={150} distance={RISE}>
              <View style={[styles.tilted, pill]}>
                <AppText variant="label" color={palette.on}>
                  {t(several ? 'pregnancy.hello.kickerMany' : 'pregnancy.hello.kicker')}
                </AppText>
              </View>
            </Enter>
            <Enter delay={225} distance={RISE}>
              <WavyText
                still
                text={t('pregnancy.hello.title', { name })}
                color={palette.on}
                maxWidth={width - 2 * space.lg}
              />
            </Enter>
            <Enter delay={320} distance={RISE} style={styles.wide}>
              <BirthFacts baby={baby} {...(!several && { weightG, lengthMm })} />
            </Enter>
            <Enter delay={400} distance={RISE}>
              <AppText variant="bodyBold" color={palette.on} style={styles.kept}>
                {noOrphan(t('pregnancy.hello.kept'))}
              </AppText>
            </Enter>
          </View>
        </ScrollView>
        <View
          onLayout={(event) => setBarHeight(event.nativeEvent.layout.height)}
          style={{ padding: space.lg }}
        >
          <Enter delay={350} distance={RISE}>
            <ChunkyButton
              label={t('pregnancy.hello.start')}
              variant="onColor"
              onPress={() => router.dismissTo('/')}
            />
          </Enter>
        </View>
      </View>
    </View>
  );
}

/**
 * `flexGrow` on both the scroll content and the column lets short content spread over the free
 * height, while taller content can still outgrow the screen and scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  // The rays reach beyond a narrow screen.
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', overflow: 'hidden' },
  tilted: { transform: [{ rotate: '-2deg' }] },
  wide: { alignSelf: 'stretch' },
  kept: { maxWidth: 330, textAlign: 'center' },
});
