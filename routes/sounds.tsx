import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { SoundNowPlaying } from '@/tracking/sound-now-playing';
import { setTimer, useSound } from '@/tracking/sound-player';
import { SoundSongs } from '@/tracking/sound-songs';
import { SoundTiles } from '@/tracking/sound-tiles';
import { SoundTimer } from '@/tracking/sound-timer';
import { LULLABIES, NOISES } from '@/tracking/sound-tracks';
import { ModalScreen } from '@/ui/frame/modal-screen';

export default function SoundsScreen() {
  const { t } = useTranslation();
  const sound = useSound();
  const [minutes, setMinutes] = useState(sound.minutes);

  function changeTimer(next: number) {
    setMinutes(next);
    setTimer(next);
  }

  return (
    <ModalScreen title={t('sounds.title')} help={t('sounds.help')}>
      <SoundNowPlaying />
      <SoundTimer minutes={minutes} onChange={changeTimer} />
      <SoundTiles title="sounds.noises" sounds={NOISES} minutes={minutes} />
      <SoundTiles title="sounds.lullabies" sounds={LULLABIES} minutes={minutes} />
      <SoundSongs minutes={minutes} />
    </ModalScreen>
  );
}
