/** The rows of options that every card has. Each is told what is `chosen`, as what an absent field means is the card's. */
import { StyleSheet, View } from 'react-native';

import { toggleItem, withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { CARD_COLORS, type PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { Bunting } from '../bunting/bunting';
import type { BuntingKind } from '../bunting/flag';
import { BALLOON_KINDS } from '../drawings/balloon-glyph';
import { Shape, type ShapeKind } from '../drawings/shape';
import { animateFormat, formatSwatch, SHARE_FORMATS, type ShareFormat } from '../look/formats';
import { BUNTING_COLORS, BUNTING_SPOTS, RAINS, type StudioLook, TONES } from '../look/look';
import { StickerArt, type StickerArtProps } from '../stickers/sticker-art';
import { type StickerKind, stickerPreviewScale } from '../stickers/sticker-kinds';
import { Choices, ChoicesOrNone, NoneOption, Option, Separator, useOpenMenu } from './option';
import { BalloonsGlyph, Dot, FourDots, RainGlyph, StringGlyph } from './previews';

/**
 * The order decides who gets which colour: previews deal these out by index, so the three drops of
 * a rain use the first three and a single balloon uses `feed`.
 */
const PARTY_KINDS = ['feed', 'firsts', 'diaper', 'growth'] as const;
/**
 * FourDots lays them out two by two: `feed` and `sleep` above, `diaper` and `firsts` below.
 */
const TONE_KINDS = ['feed', 'sleep', 'diaper', 'firsts'] as const;

/**
 * `change` is given just the fields that a tap sets, not the whole look.
 */
interface RowProps {
  studio: { look: StudioLook; change(fields: StudioLook): void };
}

/** The strong ones: each pale one would be lost on the accent of its own kind. */
function usePartyColors(): string[] {
  // Vivid whatever tone the look has, so these previews don't change when the tone does.
  const { gallery } = useTheme();
  return PARTY_KINDS.map((kind) => gallery.vivid[kind]);
}

/** Lets a group of elements move, or holds it still. */
export function MotionSwitch({ studio: { look, change }, group }: RowProps & { group: string }) {
  const { t } = useTranslation();
  // A look without the list has nothing held still, so motion is on by default.
  const { still = [] } = look;
  // The list is shared by the groups of a card, and this switch only looks for its own.
  const frozen = still.includes(group);
  // A tap on the option that is already selected reports no change. Otherwise the new list is made
  // from the old one, so that freezing one group doesn't release another.
  const freeze = (wanted: boolean) => {
    if (wanted !== frozen) change({ still: withItem(still, group, wanted) });
  };
  return (
    <>
      <Option
        label={t('share.photo.motionOn')}
        icon="sway"
        selected={!frozen}
        onPress={() => freeze(false)}
      />
      <Option
        label={t('share.photo.motionOff')}
        icon="pinned"
        selected={frozen}
        onPress={() => freeze(true)}
      />
      <Separator />
    </>
  );
}

/**
 * Each format is an empty outline from formatSwatch. No fill is given, so it stands on the
 * accent's base, and its border has the colour that Option uses for icons there.
 */
export function FormatRow({ studio, chosen }: RowProps & { chosen: ShareFormat }) {
  const { t } = useTranslation();
  const { accent } = useOpenMenu();
  return (
    <Choices
      values={SHARE_FORMATS}
      chosen={chosen}
      labelOf={(format) => t(`share.formats.${format}`)}
      previewOf={(format) => (
        <View style={[styles.format, formatSwatch(format), { borderColor: accent.on }]} />
      )}
      onChoose={(format) => {
        animateFormat();
        studio.change({ format });
      }}
    />
  );
}

/**
 * Sets two separate fields, the colour and its tone, with a separator between their options. The
 * colour comes as `chosen` from the card, while the tone is read from the look, where an absent
 * one counts as soft. The colours all carry one label, so where that is also the label of the open
 * menu, Option leaves out their captions and only a screen reader gets the text.
 */
export function ColorRow({ studio: { look, change }, chosen }: RowProps & { chosen: PaletteName }) {
  const { t } = useTranslation();
  const { colors, gallery } = useTheme();
  // Anything but `vivid`, an absent tone included, gives the soft colours.
  const toneColors = (tone: StudioLook['tone']) =>
    TONE_KINDS.map((kind) => (tone === 'vivid' ? gallery.vivid[kind] : colors.activity[kind].base));
  return (
    <>
      <Choices
        values={CARD_COLORS}
        // The pregnancy shares the colours of pumping.
        chosen={chosen === 'pregnancy' ? 'pump' : chosen}
        labelOf={() => t('share.menus.color')}
        previewOf={(kind) => <Dot size={22} color={colors.activity[kind].depth} opacity={0.35} />}
        fillOf={(kind) => colors.activity[kind].base}
        onChoose={(color) => change({ color })}
      />
      <Separator />
      <Choices
        values={TONES}
        chosen={look.tone ?? 'soft'}
        labelOf={(tone) => t(`share.photo.tones.${tone}`)}
        previewOf={(tone) => <FourDots colors={toneColors(tone)} />}
        fillOf={() => colors.surface}
        onChoose={(tone) => change({ tone })}
      />
    </>
  );
}

/**
 * Gives `chosen` the type of the field itself. The rows for shape, rain and balloons pass it on as
 * it is, so the card has to say `none` for that option to be ringed: an undefined value would ring
 * nothing.
 */
type FieldRowProps<Name extends keyof StudioLook> = RowProps & { chosen: StudioLook[Name] };

/**
 * The card decides which shapes are on offer. They are drawn in the surface colour, on circles
 * filled with the accent.
 */
export function ShapeRow({
  studio,
  chosen,
  shapes,
}: FieldRowProps<'shape'> & { shapes: readonly ShapeKind[] }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ChoicesOrNone
      values={shapes}
      chosen={chosen}
      labelOf={(shape) => t(`share.shapes.${shape}`)}
      previewOf={(shape) => <Shape shape={shape} size={28} color={colors.surface} />}
      onChoose={(shape) => studio.change({ shape })}
    />
  );
}

/**
 * A rain's name is also the name of the shape that falls, except for `party`, which passes no
 * shape and so gets bits of paper. A value added to RAINS has to be a shape too, or be mapped here
 * in the same way. Snow gets a list of one colour, which is then repeated for all the drops.
 */
export function RainRow({ studio, chosen }: FieldRowProps<'rain'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const party = usePartyColors();
  return (
    <ChoicesOrNone
      values={RAINS}
      chosen={chosen}
      labelOf={(rain) => t(`share.rains.${rain}`)}
      previewOf={(rain) => (
        <RainGlyph
          colors={rain === 'snow' ? [colors.surface] : party}
          shape={rain === 'party' ? undefined : rain}
        />
      )}
      onChoose={(rain) => studio.change({ rain })}
    />
  );
}

/**
 * The kind is passed to the glyph, which decides how many balloons to show, so the whole list of
 * colours goes along.
 */
export function BalloonsRow({ studio, chosen }: FieldRowProps<'balloons'>) {
  const { t } = useTranslation();
  const party = usePartyColors();
  return (
    <ChoicesOrNone
      values={BALLOON_KINDS}
      chosen={chosen}
      labelOf={(kind) => t(`share.balloons.${kind}`)}
      previewOf={(kind) => <BalloonsGlyph kind={kind} colors={party} />}
      onChoose={(balloons) => studio.change({ balloons })}
    />
  );
}

/**
 * Unlike in the other rows, `chosen` is a list, and an empty one stands for none.
 */
interface StickerRowProps extends RowProps {
  kinds: readonly StickerKind[];
  chosen: readonly StickerKind[];
  /** What the card draws its stickers with. */
  art: Omit<StickerArtProps, 'kind' | 'size'>;
}

/** Any number of them can be on a card. */
export function StickerRow({ studio, kinds, chosen, art }: StickerRowProps) {
  // A tap adds or removes one kind, starting from `chosen`, which is what the card shows, and not
  // from the look's own field. With two stickers shown, tapping a third reports all three, even if
  // the look had not named the first two.
  const { t } = useTranslation();
  const { accent } = useOpenMenu();
  // Clears the single `sticker` in the same change that writes the list, so a look doesn't keep
  // both.
  const stick = (stickers: StickerKind[]) => studio.change({ stickers, sticker: undefined });
  return (
    <>
      <NoneOption selected={chosen.length === 0} onPress={() => stick([])} />
      {kinds.map((kind) => (
        <Option
          key={kind}
          label={t(`share.photo.stickers.${kind}`)}
          selected={chosen.includes(kind)}
          fill={accent.soft}
          onPress={() => stick(toggleItem(chosen, kind))}
        >
          <View style={{ transform: [{ scale: stickerPreviewScale(kind) }] }}>
            <StickerArt {...art} kind={kind} size={44} />
          </View>
        </Option>
      ))}
    </>
  );
}

/**
 * Offers the kinds of bunting first, and the line, spot and colours only while one hangs. With
 * none chosen those three would have nothing to act on.
 */
export function BuntingRow({
  studio,
  chosen,
  kinds,
}: FieldRowProps<'bunting'> & { kinds: readonly BuntingKind[] }) {
  const { t } = useTranslation();
  const { accent } = useOpenMenu();
  const party = usePartyColors();
  // What an absent field means here: a straight line, at the top, in rainbow colours. An absent
  // curve needs no default, since undefined already counts as straight.
  const { buntingCurve, buntingSpot = 'top', buntingColors = 'rainbow' } = studio.look;
  // Every change names the bunting too. If the card shows one that the look doesn't name, a tap on
  // the curve reports both that kind and the curve, and so fixes the kind in the look. The fields
  // come after it in the spread, so a newly picked kind wins over the one shown.
  const hang = (fields: StudioLook) => studio.change({ bunting: chosen, ...fields });

  // An absent bunting is turned into `none` so that its option is ringed. Picking `none` sends
  // that field alone, without resetting the line, spot or colours. The kinds are previewed with
  // one flag each, in the colours now selected, so they change along with the last group. For a
  // single colour the four dots alternate two shades of the accent, with equal ones on the
  // diagonals.
  return (
    <>
      <ChoicesOrNone
        values={kinds}
        chosen={chosen ?? 'none'}
        labelOf={(kind) => t(`share.photo.buntings.${kind}`)}
        previewOf={(kind) => (
          <Bunting
            flags={1}
            k={1.6}
            kind={kind}
            colors={buntingColors === 'single' ? [accent.onMuted] : party}
          />
        )}
        onChoose={(bunting) => hang({ bunting })}
      />
      {chosen && chosen !== 'none' && (
        <>
          <Separator />
          <Choices
            values={['straight', 'curve']}
            chosen={buntingCurve ? 'curve' : 'straight'}
            labelOf={(line) => t(`share.photo.buntingLine.${line}`)}
            previewOf={(line) => <StringGlyph way={line} color={accent.on} />}
            onChoose={(line) => hang({ buntingCurve: line === 'curve' })}
          />
          <Choices
            values={BUNTING_SPOTS}
            chosen={buntingSpot}
            labelOf={(spot) => t(`share.photo.buntingSpot.${spot}`)}
            previewOf={(spot) => <StringGlyph way={spot} color={accent.on} />}
            onChoose={(spot) => hang({ buntingSpot: spot })}
          />
          <Choices
            values={BUNTING_COLORS}
            chosen={buntingColors}
            labelOf={(name) => t(`share.photo.buntingColors.${name}`)}
            previewOf={(name) => (
              <FourDots
                colors={name === 'rainbow' ? party : [accent.depth, accent.on, accent.on, accent.depth]}
              />
            )}
            onChoose={(name) => hang({ buntingColors: name })}
          />
        </>
      )}
    </>
  );
}

/**
 * Only what is the same for each format. The border colour depends on the open menu and is added
 * in the row.
 */
const styles = StyleSheet.create({
  format: { borderWidth: 2, borderRadius: 4 },
});
