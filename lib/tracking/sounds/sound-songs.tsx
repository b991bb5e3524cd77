/*
 * Lists the parent's songs, each with a button to play and one to remove it, above a row that
 * picks a new one. The songs come from useMyMusic and the state of the sound from useSound;
 * trackOf joins the two, as its result is what the player knows a song by. A press on a song that
 * is not loaded starts it with the minutes now set in the player, and a press on the loaded one
 * pauses or resumes it.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { shownName } from '@/platform/screen/shown-name';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconButton } from '@/ui/kit/icon-button';
import type { IconName } from '@/ui/kit/icons';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

import { type MusicFile, trackOf, useMyMusic } from './sound-my-music';
import { playSound, stopSound, togglePause, useSound } from './sound-player';

/** The parent's own music, and the way to add to it. */
export function SoundSongs() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { tryTo } = useToast();
  const { minutes } = useSound();
  const { songs, add, remove } = useMyMusic();

  const play = (song: MusicFile) => playSound(trackOf(song), song.name, minutes);

  async function addAndPlay() {
    const song = await add();
    // A cancelled choice gives no song, and what was playing goes on.
    if (song) await play(song);
  }

  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="title">
        {t('sounds.myMusic')}
      </AppText>
      <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>
        {songs.map((song) => (
          <SongRow
            key={song.id}
            song={song}
            onPlay={() => void play(song)}
            onRemove={() => void remove(song)}
          />
        ))}
        <Row
          icon="plus"
          title={t('sounds.add')}
          hint={t('sounds.addHint')}
          onPress={() => void tryTo(addAndPlay, () => t('sounds.addError'))}
        />
      </Card>
    </View>
  );
}

interface SongRowProps {
  song: MusicFile;
  onPlay: () => void;
  onRemove: () => void;
}

function SongRow({ song, onPlay, onRemove }: SongRowProps) {
  const { t } = useTranslation();
  const { minTouch } = useTheme();
  const { playing, paused } = useSound();
  // True for a paused song as well, since the player keeps its track; only together with paused
  // does it tell which icon to show.
  const loaded = playing === trackOf(song);

  function remove() {
    // Only the loaded song is stopped, and before its file is removed. Removing another one leaves
    // the sound alone.
    if (loaded) stopSound();
    onRemove();
  }

  // After the first press the song is loaded, so the second half of a double press would pause it
  // again at once. answerOnce lets just one of the two through.
  return (
    <View style={styles.row}>
      <Row
        icon={loaded && !paused ? 'pause' : 'play'}
        title={song.name}
        selected={loaded}
        onPress={() => answerOnce(loaded ? togglePause : onPlay)}
      />
      <IconButton
        icon="trash"
        iconSize="md"
        label={t('sounds.remove', { name: song.name })}
        size={minTouch}
        onPress={remove}
      />
    </View>
  );
}

interface RowProps {
  icon: IconName;
  title: string;
  hint?: string;
  selected?: boolean;
  onPress: () => void;
}

function Row({ icon, title, hint, selected, onPress }: RowProps) {
  const { colors } = useTheme();
  return (
    <PressRow
      role="button"
      {...shownName(title, hint)}
      aria-selected={selected}
      onPress={onPress}
      style={styles.rest}
    >
      <IconBubble name={icon} palette={colors.activity.sleep} />
      <View style={styles.rest}>
        <AppText variant="bodyBold" numberOfLines={1}>
          {title}
        </AppText>
        {hint && (
          <AppText variant="caption" muted>
            {hint}
          </AppText>
        )}
      </View>
    </PressRow>
  );
}

/**
 * The rest style makes the press row fill the width beside the trash button, and the texts fill
 * what the icon leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
});
