/*
 * Runs the real `StudioFrame` with two movable elements, moon and cake, and drives it by faked
 * responder events and button presses. Results are mostly read from the stored preferences, so
 * each check covers the way from the gesture through the studio to what is saved. `openStudio` has
 * to come first in a test: it stores the designs, renders the host and gives the stage its size.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { sameValue } from '@/data/values/same-value';
import { useTheme } from '@/ui/theme/theme-context';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { press } from '@tests/open-screen';

import { Option } from '../bar/option';
import { DesignCard } from '../designs/design-card';
import type { LookRules } from '../designs/saved-designs';
import type { StudioLook } from '../look/look';
import { readLook, STUDIO_FIELDS } from '../look/read-look';
import { CardElement } from './card-element';
import { Layers } from './layers';
import { StudioFrame } from './studio-frame';
import { useStudio } from './use-studio';

jest.mock('@/ui/frame/use-screen-focused', () => ({ useScreenFocused: () => true }));

/**
 * The three conversions hand back what they get, so a test can compare a stored look directly with
 * the one on the card.
 */
const RULES: LookRules<StudioLook> = {
  lookPreference: 'look',
  designsPreference: 'designs',
  read: (stored) => readLook(STUDIO_FIELDS, stored),
  same: sameValue,
  remembered: (look) => look,
  kept: (look) => look,
  applied: (design) => design,
  builtIn: [{ id: 'original', nameKey: 'share.designs.original', look: {} }],
};

/**
 * Logs each drawing by name: `Host` reports itself in its body, and a `Profiler` reports the
 * element inside it.
 */
const drawn = jest.fn();

function Host() {
  drawn('host');
  const studio = useStudio(RULES, {});
  const element = (id: string) => (
    <Profiler id={id} onRender={() => drawn(id)}>
      <CardElement id={id} label={id} menu="rain" />
    </Profiler>
  );
  // It stands in the rain menu, which both elements name as theirs, so finding it on the screen
  // shows that a tap has opened that menu.
  const snow = <Option label="Snow" selected={false} onPress={() => studio.change({ rain: 'snow' })} />;
  return (
    <StudioFrame
      studio={studio}
      editing
      format="square"
      accent={useTheme().colors.activity.feed}
      menus={[{ id: 'rain', icon: 'rain', options: snow }]}
      renderDesign={(_, card) => <DesignCard {...card} bg="white" />}
      shareTitle=""
      errorText=""
      onClose={jest.fn()}
    >
      <Layers drawings={{ moon: element('moon'), cake: element('cake') }} />
    </StudioFrame>
  );
}

/** The card is 200 wide. */
async function openStudio(designs: unknown = []) {
  await writePreference('designs', designs);
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <Host />
    </InApp>,
  );
  const stage = await screen.findByTestId('stage');
  // Nothing is laid out by itself here, and `Stage` draws no card before it has a width. Of the
  // 232, its side margins take 32; the height leaves room to spare, so the width decides the size
  // of the square.
  await fireEvent(stage, 'layout', { nativeEvent: { layout: { width: 232, height: 600 } } });
}

const touch = (id: string, phase: 'Grant' | 'Move' | 'Release', pageX = 0) =>
  fireEvent(screen.getByLabelText(id), `responder${phase}`, {
    nativeEvent: { touches: [{ pageX, pageY: 0 }] },
  });

/**
 * `way` is the distance from the start, as the finger goes down at 0.
 */
async function drag(id: string, way: number) {
  await touch(id, 'Grant');
  await touch(id, 'Move', way);
  await touch(id, 'Release');
}

const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
/**
 * Reads the stored designs, not the cards on the screen.
 */
const designNames = async () =>
  (await readPreference<{ name: string }[]>('designs', [])).map(({ name }) => name);

test('a drag draws neither the host nor another element again, and is one step', async () => {
  await openStudio();
  // Forgets the drawings of the mount, so that what follows counts for the drag alone.
  drawn.mockClear();
  await touch('moon', 'Grant');
  // The moves are positions and do not add up: the last one, 50 of 200, gives the x of 0.25 below.
  for (const x of [10, 30, 50]) await touch('moon', 'Move', x);
  expect(drawn.mock.calls.flat().filter((id) => id !== 'moon')).toEqual([]);

  await touch('moon', 'Release');
  expect(await readPreference('look', {})).toEqual({ place: { moon: { x: 0.25, y: 0, s: 1, r: 0 } } });
  // One undo takes back all three moves, so the drag was a single step.
  await press('Undo');
  expect(await readPreference('look', null)).toEqual({});
});

test('a tap opens the element’s menu each time, and lets it change layers', async () => {
  await openStudio();
  // A finger that slips by 4 pixels still taps. The second round shows that the menu opens again
  // after it was closed.
  for (const way of [0, 4]) {
    await drag('moon', way);
    expect(screen.getByRole('radio', { name: 'Snow' })).toBeOnTheScreen();
    await press('Done');
  }
  // The taps have left no step behind, not even the one that slipped.
  expect(screen.getByRole('button', { name: 'Undo' })).toBeDisabled();
  // Moon is the first of the drawings and so the rearmost layer.
  expect(screen.getByRole('button', { name: 'Behind' })).toBeDisabled();

  await press('In front');
  expect(await readPreference('look', {})).toEqual({ order: { all: ['cake', 'moon'] } });
  expect(screen.getByRole('button', { name: 'In front' })).toBeDisabled();
});

test('Save goes over the design that the user started from', async () => {
  await openStudio([{ id: 'd1', name: 'Winter', look: { rain: 'snow' } }]);
  // Choosing a saved design makes it the one that Save writes to. The drag, 20 of 200, then makes
  // the look differ from it, which enables the button.
  await choose('Winter');
  await drag('cake', 20);
  await press('Save changes');
  expect(await readPreference('designs', [])).toMatchObject([
    { id: 'd1', look: { place: { cake: { x: 0.1 } } } },
  ]);

  // A built-in design clears that target, so the same kind of change is now saved as a new design
  // and Winter stays.
  await choose('Original');
  await drag('cake', 40);
  await press('Save this design');
  expect(await designNames()).toEqual(['Winter', 'My design 2']);
});

test('a deleted design comes back at its position, and a name that was changed meanwhile stays', async () => {
  await openStudio(
    ['star', 'snow', 'heart'].map((rain) => ({ id: `d-${rain}`, name: rain, look: { rain } })),
  );
  // The chosen design is the one whose name the field edits, so heart is renamed while the
  // deletion of snow can still be undone.
  await choose('heart');
  await press('Delete · snow');
  await fireEvent.changeText(screen.getByLabelText('Design name'), 'Love');
  expect(await designNames()).toEqual(['star', 'Love']);

  // Two buttons are called Undo by now: the history's comes first, the toast's second.
  const [, inToast] = screen.getAllByRole('button', { name: 'Undo' });
  await act(async () => fireEvent.press(inToast!));
  // Snow returns between its neighbours. Putting the old list back whole would have lost the new
  // name.
  expect(await designNames()).toEqual(['star', 'snow', 'Love']);
});
