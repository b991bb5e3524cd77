import { useTranslation } from '@/i18n/i18n';
import { SoundNowPlaying } from '@/tracking/sound-now-playing';
import { SoundSongs } from '@/tracking/sound-songs';
import { SoundTiles } from '@/tracking/sound-tiles';
import { SoundTimer } from '@/tracking/sound-timer';
import { LULLABIES, NOISES } from '@/tracking/sound-tracks';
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
