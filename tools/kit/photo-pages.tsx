/*
 * Shows the photo prints and the finished photo cards, using made-up pictures and one sample
 * subject. Prints are listed as pairs of name and drawing, covering frames, holds and states.
 * Cards go through the same path as real ones: `cardContent` turns the subject and a look into
 * content, and `PhotoCard` draws it inside the contexts it needs. They are laid out at full size
 * and then shrunk, so their proportions hold.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { cardContent, type Subject } from '@/photos/card/card-content';
import { LEAST_CARD, PhotoCard } from '@/photos/card/photo-card';
import { PHOTO_LAYOUTS, type PhotoLook } from '@/photos/card/photo-look';
import { PHOTO_FRAME_STYLES } from '@/photos/polaroid/frames';
import { PHOTO_HOLDS } from '@/photos/polaroid/hold';
import { Polaroid } from '@/photos/polaroid/polaroid';
import { PHOTO_PRESETS } from '@/photos/studio/photo-designs';
import { CardContext } from '@/studio/frame/card-context';
import { Enlarged } from '@/studio/frame/enlarged';
import { createHandling } from '@/studio/frame/studio-frame';
import { FORMAT_RATIO } from '@/studio/look/formats';
import { SnapProvider } from '@/studio/movable/snap-area';
import { LightTheme, useTheme } from '@/ui/theme/theme-context';

import { Named, Shelf } from './card-pages';
import { Samples } from './samples';

/**
 * Makes a 3:4 picture as a data URI, so no image file is needed. The markup has to be encoded: a
 * raw `#`, as in a hex colour, would end the data and start a fragment.
 */
const face = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="90" height="120"><path d="M0 0H90V120H0Z" fill="${color}"/><circle cx="45" cy="62" r="26" fill="bisque"/></svg>`,
  )}`;

/**
 * Months count from 0, so 2 is March.
 */
const TAKEN = new Date(2026, 2, 14);

/**
 * The series holds numbers 1 and 2 and the current photo is number 3, so together they run on
 * without a gap.
 */
const SUBJECT: Subject = {
  baby: { name: 'Ana María', sex: 'girl' },
  counted: 'month',
  current: { file: face('teal'), n: 3, at: TAKEN },
  others: [face('coral'), face('olive')],
  series: [1, 2].map((n) => ({ n, entryId: '', at: TAKEN, cover: face('orchid'), count: 1, coming: 0 })),
  growth: '6.1 kg · 60 cm',
};

export function PrintsPage() {
  const { feed, sleep } = useTheme().colors.activity;
  // Kept apart from `photo` because the three `state` samples are drawn without a `uri`.
  const print = { k: 1.1, label: '3 months', pegColor: feed.depth };
  const photo = { ...print, uri: face('teal') };
  const prints: [string, ReactNode][] = [
    ...PHOTO_FRAME_STYLES.map((frame): [string, ReactNode] => [
      frame,
      <Polaroid key={frame} {...photo} frame={frame} />,
    ]),
    ...[...PHOTO_HOLDS, 'none' as const].map((hold): [string, ReactNode] => [
      hold,
      <Polaroid key={hold} {...photo} hold={hold} />,
    ]),
    ['photo', <Polaroid key="photo" {...photo} count={3} tilt={-4} />],
    ...(['current', 'empty', 'soon'] as const).map((state): [string, ReactNode] => [
      state,
      <Polaroid key={state} {...print} state={state} />,
    ]),
    ['developing', <Polaroid key="developing" {...photo} develop={0.5} />],
  ];
  // The index is the key because names come from several lists and could coincide.
  return (
    <Samples>
      <Shelf color={sleep.soft}>
        {prints.map(([name, drawing], index) => (
          <Named key={index} name={name} style={{ paddingTop: 32 }}>
            {drawing}
          </Named>
        ))}
      </Shelf>
    </Samples>
  );
}

/**
 * Presets come first, then one plain look per layout. `as const` keeps `'auto'` a literal, as a
 * look expects. The ids serve as keys, so they must differ across both groups.
 */
const LOOKS = [
  ...PHOTO_PRESETS,
  ...PHOTO_LAYOUTS.map((layout) => ({
    id: layout,
    look: { layout, phraseMode: 'auto', data: true } as const,
  })),
];

/**
 * `format` is spread last and so wins over a format that a preset may carry. `LightTheme` has to
 * wrap `SmallCard` from outside, because `SmallCard` reads the theme itself.
 */
export function PhotoCardsPage({ format }: Required<Pick<PhotoLook, 'format'>>) {
  return (
    <Samples>
      <Shelf>
        {LOOKS.map(({ id, look }) => (
          <Named key={id} name={id} style={{}}>
            <LightTheme>
              <SmallCard look={{ ...look, format }} ratio={FORMAT_RATIO[format]} />
            </LightTheme>
          </Named>
        ))}
      </Shelf>
    </Samples>
  );
}

/** As an image would have it. */
function SmallCard({ look, ratio }: { look: PhotoLook; ratio: number }) {
  const { t, language } = useTranslation();
  const content = cardContent(SUBJECT, look, useTheme(), { t, language });
  // Passed uncalled, so React runs it once per card and the same handling lasts across renders.
  const [handling] = useState(createHandling);
  // The smallest width at which neither side falls below `LEAST_CARD`; `ratio` is height over
  // width. If the least were 300 by 500, a ratio of 1.25 would give max(300, 400) = 400, and a
  // height of 500.
  const width = Math.max(LEAST_CARD.width, LEAST_CARD.height / ratio);
  const size = { width, height: width * ratio };
  const scale = 0.4;
  const card = { ...size, scale, look, handling, editing: false, onPlace() {}, openMenu() {} };
  // A transform does not change the space a view takes up, so the outer view is given the shrunk
  // size: a card 400 wide takes 160. Scaling from the top left keeps the card inside it.
  return (
    <View style={{ width: size.width * scale, height: size.height * scale, overflow: 'hidden' }}>
      <View style={{ transformOrigin: 'top left', transform: [{ scale }] }}>
        <Enlarged size={size} ground={content.accent.base} captureRef={null}>
          <SnapProvider>
            <CardContext value={{ ...card, takeover: { width, time: null } }}>
              <PhotoCard content={content} replay={0} />
            </CardContext>
          </SnapProvider>
        </Enlarged>
      </View>
    </View>
  );
}
