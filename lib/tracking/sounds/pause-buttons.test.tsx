/*
 * Renders each set of buttons by itself against fake audio, and checks that the second press of a
 * quick pair is ignored, while one made later counts.
 */
import { act, render } from '@testing-library/react-native';

import { loops } from '@tests/fake-audio';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { press, pressLater } from '@tests/open-screen';

import { SoundDock } from './sound-dock';
import { SoundNowPlaying } from './sound-now-playing';
import { playSound } from './sound-player';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/platform/sound/audio-loop', () => jest.requireActual('@tests/fake-audio').fakeAudio);

afterEach(() => jest.useRealTimers());

test.each([SoundDock, SoundNowPlaying])(
  'a double press on %p pauses a sound, and a later one goes on',
  async (Buttons) => {
    // The clock is faked, but what promises and rendering wait on stays real.
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
    const { db } = await openDiary();
    await act(() => playSound('white', 'White noise', 0));
    await render(
      <InApp db={db}>
        <Buttons />
      </InApp>,
    );
    await press('Pause');
    // The first press has already turned the button into Play, so this one would resume the sound
    // if answerOnce let it through.
    await press('Play');
    expect(loops.at(-1)).toMatchObject({ title: 'White noise', playing: false });
    await pressLater('Play');
    expect(loops.at(-1)).toMatchObject({ title: 'White noise', playing: true });
  },
);
