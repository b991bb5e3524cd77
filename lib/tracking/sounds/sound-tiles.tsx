/*
 * Draws a titled group of sounds as tiles in rows of three. The shared player state decides both
 * how a tile looks and what its press does: the loaded sound is paused or resumed, another one is
 * started with the minutes now set. The player names one track at a time, so starting a sound
 * deselects the tile before it.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { playSound, togglePause, useSound } from './sound-player';
import { type SoundId, soundLook } from './sound-tracks';

const A_ROW = 3;

interface SoundTilesProps {
  title: TextKey;
  sounds: readonly SoundId[];
}

/** A touch starts a sound, the next one pauses it. */
export function SoundTiles({ title, sounds }: SoundTilesProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { playing, paused, minutes } = useSound();

  const rows = [];
  // slice stops at the end of the list, so the last row may be shorter: five sounds give rows of 3
  // and 2, and an empty list gives none.
  for (let start = 0; start < sounds.length; start += A_ROW) rows.push(sounds.slice(start, start + A_ROW));

  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="title">
        {t(title)}
      </AppText>
      {rows.map((row) => (
        <View key={row[0]} style={[styles.row, { gap: space.sm }]}>
          {row.map((sound) => {
            const { icon, kind } = soundLook(sound);
            const name = t(`sounds.items.${sound}`);
            // Stays true while paused: the tile remains selected but shows its own icon again.
            const loaded = playing === sound;
            return (
              <ToggleTile
                key={sound}
                label={name}
                icon={loaded && !paused ? 'pause' : icon}
                selected={loaded}
                tinted
                palette={colors.activity[kind]}
                onPress={() => (loaded ? togglePause() : void playSound(sound, name, minutes))}
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
