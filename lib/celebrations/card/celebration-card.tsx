/*
 * Composes a whole celebration card in two passes over the same content. A column lays out copies
 * of the face, the texts and the badges, and the flow measures where they end up; the drawings are
 * then lifted into layers at those places, where they are separate elements. The measured heights
 * of the column and the texts go through cardSizes, which decides how large the face is and how
 * many badges fit, and that in turn changes the column. The capsule, the answers and the controls
 * stand only in the column and have no layer.
 */
import { type ReactNode, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Sunburst } from '@/studio/festive/sunburst';
import { useCard } from '@/studio/frame/card-context';
import { Layers } from '@/studio/frame/layers';
import { FlowCopy, Lifted, useFlow } from '@/studio/frame/measured-flow';
import { floatingIconItems } from '@/studio/motion/floating-icons';
import type { StickerKind } from '@/studio/stickers/sticker-kinds';
import { MotionClock, useMotionClock } from '@/ui/kit/motion-clock';
import { useEntrance } from '@/ui/kit/use-entrance';
import { useTheme } from '@/ui/theme/theme-context';

import { type MonthStat, MonthStats } from '../badges/month-stats';
import { AnswersRow } from '../capsule/answers-row';
import type { CapsuleAnswers } from '../capsule/capsule';
import { CapsuleCard } from '../capsule/capsule-card';
import type { Capsule } from '../capsule/use-capsule';
import type { CardContent } from './card-content';
import { CardFace } from './card-face';
import { Backdrop, Balloons, HungBunting, Rain, Sticker } from './card-scenery';
import { cardSizes, HEADROOM } from './card-sizes';
import { Eyebrow, Phrase, StatsIntro, Title } from './card-texts';
import { Element, type ElementName } from './element';

/** The height of the texts until they are measured. */
const USUAL_TEXTS = 190;
/** The doodles' spot that the number takes. */
const NUMBER_SPOT = 1;

/** What the card has only while it fills the screen: none of it is for others, and so in no file. */
interface ForParents {
  /** While it is open it takes the place of all but the face and the title. */
  capsule?: Capsule;
  /** On the first birthday. */
  answers?: CapsuleAnswers;
  /** At the bottom. */
  controls?: ReactNode;
}

interface CelebrationCardProps extends ForParents {
  content: CardContent;
  /** Of a month-day. As many are drawn as fit. */
  stats: readonly MonthStat[];
  /** Another one plays the opening again. */
  replay: number;
}

/** The one drawing of a celebration: on the screen, in the studio, and in an image or a video. */
export function CelebrationCard({ content, stats, replay, ...forParents }: CelebrationCardProps) {
  const { space } = useTheme();
  const insets = useSafeAreaInsets();
  const { editing, takeover, width } = useCard();
  // While editing, the parents' parts are dropped whatever the caller passes, so the sizes below
  // are worked out as if they didn't exist.
  const { capsule, answers, controls }: ForParents = editing ? {} : forParents;
  const flow = useFlow();
  const [columnHeight, setColumnHeight] = useState(0);
  const [textsHeight, setTextsHeight] = useState(USUAL_TEXTS);

  const { palette, art, doodles, burst, rain, balloons, stickers, look } = content;
  // Null means that the card runs on its own clock. A takeover supplies the time instead, and 0 is
  // a valid one.
  const time = takeover?.time ?? null;
  const safeTop = editing ? 0 : insets.top;
  const top = safeTop + space.lg;
  const figures = look.badge === 'none' ? 0 : stats.length;
  // An open capsule goes before the answers, and these before the figures, since cardSizes makes
  // room for only one of them.
  const below = capsule ? 'capsule' : answers ? 'answers' : figures;
  // The column's measured height includes its top padding, which isn't room for content and so is
  // taken off.
  const sizes = cardSizes({ width, height: columnHeight - top, textsHeight, below }, space);
  const faceSize = sizes.face;
  // Kept free above the face only where cardSizes has divided by 1 + HEADROOM to allow for it. A
  // face of 150 gets 18.
  const headroom = answers || sizes.badges > 0 ? HEADROOM * faceSize : 0;
  // False until the column is measured, and also when an open capsule leaves too little: a height
  // of 500 less 360 and 90 is 50, under the least face of 64. The title then goes together with
  // the face.
  const hasHead = columnHeight > 0 && faceSize > 0;

  // The doodle in the number's spot is left out when there is a number, or the two would overlap.
  const sparks = floatingIconItems(doodles, palette.on, faceSize + 20, art.number ? [NUMBER_SPOT] : []);
  // The same elements serve as copies in the column and as lifted drawings, so both take up the
  // same room. The order here is their order in the column.
  const texts = {
    eyebrow: !capsule && content.eyebrow !== '' && <Eyebrow content={content} />,
    title: content.title !== '' && <Title content={content} />,
    phrase: !capsule && content.phrase !== '' && <Phrase content={content} />,
  };

  const badges = sizes.badges > 0 && (
    <MonthStats
      items={stats.slice(0, sizes.badges)}
      size={sizes.badge}
      gap={space.sm}
      delay={1000}
      badge={look.badge}
    />
  );

  // A new height can move things that keep their own size, so the flow is measured again as well.
  // The texts' height doesn't depend on the face's size, and so the two don't chase each other.
  const measured = (setHeight: (height: number) => void) => (event: LayoutChangeEvent) => {
    setHeight(event.nativeEvent.layout.height);
    flow.remeasure();
  };

  /** `box` names the copy whose place it takes. */
  const lifted = (
    name: ElementName,
    drawing: ReactNode,
    { id = name, box = id }: { id?: string; box?: string } = {},
  ) =>
    hasHead &&
    drawing && (
      <Lifted flow={flow} id={box}>
        <Element name={name} id={id}>
          {drawing}
        </Element>
      </Lifted>
    );

  // Stickers have no copy in the column. They are placed from the face's measured box, and so have
  // to wait until the flow knows it.
  const stuck = (kinds: readonly StickerKind[]) => {
    const { face } = flow.boxes;
    return Object.fromEntries(
      kinds.map((kind) => [
        `sticker-${kind}`,
        hasHead && face && <Sticker key={kind} content={content} kind={kind} face={face} top={top} />,
      ]),
    );
  };

  const square = { width: faceSize, height: faceSize };
  const hero = burst !== 'none' && <Hero burst={burst} size={faceSize} />;
  // The number is handed over before the face, the other stickers after everything else. The hero
  // has no copy of its own and borrows the face's box. An entry that is false has nothing to draw.
  const drawings = {
    balloons: balloons !== 'none' && <Balloons kind={balloons} />,
    rain: rain !== 'none' && <Rain kind={rain} />,
    hero: lifted('hero', hero, { box: 'face' }),
    ...stuck(stickers.filter((kind) => kind === 'number')),
    ...Object.fromEntries(
      sparks.map(({ node }, index) => [`spark${index}`, lifted('spark', node, { id: `spark${index}` })]),
    ),
    face: lifted('face', <CardFace content={content} size={faceSize} />),
    eyebrow: lifted('eyebrow', texts.eyebrow),
    title: lifted('title', texts.title),
    phrase: lifted('phrase', texts.phrase),
    stats: lifted('stats', badges),
    bunting: look.bunting && look.bunting !== 'none' && (
      <HungBunting content={content} kind={look.bunting} top={safeTop} />
    ),
    ...stuck(stickers.filter((kind) => kind !== 'number')),
  };

  // A new key mounts the card's content anew, which plays the entrances again. It holds whether a
  // time is given but not the time itself, or each frame of a video would mount everything afresh.
  return (
    <MotionClock value={time}>
      <FadeIn key={`${replay} ${time === null}`}>
        <Backdrop content={content} />
        <Layers drawings={drawings} />
        <View
          ref={(view) => flow.setCard(view)}
          collapsable={false}
          style={[styles.cover, { paddingBottom: editing ? space.lg : insets.bottom }]}
        >
          <View
            onLayout={measured(setColumnHeight)}
            style={[styles.column, { gap: space.md, paddingTop: top, paddingHorizontal: space.lg }]}
          >
            {hasHead && (
              <View style={[styles.head, { gap: space.sm, marginTop: headroom }]}>
                {sparks.map(({ style }, index) => (
                  <FlowCopy key={index} flow={flow} id={`spark${index}`} style={style} />
                ))}
                <FlowCopy flow={flow} id="face" style={square} />
                <View onLayout={measured(setTextsHeight)} style={[styles.head, { gap: space.sm }]}>
                  {Object.entries(texts).map(
                    ([id, text]) =>
                      text && (
                        <FlowCopy key={id} flow={flow} id={id}>
                          {text}
                        </FlowCopy>
                      ),
                  )}
                </View>
              </View>
            )}
            {badges && (
              <View onLayout={flow.remeasure} style={[styles.head, { gap: space.sm }]}>
                {!look.hidden?.includes('statsIntro') && <StatsIntro content={content} />}
                <FlowCopy flow={flow} id="stats">
                  {badges}
                </FlowCopy>
              </View>
            )}
            {capsule && (
              <View onLayout={flow.remeasure} style={styles.yielding}>
                <CapsuleCard capsule={capsule} />
              </View>
            )}
            {answers && (
              <View onLayout={flow.remeasure} style={styles.yielding}>
                <AnswersRow answers={answers} color={palette.on} />
              </View>
            )}
          </View>
          {controls}
        </View>
      </FadeIn>
    </MotionClock>
  );
}

/**
 * The box is as large as the face's, and the burst reaches evenly beyond it: a face of 150 has
 * rays 255 across.
 */
function Hero({ burst, size }: { burst: Exclude<CardContent['burst'], 'none'>; size: number }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.centred, { width: size, height: size }]}>
      <Sunburst key={burst} variant={burst} size={1.7 * size} color={colors.surface} />
    </View>
  );
}

/** A video has the whole card from its first frame on. */
function FadeIn({ children }: { children: ReactNode }) {
  const entrance = useEntrance(0, 450);
  // Compared with null and not just for truth, because a video's first frame has the time 0 and
  // must be opaque too.
  const opacity = useMotionClock() === null ? entrance : 1;
  return <Animated.View style={[styles.cover, { opacity }]}>{children}</Animated.View>;
}

/**
 * The head takes no touches at all, since it lies over the lifted drawings, which are the ones to
 * be touched.
 */
const styles = StyleSheet.create({
  // The column lies above the layers, whose touches go through it.
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  column: { flex: 1, justifyContent: 'space-evenly', pointerEvents: 'box-none' },
  head: { alignSelf: 'stretch', alignItems: 'center', pointerEvents: 'none' },
  yielding: { flexShrink: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
