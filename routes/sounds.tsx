/*
 * Lays out one modal for sound: what plays now, a timer, two groups of tiles and the songs. The
 * parts get no playback state from here. `SoundTiles` receives its title as a translation key,
 * while the modal gets translated text.
 */
import { useTranslation } from '@/i18n/i18n';
import { SoundNowPlaying } from '@/tracking/sounds/sound-now-playing';
import { SoundSongs } from '@/tracking/sounds/sound-songs';
import { SoundTiles } from '@/tracking/sounds/sound-tiles';
import { SoundTimer } from '@/tracking/sounds/sound-timer';
import { LULLABIES, NOISES } from '@/tracking/sounds/sound-tracks';
import { ModalScreen } from '@/ui/frame/modal-screen';

export default function SoundsScreen() {
  const { t } = useTranslation();
  return (
    <ModalScreen title={t('sounds.title')} help={t('sounds.help')}>
      <SoundNowPlaying />
      <SoundTimer />
      <SoundTiles title="sounds.noises" sounds={NOISES} />
      <SoundTiles title="sounds.lullabies" sounds={LULLABIES} />
      <SoundSongs />
    </ModalScreen>
  );
}
