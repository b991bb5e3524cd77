/*
 * Shows the loaded sound on a card with its title, time left, buttons and volume, or an invitation
 * to pick one when there is none. Everything comes from the state shared through useSound, and the
 * controls change it by calling sound-player, which then renders the card again. Volumes from the
 * slider are raised to at least SOFTEST, so 0.02 becomes 0.05.
 */
import { StyleSheet, View } from 'react-native';

import { formatClock } from '@/data/time/format-time';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { SizeSlider } from '@/ui/form/size-slider';
import { AppText } from '@/ui/kit/app-text';
import { Breathing } from '@/ui/kit/breathing';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { Mascot } from '@/ui/kit/mascot';
import { useNow } from '@/ui/kit/use-now';
import type { ActivityPalette } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { minutesLeft, setVolume, type SoundState, stopSound, togglePause, useSound } from './sound-player';
import { soundLook } from './sound-tracks';

/**
 * Also part of the card's height below, so a change here carries over to the idle card.
 */
const MAIN_BUTTON = 64;
/** A sound that plays can be heard, if only just: silence is what the other buttons are for. */
const SOFTEST = 0.05;

/** What plays, with all that can be done about it. As tall without a sound, so that nothing below moves. */
export function SoundNowPlaying() {
  const { t } = useTranslation();
  const { bubbleSize, buttonDepth, colors, minTouch, space } = useTheme();
  const sound = useSound();
  // Asked before the check for a sound, and so with null too: the idle card takes its colours from
  // the kind given for that.
  const { icon, kind } = soundLook(sound.playing);
  const palette = colors.activity[kind];

  // The sum of the three rows (bubble, buttons with their depth, slider), the padding at both ends
  // and the two gaps between the rows. A new row has to be added here as well, or the idle card
  // ends up shorter than the playing one.
  const height = 2 * space.md + bubbleSize.xl + MAIN_BUTTON + buttonDepth + minTouch + 2 * space.md;
  const card = { minHeight: height, padding: space.md, gap: space.md };

  // The hooks above have to stay above: they must run in the same order with and without a sound.
  if (!sound.playing) {
    return (
      <Card background={palette.soft} style={[styles.idle, card]}>
        <Mascot size={96} mood="sleeping" />
        <AppText variant="title" color={palette.on}>
          {t('sounds.pick')}
        </AppText>
      </Card>
    );
  }
  return (
    <Card background={palette.base} style={card}>
      <View style={[styles.row, { gap: space.md, minHeight: bubbleSize.xl }]}>
        <Breathing active={!sound.paused}>
          <IconBubble name={icon} palette={palette} size="xl" onColor />
        </Breathing>
        <View style={styles.texts}>
          <AppText variant="title" color={palette.on} oneLine>
            {sound.title}
          </AppText>
          <Caption sound={sound} color={palette.onMuted} />
        </View>
      </View>
      <Buttons paused={sound.paused} palette={palette} />
      <SizeSlider
        label={t('sounds.volume')}
        icons={['volumeLow', 'volumeHigh']}
        iconColor={palette.onMuted}
        value={sound.volume}
        onChange={(volume) => setVolume(Math.max(SOFTEST, volume))}
        color={palette.on}
        track={palette.soft}
      />
    </Card>
  );
}

/**
 * Takes paused from the parent and keeps no copy, so a pause made outside of the app turns the
 * button as well.
 */
function Buttons({ paused, palette }: { paused: boolean; palette: ActivityPalette }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // Shared by both buttons; only stop has a fixed width, while the other takes the rest of the
  // row.
  const look = {
    height: MAIN_BUTTON,
    radius: radius.pill,
    background: colors.surface,
    depthColor: palette.depth,
  };
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <ChunkyButton {...look} accessibilityLabel={t('sounds.stop')} width={MAIN_BUTTON} onPress={stopSound}>
        <Icon name="close" size="lg" color={palette.on} />
      </ChunkyButton>
      <ChunkyButton
        {...look}
        accessibilityLabel={t(paused ? 'sounds.resume' : 'sounds.pause')}
        onPress={() => answerOnce(togglePause)}
        style={styles.texts}
      >
        <Icon name={paused ? 'play' : 'pause'} size="lg" color={palette.on} filled={paused} />
      </ChunkyButton>
    </View>
  );
}

/** Of its own, since it follows the seconds. */
function Caption({ sound, color }: { sound: SoundState; color: string }) {
  const { t } = useTranslation();
  // Called here and not in the card, so that a tick renders this text alone and leaves the slider
  // and buttons be.
  const now = useNow();
  return (
    <AppText variant="caption" color={color}>
      {captionOf(sound, now, t)}
    </AppText>
  );
}

function captionOf(sound: SoundState, now: number, t: Translate): string {
  if (sound.paused) return t('sounds.paused');
  const count = minutesLeft(sound, now);
  // Both are null together; the check of endsAt also lets the type narrow for the date below.
  if (sound.endsAt === null || count === null) return t('sounds.looping');
  // With 30 minutes set at 21:00, at 21:12:30 there are 17.5 left, shown as 18, with 21:30 as the
  // end.
  return t('sounds.leftMinutes', { count, time: formatClock(new Date(sound.endsAt)) });
}

const styles = StyleSheet.create({
  idle: { alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
