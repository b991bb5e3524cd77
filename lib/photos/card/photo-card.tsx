/*
 * Puts the card together from two renderings of the same content. An unseen column lays out the
 * title, the prints, the phrase and the data by flexbox, and `flow` links the measured pieces to
 * the visible ones, which `Layers` draws one over another. Only the visible part is inside the
 * `Clock`, so the motions don't disturb the column. A piece that is absent must be absent from
 * both.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { CardElement } from '@/studio/frame/card-element';
import { Layers } from '@/studio/frame/layers';
import { FlowCopy, Lifted, useFlow } from '@/studio/frame/measured-flow';

import type { CardContent } from './card-content';
import { type Print, printsOf, PrintsRoom, RisingPrint } from './card-prints';
import { Backdrop, Balloons, HungBunting, Rain, Sticker } from './card-scenery';
import { Appearing, GrowthLine, Phrase, Title } from './card-texts';
import { Clock } from './clock';
import { useCardScale } from './use-card-scale';

/** In less than this the labels don't fit on their prints, so a small card is laid out larger and shown smaller. */
export const LEAST_CARD = { width: 360, height: 360 };

/** The menu that a tap on each kind of element opens. */
const LAYER_MENUS = { title: 'label', photo: 'frameStyle', phrase: 'phrase', data: 'data' };

/**
 * `from` is multiplied by the card's scale before use. The title comes down, the phrase comes up,
 * and the data only fades in, the last to finish at 2200 ms.
 */
const ENTRANCES = {
  title: { start: 1500, duration: 600, from: -12 },
  phrase: { start: 1500, duration: 600, from: 14 },
  data: { start: 1700, duration: 500, from: 0 },
};

type TextId = keyof typeof ENTRANCES;

/** The one drawing of a photo card: in the studio, in an image and in a video. Another `replay` plays its opening again. */
export function PhotoCard({ content, replay }: { content: CardContent; replay: number }) {
  const { t } = useTranslation();
  const { k } = useCardScale();
  const flow = useFlow();
  const { look, textsShown, stickers } = content;

  // Each is an element or false. `text` and `copy` both read from here, so the room that is
  // measured belongs to the very text that is shown.
  const texts = {
    title: textsShown && look.label === 'colorful' && <Title content={content} />,
    phrase: textsShown && content.phrase !== '' && <Phrase content={content} />,
    data: textsShown && look.data && content.growth !== '' && <GrowthLine content={content} />,
  };

  // `kind` chooses the menu and the label, `id` the single element. The three prints share the
  // kind `photo` but have ids of their own.
  const lifted = (kind: keyof typeof LAYER_MENUS, id: string, drawing: ReactNode) => (
    <Lifted flow={flow} id={id}>
      <CardElement id={id} menu={LAYER_MENUS[kind]} label={t(`share.photo.move.${kind}`)}>
        {drawing}
      </CardElement>
    </Lifted>
  );

  function text(id: TextId) {
    const { from, ...timing } = ENTRANCES[id];
    // The entrance is inside the lifted element, so it moves the drawing and leaves the element's
    // place alone.
    const appearing = (
      <Appearing {...timing} from={from * k}>
        {texts[id]}
      </Appearing>
    );
    return texts[id] && lifted(id, id, appearing);
  }

  function photo(id: Print['id']) {
    // Without a print of this id the result is undefined, and that layer stays empty.
    const print = printsOf(content).find((other) => other.id === id);
    return print && lifted('photo', id, <RisingPrint content={content} print={print} />);
  }

  // The keys match the ids given to the elements, such as `bunting`, `photo2` or `sticker-cake`,
  // so the two have to be changed together.
  const drawings = {
    bunting: look.bunting !== 'none' && <HungBunting content={content} kind={look.bunting} />,
    rain: look.rain !== 'none' && <Rain content={content} kind={look.rain} />,
    balloons: look.balloons !== 'none' && <Balloons content={content} kind={look.balloons} />,
    title: text('title'),
    photo2: photo('photo2'),
    photo3: photo('photo3'),
    photo: photo('photo'),
    phrase: text('phrase'),
    data: text('data'),
    ...Object.fromEntries(
      stickers.map((kind) => [`sticker-${kind}`, <Sticker key={kind} content={content} kind={kind} />]),
    ),
  };

  // Without `Appearing`, so that the copy has its final place from the start.
  const copy = (id: TextId) =>
    texts[id] && (
      <FlowCopy flow={flow} id={id}>
        {texts[id]}
      </FlowCopy>
    );
  // Only a bunting at the top takes room from the column, 20 units more of padding. One in the
  // corner hangs over the card and moves nothing.
  const underBunting = look.bunting !== 'none' && look.buntingSpot === 'top';

  return (
    <>
      <Clock replay={replay}>
        <Backdrop content={content} />
        <Layers drawings={drawings} />
      </Clock>
      <View
        ref={(view) => flow.setCard(view)}
        collapsable={false}
        style={[styles.unseen, { paddingTop: (underBunting ? 50 : 30) * k, paddingBottom: 30 * k }]}
      >
        <View onLayout={flow.remeasure} style={styles.column}>
          <View onLayout={flow.remeasure} style={[styles.pieces, { gap: 8 * k }]}>
            {copy('title')}
            <PrintsRoom content={content} flow={flow} />
            {copy('phrase')}
            {copy('data')}
          </View>
        </View>
      </View>
    </>
  );
}

/**
 * The column comes after the layers and covers the card, so without `pointerEvents` at none it
 * would take their touches.
 */
const styles = StyleSheet.create({
  // Each piece comes in by its entrance, so the column is not even seen until it is measured.
  unseen: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  column: { flex: 1, justifyContent: 'center' },
  pieces: { alignItems: 'center' },
});
