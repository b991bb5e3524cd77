/*
 * Lays out the studio's menus for a celebration's card as plain data: each gets an id, an icon and
 * the row of options to show. Rows shared with other studios take the studio and the chosen value
 * one by one, while the celebration's own rows are handed the whole `row` and pick what they need.
 * Nothing is kept here: a tap calls `studio.change`, and the list has to be built again from the
 * new look for the choice to show.
 */
import {
  BalloonsRow,
  BuntingRow,
  ColorRow,
  FormatRow,
  RainRow,
  ShapeRow,
  StickerRow,
} from '@/studio/bar/look-rows';
import { PhraseField } from '@/studio/bar/studio-field';
import { BUNTINGS } from '@/studio/bunting/flag';
import { SHAPES } from '@/studio/drawings/shape';
import type { StudioMenu } from '@/studio/frame/studio-menus';
import { STICKERS } from '@/studio/stickers/sticker-kinds';

import type { CelebrationTexts } from '../card/celebration-texts';
import {
  BackgroundRow,
  BadgeRow,
  BurstRow,
  DoodlesRow,
  HatRow,
  MoodRow,
  PhotoRow,
  PhraseRow,
  type RowProps,
  TextFields,
  TextsRow,
} from './celebration-rows';

/** The menus of a celebration's card, after the designs. */
export function celebrationMenus(
  row: RowProps,
  texts: CelebrationTexts,
  monthPhotos: readonly string[],
): StudioMenu[] {
  const { studio, content } = row;
  // `look` has only what the user has set, so a choice taken from it may be undefined. Where a
  // menu reads `content` instead, it marks what the card is made with.
  const { look } = studio;
  // Texts and phrase have a field to type in as `extra`, besides their options. Mood, hat and
  // photo share the group `face`, although the photo stands last in the list.
  return [
    { id: 'format', icon: 'format', options: <FormatRow studio={studio} chosen={content.format} /> },
    {
      id: 'texts',
      icon: 'captions',
      options: <TextsRow {...row} />,
      extra: <TextFields {...row} texts={texts} />,
    },
    {
      id: 'phrase',
      icon: 'phrase',
      options: <PhraseRow {...row} />,
      extra: (
        <PhraseField value={content.phrase} onChangeText={(phrase) => studio.change({ phrase }, 'phrase')} />
      ),
    },
    { id: 'color', icon: 'palette', options: <ColorRow studio={studio} chosen={content.kind} /> },
    { id: 'background', icon: 'wallpaper', group: 'background', options: <BackgroundRow {...row} /> },
    {
      id: 'shape',
      icon: 'shapes',
      options: <ShapeRow studio={studio} shapes={SHAPES} chosen={look.shape} />,
    },
    { id: 'doodles', icon: 'sparkles', group: 'shape', options: <DoodlesRow {...row} /> },
    { id: 'mood', icon: 'smile', group: 'face', options: <MoodRow {...row} /> },
    { id: 'hat', icon: 'crown', group: 'face', options: <HatRow {...row} /> },
    { id: 'burst', icon: 'rays', group: 'burst', options: <BurstRow {...row} /> },
    { id: 'rain', icon: 'rain', group: 'rain', options: <RainRow studio={studio} chosen={look.rain} /> },
    {
      id: 'balloons',
      icon: 'born',
      group: 'balloons',
      options: <BalloonsRow studio={studio} chosen={look.balloons} />,
    },
    {
      id: 'sticker',
      icon: 'sticker',
      group: 'sticker',
      options: <StickerRow studio={studio} kinds={STICKERS} chosen={content.stickers} art={content.art} />,
    },
    {
      id: 'bunting',
      icon: 'flag',
      group: 'bunting',
      options: <BuntingRow studio={studio} kinds={BUNTINGS} chosen={look.bunting} />,
    },
    { id: 'badge', icon: 'badge', options: <BadgeRow {...row} /> },
    { id: 'photo', icon: 'camera', group: 'face', options: <PhotoRow {...row} monthPhotos={monthPhotos} /> },
  ];
}
