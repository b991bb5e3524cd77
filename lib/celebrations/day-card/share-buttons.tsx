/*
 * Offers the day card as a picture or as text. The picture is captured from the view behind the
 * card's ref, written as a PNG and handed to the share sheet, while the text goes out as it was
 * given. Both ways run through tryTo with the same failure text.
 */
import { type RefObject, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';

import { toDay } from '@/data/time/calendar-day';
import { useTranslation } from '@/i18n/i18n';
import { fileNamePart } from '@/insights/export/file-name';
import { captureView } from '@/platform/capture/capture-view';
import { shareFile } from '@/platform/share/share-file';
import { shareText } from '@/platform/share/share-text';
import { IconLabelButton } from '@/studio/bar/icon-label-button';
import { useToast } from '@/ui/frame/toast-context';
import { useTheme } from '@/ui/theme/theme-context';

import type { Day } from './day';

const IMAGE_WIDTH = 1440;

interface ShareButtonsProps {
  day: Day;
  card: RefObject<HostInstance | null>;
  text: string;
}

export function ShareButtons({ day, card, text }: ShareButtonsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { showToast, tryTo } = useToast();
  // The state below reaches the button only with the next render. The ref changes at once, so a
  // second press before that render doesn't start a second export.
  const running = useRef(false);
  const [exporting, setExporting] = useState(false);
  const failureText = () => t('photos.shareError');

  async function exportImage(view: HostInstance) {
    await shareFile({
      uri: await captureView(view, { format: 'png', width: IMAGE_WIDTH }),
      name: `${fileNamePart(day.baby.name)}-${toDay(day.start)}.png`,
      mimeType: 'image/png',
      uti: 'public.png',
      title: t('history.shareDay'),
    });
  }

  async function asImage() {
    // Read once, before anything is awaited, so the export keeps to this view even if the ref
    // changes meanwhile. Without a mounted card the press does nothing.
    const view = card.current;
    if (running.current || !view) return;
    running.current = true;
    setExporting(true);
    // The resets below run only once this resolves, so they count on tryTo to deal with a failed
    // export itself.
    await tryTo(() => exportImage(view), failureText);
    running.current = false;
    setExporting(false);
  }

  async function copyOrShare() {
    // Only copying gets a toast, as every other outcome of shareText passes silently.
    if ((await shareText(text)) === 'copied') showToast(t('medical.copied'));
  }

  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <IconLabelButton icon="photo" label={t('dayCard.image')} disabled={exporting} onPress={asImage} />
      <IconLabelButton
        icon="phrase"
        label={t('dayCard.text')}
        variant="secondary"
        onPress={() => tryTo(copyOrShare, failureText)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
