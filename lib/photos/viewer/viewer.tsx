/*
 * Shows an entry's photos as pages over a blurred, darkened copy of the current one, with arrows
 * above and tools below. The page is state of `Viewer`, yet only the pager sets it: arrows, keys
 * and thumbnails ask the pager through its ref, and it reports back through `onPage`. Backdrop,
 * title, pills and actions are derived from that page on each render. An entry of the month series
 * gets thumbnails and a way to add photos, any other a line of text instead. Framing a photo
 * mounts the share view until that is done.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { coverOf, type LocalPhoto, spotOf } from '@/data/records/photo-series';
import { formatAge } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { takeArrowKeys } from '@/platform/screen/arrow-keys';
import { CLIPPED } from '@/platform/screen/clipped';
import { enterModal } from '@/platform/screen/modal-focus';
import { Cover } from '@/studio/festive/cover';
import { closeOnce, closeSheet } from '@/ui/frame/close-sheet';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { AppText } from '@/ui/kit/app-text';
import { Enter } from '@/ui/kit/enter';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { hasAge } from '../album/has-age';
import type { PickerTarget } from '../monthly/use-monthly-picker';
import type { FramedPhotoProps } from './framed-photo';
import { FramedShare } from './framed-share';
import { type MonthCelebration, MonthPills, Thumbnails } from './month-tools';
import { Pager, type PagerHandle } from './pager';
import { nearestPage } from './pages';
import type { EntryPhotos } from './use-entry-photos';
import { ViewerActions } from './viewer-actions';

interface ViewerProps extends EntryPhotos {
  /** The page to begin with, as an address has it. */
  index?: string;
  /**
   * Asked only for an entry of the month series, with the month that the entry stands for.
   */
  celebrationOf: (month: number) => MonthCelebration | null;
  onAdd: (target: PickerTarget) => void;
}

/** The photos of one entry, a page each. */
export function Viewer({ entry, photos, baby, index, celebrationOf, onAdd }: ViewerProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const insets = useSafeAreaInsets();
  const pager = useRef<PagerHandle>(null);
  // `index` counts for the first render only; a later change of it doesn't turn the page.
  const [held, setHeld] = useState(nearestPage(index, photos.length));
  const [framed, setFramed] = useState<FramedPhotoProps | null>(null);
  const [toolsHeight, setToolsHeight] = useState(0);
  // The tools stand above the bottom inset, so toasts have to clear both: an inset of 24 and tools
  // 120 high make 144. Until the first layout the tools count as 0.
  useToastObstacle(insets.bottom + toolsHeight);
  // What `enterModal` returns is the effect's cleanup, so the modal is entered on mounting and
  // left on unmounting.
  useEffect(() => enterModal(closeSheet), []);

  // Fitted anew on each render, because `held` outlives changes to the list: after a photo is
  // removed it may point past the end.
  const page = nearestPage(held, photos.length);
  const shown = photos[page];
  const spot = entry && spotOf(entry);
  // Falsy without an entry or for another series. This one value decides on pills, celebration and
  // thumbnails, and is also most of the target that `onAdd` gets.
  const monthly = entry && spot?.series === 'month' && { baby, month: spot.n, entryId: entry.id };
  const cover = entry && coverOf(entry, photos);
  const celebration = monthly ? celebrationOf(monthly.month) : null;
  const turnTo = (wanted: number) => pager.current?.turnTo(nearestPage(wanted, photos.length));

  // Keeps a copy of what the frame needs, so turning the page later doesn't change the photo being
  // framed. The age stays empty without an entry or where `hasAge` says no.
  function frame({ localName }: LocalPhoto) {
    const age = entry && hasAge(baby, entry.startedAt) ? formatAge(baby.birthDate, entry.startedAt) : '';
    setFramed({ uri: photoUri(localName), name: baby.name, age, seed: page });
  }

  // A position without a photo draws nothing. The key is the photo's id, so a page whose photo
  // changes mounts again and fades in. Only the current page carries the pills, since the
  // celebration is that of the entry and not of a photo.
  function renderPage(at: number) {
    const photo = photos[at];
    if (!photo) return null;
    return (
      <Enter key={photo.id} distance={0} duration={200} style={[styles.fill, { padding: space.md }]}>
        <Image
          source={{ uri: photoUri(photo.localName) }}
          resizeMode="contain"
          resizeMethod="resize"
          accessibilityLabel={t('photos.photo')}
          style={styles.fill}
        />
        {monthly && at === page && (
          <MonthPills photo={photo} isCover={photo.id === cover?.id} celebration={celebration} />
        )}
      </Enter>
    );
  }

  const safe = { paddingTop: insets.top, paddingBottom: insets.bottom };
  return (
    <View style={[styles.screen, safe, { backgroundColor: colors.inverse }]}>
      {shown && <Blurred key={shown.id} uri={photoUri(shown.localName)} />}
      <Header page={page} count={photos.length} onTurn={turnTo} />
      <Pager ref={pager} count={photos.length} page={page} onPage={setHeld} renderPage={renderPage} />
      <View
        onLayout={({ nativeEvent }) => setToolsHeight(nativeEvent.layout.height)}
        style={{ gap: space.md }}
      >
        {monthly ? (
          <Thumbnails
            photos={photos}
            page={page}
            onShow={turnTo}
            onAdd={() => onAdd({ ...monthly, count: photos.length })}
          />
        ) : (
          <AppText
            variant="caption"
            color={colors.onInverse}
            style={[styles.note, { marginHorizontal: space.lg }]}
          >
            {t('photos.viewOnly')}
          </AppText>
        )}
        <View style={{ paddingHorizontal: space.lg }}>
          <ViewerActions entry={entry} photo={shown} framing={framed !== null} onFrame={frame} />
        </View>
      </View>
      {framed && <FramedShare photo={framed} onDone={() => setFramed(null)} />}
    </View>
  );
}

/**
 * The caller keys this by photo, so each one fades in afresh. The veil is outside of the fade and
 * dims from the start, which keeps the light text readable. The picture is enlarged by a fifth to
 * push the soft rim of the blur out of sight.
 */
function Blurred({ uri }: { uri: string }) {
  const { colors } = useTheme();
  return (
    <Cover>
      <Enter distance={0} duration={300} style={styles.fill}>
        <Image source={{ uri }} blurRadius={50} resizeMethod="resize" style={styles.blurred} />
      </Enter>
      <View style={[styles.veil, { backgroundColor: colors.inverse }]} />
    </Cover>
  );
}

/** Its arrows, and those of a keyboard, are for whoever can't swipe. */
function Header({ page, count, onTurn }: { page: number; count: number; onTurn: (page: number) => void }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const focused = useScreenFocused();
  // Reads the page of the latest render, so the effect below needn't take the keys again at each
  // turn. It checks no bounds: the `onTurn` that `Viewer` passes does that.
  const step = useEffectEvent((by: number) => onTurn(page + by));
  // Keys are taken only while the screen has focus; the cleanup gives them up when another screen
  // comes on top.
  useEffect(() => (focused ? takeArrowKeys((by) => step(by)) : undefined), [focused]);

  const button = { size: minTouch, iconSize: 'md', color: colors.onInverse } as const;
  // Pages count from 0 and labels from 1. On the first page the left arrow leads to -1, which
  // would be read out as page 0, so the label uses the nearest page while the button is disabled.
  const arrow = (icon: 'chevronLeft' | 'chevronRight', to: number) => (
    <IconButton
      {...button}
      icon={icon}
      label={t('photos.view', { current: nearestPage(to, count) + 1, total: count })}
      disabled={to < 0 || to >= count}
      onPress={() => onTurn(to)}
    />
  );
  return (
    <View
      style={[styles.header, { paddingLeft: space.lg, paddingRight: space.sm, paddingVertical: space.sm }]}
    >
      <AppText
        variant="title"
        role="heading"
        aria-level={1}
        color={colors.onInverse}
        oneLine
        style={styles.fill}
      >
        {count > 0 ? t('photos.position', { current: page + 1, total: count }) : t('photos.title')}
      </AppText>
      {count > 1 && arrow('chevronLeft', page - 1)}
      {count > 1 && arrow('chevronRight', page + 1)}
      <IconButton {...button} icon="close" label={t('common.close')} onPress={closeOnce} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, ...CLIPPED },
  fill: { flex: 1 },
  blurred: { flex: 1, transform: [{ scale: 1.2 }] },
  veil: { ...StyleSheet.absoluteFill, opacity: 0.55 },
  header: { flexDirection: 'row', alignItems: 'center' },
  note: { textAlign: 'center' },
});
