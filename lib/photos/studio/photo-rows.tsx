/** The rows of options that only a photo card has. */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BackdropSwatch } from '@/studio/backdrops/share-backdrop';
import { Choices, ChoicesOrNone, NoneOption, Option } from '@/studio/bar/option';
import { Dot } from '@/studio/bar/previews';
import type { Studio } from '@/studio/frame/use-studio';
import { SizeSlider } from '@/ui/form/size-slider';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { type CardContent, frameTint } from '../card/card-content';
import {
  PHOTO_BACKGROUNDS,
  PHOTO_COLORS,
  PHOTO_LABELS,
  PHOTO_TILTS,
  type PhotoLook,
} from '../card/photo-look';
import { PHOTO_FRAME_STYLES } from '../polaroid/frames';
import { PHOTO_HOLDS } from '../polaroid/hold';
import { Polaroid } from '../polaroid/polaroid';
import { CardGlyph, HoldGlyph, LabelGlyph, LayoutGlyph } from './previews';

/**
 * The named steps on the scale that the slider of the size menu sets freely.
 */
const SIZES = { medium: 0.25, big: 0.5, full: 1 };
const SIZE_NAMES = ['medium', 'big', 'full'] as const;

/**
 * What each row needs: `content` to show what is chosen, `studio` to change it.
 */
export interface RowProps {
  studio: Studio<PhotoLook>;
  content: CardContent;
}

/**
 * The swatches use the card's present colour and tone, so they change along with those.
 */
export function BackgroundRow({ studio, content: { look, colorKind } }: RowProps) {
  const { t } = useTranslation();
  return (
    <Choices
      values={PHOTO_BACKGROUNDS}
      chosen={look.background}
      labelOf={(kind) => t(`share.photo.backgrounds.${kind}`)}
      previewOf={(kind) => <BackdropSwatch kind={kind} kindColor={colorKind} vivid={look.tone === 'vivid'} />}
      onChoose={(background) => studio.change({ background })}
    />
  );
}

/**
 * The layouts come from the content and not from a fixed list, so the choice can differ from card
 * to card.
 */
export function LayoutRow({ studio, content }: RowProps) {
  const { t } = useTranslation();
  return (
    <Choices
      values={content.layouts}
      chosen={content.layout}
      labelOf={(layout) => t(`share.photo.layouts.${layout}`)}
      previewOf={(layout) => <LayoutGlyph layout={layout} />}
      onChoose={(layout) => studio.change({ layout })}
    />
  );
}

/**
 * The preview leans half as much again as the photo, to make small angles visible: a tilt of 8 is
 * drawn at 12 degrees.
 */
export function TiltRow({ studio, content }: RowProps) {
  return (
    <Choices
      values={PHOTO_TILTS}
      chosen={content.look.tilt}
      labelOf={(tilt) => `${tilt}°`}
      previewOf={(tilt) => <CardGlyph degrees={1.5 * tilt} />}
      onChoose={(tilt) => studio.change({ tilt })}
    />
  );
}

/**
 * A name counts as chosen within 0.015 of its size, as the slider rarely stops on it exactly: 0.26
 * still selects `medium`, while 0.27 selects none. The glyphs grow with the size, from 17.5 by 21
 * for `medium` to 34 by 39 for `full`.
 */
export function SizeRow({ studio, content: { look } }: RowProps) {
  const { t } = useTranslation();
  return (
    <Choices
      values={SIZE_NAMES}
      chosen={SIZE_NAMES.find((name) => Math.abs(SIZES[name] - look.size) < 0.015)}
      labelOf={(name) => t(`share.photo.sizes.${name}`)}
      previewOf={(name) => <CardGlyph width={12 + 22 * SIZES[name]} height={15 + 24 * SIZES[name]} />}
      onChoose={(name) => studio.change({ size: SIZES[name] })}
    />
  );
}

/**
 * The glyph gets the whole content, so a hold can be previewed as it suits this card.
 */
export function HoldRow({ studio, content }: RowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ChoicesOrNone
      values={PHOTO_HOLDS}
      chosen={content.look.hold}
      labelOf={(hold) => t(`share.photo.holds.${hold}`)}
      previewOf={(hold) => <HoldGlyph hold={hold} content={content} />}
      fillOf={() => colors.activity.sleep.soft}
      onChoose={(hold) => studio.change({ hold })}
    />
  );
}

/**
 * Previews are real prints of the user's photo at a `k` of 0.4, about 31 wide. They go without a
 * hold, so that only the frames differ.
 */
export function FrameStyleRow({ studio, content: { look, uri } }: RowProps) {
  const { t } = useTranslation();
  const tint = frameTint(look, useTheme());
  return (
    <Choices
      values={PHOTO_FRAME_STYLES}
      chosen={look.frameStyle}
      labelOf={(frame) => t(`share.photo.frameStyles.${frame}`)}
      previewOf={(frame) => <Polaroid k={0.4} uri={uri} frame={frame} frameColor={tint} hold="none" />}
      onChoose={(frameStyle) => studio.change({ frameStyle })}
    />
  );
}

/**
 * `white` stands before the colours and has a name of its own, while the colours share one label.
 * Where `frameTint` gives no colour, the dot shows the theme's frame colour, which `Polaroid`
 * falls back on too.
 */
export function TintRow({ studio, content }: RowProps) {
  const { t } = useTranslation();
  const theme = useTheme();
  return (
    <Choices
      values={['white', ...PHOTO_COLORS]}
      chosen={content.look.frame}
      labelOf={(frame) => t(frame === 'white' ? 'share.photo.frames.white' : 'share.menus.frame')}
      previewOf={(frame) => <Dot size={30} color={frameTint({ frame }, theme) ?? theme.gallery.frame} />}
      onChoose={(frame) => studio.change({ frame })}
    />
  );
}

/**
 * The fill behind `colorful` is the soft accent, and the full accent for the other labels.
 */
export function LabelRow({ studio, content }: RowProps) {
  const { t } = useTranslation();
  const { accent } = content;
  return (
    <ChoicesOrNone
      values={PHOTO_LABELS}
      chosen={content.look.label}
      labelOf={(label) => t(`share.photo.labels.${label}`)}
      previewOf={(label) => <LabelGlyph label={label} />}
      fillOf={(label) => (label === 'colorful' ? accent.soft : accent.base)}
      onChoose={(label) => studio.change({ label })}
    />
  );
}

/**
 * In the `custom` mode neither option is selected. That mode is set by typing into the field that
 * the menu shows with this row.
 */
export function PhraseRow({ studio: { change }, content: { look } }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <NoneOption selected={look.phraseMode === 'none'} onPress={() => change({ phraseMode: 'none' })} />
      <Option
        label={t('share.photo.phraseSuggested')}
        icon="sparkles"
        selected={look.phraseMode === 'auto'}
        onPress={() => change({ phraseMode: 'auto' })}
      />
    </>
  );
}

/**
 * `data` is a plain switch, so "none" and the single option write its two values.
 */
export function DataRow({ studio: { change }, content: { look } }: RowProps) {
  const { t } = useTranslation();
  return (
    <>
      <NoneOption selected={!look.data} onPress={() => change({ data: false })} />
      <Option
        label={t('share.photo.data')}
        icon="weight"
        selected={look.data}
        onPress={() => change({ data: true })}
      />
    </>
  );
}

/**
 * Tells the user why the card shows no data although the option can be chosen. `photoMenus` adds
 * it when the growth text is empty.
 */
export function NoData() {
  const { t } = useTranslation();
  return (
    <AppText variant="caption" muted style={styles.centred}>
      {t('share.photo.noData')}
    </AppText>
  );
}

/** One drag is one step of the history. */
export function LookSlider({ studio, content, field }: RowProps & { field: 'size' | 'stickerSize' }) {
  const { t } = useTranslation();
  // A ref, since the key must outlast the renders that each change causes, and setting it needs no
  // render of its own.
  const drag = useRef<string>(undefined);
  return (
    <SizeSlider
      label={t('share.photo.stickerSize')}
      color={content.accent.base}
      value={field === 'size' ? content.look.size : content.stickerSize}
      onDrag={(active) => {
        // The time makes the key differ from that of the drag before, so two drags in a row stay
        // two steps. After the drag it is cleared, and a change without a drag carries no key.
        drag.current = active ? `drag ${performance.now()}` : undefined;
      }}
      onChange={(value) => studio.change({ [field]: value }, drag.current)}
    />
  );
}

/**
 * Offers the size of the stickers and, once one has been moved, a button that puts them back.
 */
export function StickerTools({ studio, content }: RowProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Only an older look has these: they placed its one sticker.
  const { stickerAt, place: { sticker, ...place } = {} } = studio.look;
  // The button appears if either the new or the older field holds a place. Pressing it clears both
  // at once: `stickerAt` becomes undefined, and `place` is written back without its `sticker` but
  // with its other entries. Clearing just one could leave the other in force.
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <View style={styles.rest}>
        <LookSlider studio={studio} content={content} field="stickerSize" />
      </View>
      {(stickerAt ?? sticker) && (
        <IconButton
          icon="sync"
          label={t('share.photo.stickerReset')}
          size={40}
          background={colors.surfaceMuted}
          onPress={() => studio.change({ stickerAt: undefined, place })}
        />
      )}
    </View>
  );
}

/**
 * `rest` gives the slider the width that the button leaves, or the full row without it.
 */
const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
});
