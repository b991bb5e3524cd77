/*
 * Shows the sleep sounds as a strip with a link to their screen, a button to pause or resume, and
 * one to stop while a sound is loaded. What it shows comes from the shared state in sound-player,
 * and its buttons call that module's functions, so a change made elsewhere appears here too. The
 * time from useNow serves only the caption, which counts whole minutes.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { DAY } from '@/data/time/dates';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';
import { spokenName } from '@/platform/screen/shown-name';
import { AppText, lineHeightOf } from '@/ui/kit/app-text';
import { Breathing } from '@/ui/kit/breathing';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconColumn } from '@/ui/kit/icon-column';
import type { IconName } from '@/ui/kit/icons';
import { openScreen } from '@/ui/kit/open-screen';
import { tuckedStrip } from '@/ui/kit/tucked-strip';
import { useNow } from '@/ui/kit/use-now';
import { useTheme } from '@/ui/theme/theme-context';

import { minutesLeft, playSound, type SoundState, stopSound, togglePause, useSound } from './sound-player';

/**
 * Often enough for a caption in minutes. If now lags 10 seconds behind a fresh timer of 30
 * minutes, the sum would round up to 31, but minutesLeft holds it at 30.
 */
const TICK = 15_000;
/**
 * Used for the reserved height and for the caption's line limit, so the two have to change
 * together.
 */
const CAPTION_LINES = 2;

/** The sleep sounds at hand, in a strip that comes out from under the card above it. */
export function SoundDock() {
  const { t } = useTranslation();
  const theme = useTheme();
  const { colors, space } = theme;
  const { fontScale } = useWindowDimensions();
  const sound = useSound();
  // Nothing counts down while no sound plays.
  const now = useNow(sound.playing ? TICK : DAY);
  const palette = colors.activity.sleep;
  // A paused sound still counts as playing in the state, so both fields are needed to tell whether
  // it can be heard.
  const active = sound.playing !== null && !sound.paused;

  function play() {
    // A loaded sound is toggled, paused or not; starting it again would open a new player and
    // restart its timer.
    if (sound.playing) {
      togglePause();
      return;
    }
    // Both last and minutes outlive a stop, so this brings back the latest sound with the timer
    // length chosen before. White noise stands in until a first sound has played.
    const { track, title } = sound.last ?? { track: 'white', title: t('sounds.items.white') };
    void playSound(track, title, sound.minutes);
  }

  // With room for the longest caption, so that the home stays where it is when a sound starts.
  const textHeight =
    fontScale * (lineHeightOf(theme, 'bodyBold') + CAPTION_LINES * lineHeightOf(theme, 'caption'));
  const strip = [tuckedStrip(theme, palette.soft), { gap: space.sm }];
  return (
    <View style={[styles.strip, strip]}>
      <Pressable
        role="button"
        {...spokenName(t('sounds.title'))}
        onPress={() => openScreen('/sounds')}
        style={({ pressed }) => [styles.main, { gap: space.md }, pressed && styles.pressed]}
      >
        <IconColumn>
          <Breathing active={active}>
            <IconBubble name="music" palette={{ ...palette, soft: palette.base }} size="sm" />
          </Breathing>
        </IconColumn>
        <View style={[styles.texts, { minHeight: textHeight }]}>
          <AppText
            variant="bodyBold"
            color={palette.on}
            oneLine={fontScale <= 1}
            numberOfLines={fontScale > 1 ? 3 : 1}
          >
            {sound.title ?? t('sounds.title')}
          </AppText>
          <AppText
            variant="caption"
            color={palette.onMuted}
            numberOfLines={Math.ceil(CAPTION_LINES * fontScale)}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
          >
            {captionOf(sound, now, t)}
          </AppText>
        </View>
      </Pressable>
      {sound.playing && <DockButton icon="close" label={t('sounds.stop')} onPress={stopSound} />}
      <DockButton
        icon={active ? 'pause' : 'play'}
        label={t(active ? 'sounds.pause' : 'sounds.resume')}
        onPress={() => answerOnce(play)}
      />
    </View>
  );
}

/**
 * Goes from no sound, to a paused one, to one with or without a timer; each step relies on the
 * ones before it.
 */
function captionOf(sound: SoundState, now: number, t: Translate): string {
  if (!sound.playing)
    return sound.last ? t('sounds.again', { name: sound.last.title }) : t('sounds.dockHint');
  // The timer runs on during a pause, so the sound can still end while this is shown.
  if (sound.paused) return t('sounds.paused');
  // Null means no timer. Part of a minute counts as a whole one: 90 seconds left give 2.
  const count = minutesLeft(sound, now);
  return count === null ? t('sounds.looping') : t('sounds.leftShort', { count });
}

interface DockButtonProps {
  icon: IconName;
  /**
   * Given to screen readers only; on the screen the icon has to speak for itself.
   */
  label: string;
  onPress: () => void;
}

function DockButton({ icon, label, onPress }: DockButtonProps) {
  const { colors, minTouch, radius } = useTheme();
  const palette = colors.activity.sleep;
  return (
    <ChunkyButton
      accessibilityLabel={label}
      width={minTouch}
      radius={radius.pill}
      background={palette.base}
      depthColor={palette.depth}
      onPress={onPress}
    >
      <Icon name={icon} color={palette.on} filled={icon === 'play'} />
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center' },
  main: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
