/** The one, two or three prints of a card: the room that they take in its column, and each on its layer. */
import { StyleSheet, View } from 'react-native';

import { CapturedImage } from '@/platform/capture/captured-image';
import { galleryAccent } from '@/studio/bunting/gallery';
import { type Flow, FlowCopy } from '@/studio/frame/measured-flow';
import { useTheme } from '@/ui/theme/theme-context';

import { POLAROID_W } from '../polaroid/frames';
import { Polaroid, type PolaroidProps, PrintText } from '../polaroid/polaroid';
import { type CardContent, frameTint, type PhotoCardItem } from './card-content';
import { photoScale } from './card-photos';
import { Appearing } from './card-texts';
import { useTimes } from './clock';
import { photoAnim } from './timeline';
import { useCardScale } from './use-card-scale';

export interface Print {
  id: 'photo' | 'photo2' | 'photo3';
  item: PhotoCardItem;
  index: number;
  /** Its resting tilt, and when it comes in. */
  angle: number;
  start: number;
  /** It stands behind the others, and is smaller. */
  behind?: boolean;
}

export function printsOf({ items, look: { tilt } }: CardContent): Print[] {
  const apart = Math.abs(tilt) || 4;
  const poses: Omit<Print, 'item' | 'index'>[][] = [
    [{ id: 'photo', angle: tilt, start: 250 }],
    [
      { id: 'photo2', angle: -apart, start: 250 },
      { id: 'photo', angle: apart, start: 670 },
    ],
    [
      { id: 'photo', angle: tilt / 2, start: 700 },
      { id: 'photo2', angle: -9, start: 200, behind: true },
      { id: 'photo3', angle: 9, start: 420, behind: true },
    ],
  ];
  return items.flatMap((item, index) => {
    const pose = poses[items.length - 1]?.[index];
    return pose ? { ...pose, item, index } : [];
  });
}

/** The texts keep their room also while they are hidden, or the photo would jump as it grows. */
function usePrintScale({ look, items, phrase, growth }: CardContent): number {
  const card = useCardScale();
  const texts = (phrase ? 70 : 0) + (look.data && growth ? 26 : 0) + (look.label === 'colorful' ? 86 : 0);
  return photoScale(items.length, look.size, card, (texts + 90) * card.k);
}

export function PrintsRoom({ content, flow }: { content: CardContent; flow: Flow }) {
  const { k } = useCardScale();
  const side = POLAROID_W * usePrintScale(content);
  const prints = printsOf(content);
  const heap = prints.length === 3;
  const spots = heap
    ? {
        // In the flow, so that the heap is as high as this print and its labels, which don't shrink with it.
        photo: { marginTop: 30 * k, marginLeft: 0.3 * side },
        photo2: [styles.placed, { top: 8 * k, left: 0 }],
        photo3: [styles.placed, { top: 8 * k, right: 0 }],
      }
    : { photo: prints.length === 2 && { marginTop: 18 * k }, photo2: null, photo3: null };

  return (
    <View
      style={
        heap ? [styles.heap, { width: 1.6 * side, minHeight: 1.45 * side }] : [styles.row, { gap: 10 * k }]
      }
    >
      {prints.map((print) => (
        <FlowCopy key={print.id} flow={flow} id={print.id} style={spots[print.id]}>
          <Labelled content={content} print={print} Photo={NoPhoto} hold="none" />
        </FlowCopy>
      ))}
    </View>
  );
}

function NoPhoto() {
  return null;
}

export function RisingPrint({ content, print }: { content: CardContent; print: Print }) {
  const { height } = useCardScale();
  const { index, angle, start, behind } = print;
  const { y, scale, opacity, ...pose } = photoAnim(useTimes('photo'), index, angle, start);
  const transform = [{ translateY: y * height }, { scale: behind ? 0.82 * scale : scale }];
  return (
    <View style={{ opacity, transform }}>
      <Labelled
        content={content}
        print={print}
        Photo={CapturedImage}
        tilt={pose.angle}
        holdIn={pose.holdIn}
      />
    </View>
  );
}

interface LabelledProps extends Pick<PolaroidProps, 'Photo' | 'hold' | 'holdIn' | 'tilt'> {
  content: CardContent;
  print: Print;
}

/**
 * Its texts are on a frame that has room for them, and under any other. There a print behind the others has none: they
 * would lie over those of the first.
 */
function Labelled({ content, print: { item, index, start, behind }, ...pose }: LabelledProps) {
  const theme = useTheme();
  const { k } = useCardScale();
  const scale = usePrintScale(content);
  const { look, items, accent, ink, n } = content;
  const { frameStyle, hold } = look;
  const [large, small] =
    items.length === 1 ? (['title', 'bodyBold'] as const) : (['bodyBold', 'caption'] as const);
  const caption = <PrintText text={item.caption} variant={small} color={theme.colors.textMuted} />;

  return (
    <View style={{ width: POLAROID_W * scale }}>
      <Polaroid
        still
        state="photo"
        k={scale}
        uri={item.uri}
        frame={frameStyle}
        frameColor={frameTint(look, theme)}
        // A disc has no edge to take a peg.
        hold={hold === 'peg' && frameStyle === 'circle' ? 'pin' : hold}
        pegColor={look.color ? accent.depth : galleryAccent(theme, index + n)}
        label={item.label}
        labelVariant={large}
        caption={item.label ? caption : undefined}
        {...pose}
      />
      {frameStyle !== 'polaroid' && item.label !== '' && !behind && (
        <Appearing start={start + 900} duration={500} from={8 * k}>
          <View style={{ gap: 2 * k, marginTop: 8 * k }}>
            <PrintText text={item.label} variant={large} color={ink.text} />
            <PrintText text={item.caption} variant={small} color={ink.muted} />
          </View>
        </Appearing>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heap: { alignItems: 'flex-start' },
  placed: { position: 'absolute' },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
});
