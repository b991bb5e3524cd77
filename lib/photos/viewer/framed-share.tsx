/*
 * Renders the framed photo past the edge of the window, captures it to a file and passes that on
 * for sharing. The work starts when both the host view and the first layout have arrived; each is
 * kept in state, so whichever comes last sets off the effect. Unmounting aborts the signal, which
 * is checked after the capture and again when an error is handled.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { type HostInstance, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { captureView } from '@/platform/capture/capture-view';
import { painted } from '@/platform/capture/painted';
import { deliver } from '@/studio/export/deliver';
import { Enlarged } from '@/studio/frame/enlarged';
import { useToast } from '@/ui/frame/toast-context';
import { LightTheme, useTheme } from '@/ui/theme/theme-context';

import { FRAMED_H, FRAMED_W, FramedPhoto, type FramedPhotoProps } from './framed-photo';

const CARD = { width: FRAMED_W, height: FRAMED_H };
/**
 * Four times the drawn card in each direction: 1440 by 1800.
 */
const FILE = { format: 'jpg', width: 4 * FRAMED_W, height: 4 * FRAMED_H } as const;

/** Draws the framed photo beside the screen and shares it, once. Taken away before that, it shares nothing. */
export function FramedShare({ photo, onDone }: { photo: FramedPhotoProps; onDone: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { tryTo } = useToast();
  const { width } = useWindowDimensions();
  const [card, setCard] = useState<HostInstance | null>(null);
  const [laidOut, setLaidOut] = useState(false);

  // As an effect event this sees the latest `t` and `onDone` without being a dependency of the
  // effect. If it were one, a parent that passes a new `onDone` on each render would abort the
  // sharing and start it over.
  const share = useEffectEvent(async (view: HostInstance, signal: AbortSignal) => {
    // The sky is drawn only when it knows its size.
    const send = () =>
      painted()
        .then(() => captureView(view, FILE))
        .then((uri) => signal.aborted || deliver(uri, 'image', 'share', t('photos.share')));
    await tryTo(send, (error) => {
      // After an abort the failure is neither logged nor given a message.
      if (signal.aborted) return null;
      console.warn('[photos] nothing was shared', error);
      return t('photos.shareError');
    });
    // The signal is not consulted here, so `onDone` has to cope with being called after an abort
    // as well.
    onDone();
  });

  useEffect(() => {
    if (!card || !laidOut) return;
    const sharing = new AbortController();
    void share(card, sharing.signal);
    return () => sharing.abort();
  }, [card, laidOut]);

  // In a window 400 wide the card starts at 400 + 360 = 760, well past the right edge. It is moved
  // aside rather than hidden because it has to be laid out and painted before it can be captured.
  return (
    <View aria-hidden onLayout={() => setLaidOut(true)} style={[styles.aside, { left: width + FRAMED_W }]}>
      <LightTheme>
        <Enlarged size={CARD} pixels={FILE.width} ground={colors.background} captureRef={setCard}>
          <FramedPhoto {...photo} />
        </Enlarged>
      </LightTheme>
    </View>
  );
}

const styles = StyleSheet.create({
  aside: { position: 'absolute', top: 0, pointerEvents: 'none' },
});
