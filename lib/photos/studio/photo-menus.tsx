/*
 * Builds the list of menus with which a photo card is edited. Each entry joins an icon to a row of
 * options, and some add a control as `extra`. The rows read the chosen values from `content` and
 * report a choice through `studio.change`, so the list holds no state and is built anew from the
 * current look.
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
import type { StudioMenu } from '@/studio/frame/studio-menus';
import { STICKERS } from '@/studio/stickers/sticker-kinds';

import { PHOTO_BUNTINGS, PHOTO_SHAPES } from '../card/photo-look';
import {
  BackgroundRow,
  DataRow,
  FrameStyleRow,
  HoldRow,
  LabelRow,
  LayoutRow,
  LookSlider,
  NoData,
  PhraseRow,
  type RowProps,
  SizeRow,
  StickerTools,
  TiltRow,
  TintRow,
} from './photo-rows';

/** The menus of a photo card, after the designs. */
export function photoMenus(row: RowProps): StudioMenu[] {
  const { studio, content } = row;
  const { look, stickers, art } = content;
  // The sticker `size` is offered only if the art has a `week`.
  const kinds = art.week ? ([...STICKERS, 'size'] as const) : STICKERS;
  // Typing also switches to the `custom` mode, so the typed words replace a suggested phrase or
  // none. The key `phrase` is the same for each change of the text, much as `LookSlider` passes
  // one key throughout a drag.
  const type = (phrase: string) => studio.change({ phraseMode: 'custom', phrase }, 'phrase');
  // Some chosen values come from `content` rather than from `look`: the colour, the stickers and
  // the phrase are shown as the card has worked them out. The sticker tools need at least one
  // sticker, and the hint about data appears when `growth` is an empty string.
  return [
    { id: 'format', icon: 'format', options: <FormatRow studio={studio} chosen={look.format} /> },
    { id: 'background', icon: 'wallpaper', group: 'background', options: <BackgroundRow {...row} /> },
    { id: 'color', icon: 'palette', options: <ColorRow studio={studio} chosen={content.colorKind} /> },
    {
      id: 'shape',
      icon: 'shapes',
      options: <ShapeRow studio={studio} shapes={PHOTO_SHAPES} chosen={look.shape} />,
    },
    { id: 'layout', icon: 'viewGrid', options: <LayoutRow {...row} /> },
    { id: 'tilt', icon: 'tilt', group: 'photo', options: <TiltRow {...row} /> },
    {
      id: 'size',
      icon: 'resize',
      options: <SizeRow {...row} />,
      extra: <LookSlider {...row} field="size" />,
    },
    { id: 'hold', icon: 'holder', options: <HoldRow {...row} /> },
    { id: 'frameStyle', icon: 'frame', options: <FrameStyleRow {...row} /> },
    { id: 'frame', icon: 'paint', options: <TintRow {...row} /> },
    {
      id: 'bunting',
      icon: 'flag',
      group: 'bunting',
      options: <BuntingRow studio={studio} kinds={PHOTO_BUNTINGS} chosen={look.bunting} />,
    },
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
      options: <StickerRow studio={studio} kinds={kinds} chosen={stickers} art={art} />,
      extra: stickers.length > 0 && <StickerTools {...row} />,
    },
    { id: 'label', icon: 'captions', options: <LabelRow {...row} /> },
    {
      id: 'phrase',
      icon: 'phrase',
      options: <PhraseRow {...row} />,
      extra: <PhraseField value={content.phrase} onChangeText={type} />,
    },
    { id: 'data', icon: 'growth', options: <DataRow {...row} />, extra: content.growth === '' && <NoData /> },
  ];
}
