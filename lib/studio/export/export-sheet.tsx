/*
 * Lets the user pick the kind, format and quality of an export, and hands them on with the wish to
 * save or to share. The sheet keeps no state of its own: a press on a kind or a quality writes the
 * stored preference, which comes back through useExportChoice, while the format goes out through
 * onFormat and returns as a prop. From both follow the pixels and megabytes in the caption, so
 * they change with the selection.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { Chip } from '@/ui/form/chip';
import { Segmented } from '@/ui/form/segmented';
import { AppText } from '@/ui/kit/app-text';
import { LineIcon } from '@/ui/kit/line-icon';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { IconLabelButton } from '../bar/icon-label-button';
import { FORMAT_RATIO, SHARE_FORMATS, type ShareFormat } from '../look/formats';
import { VIDEO_MS } from '../motion/timing';
import { useExportChoice, writeExportChoice } from './export-choice';
import {
  approxMB,
  EXPORT_QUALITIES,
  type ExportChoice,
  type ExportMode,
  exportSize,
  roundMB,
} from './export-settings';

interface ExportSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Whether this device can make one. */
  video: boolean;
  /** It belongs to the card's look, and not to the choice that the sheet remembers. */
  format: ShareFormat;
  onFormat: (format: ShareFormat) => void;
  /**
   * Gets the choice as it is on show, so its kind is 'video' only where `video` is true.
   */
  onExport: (choice: ExportChoice, mode: ExportMode) => void;
}

export function ExportSheet({ visible, onClose, video, format, onFormat, onExport }: ExportSheetProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // A stored video reads as an image here while `video` is false. The preference is one record, so
  // each press below writes the whole choice with one field changed.
  const choice = useExportChoice(video);
  const title = t('share.export.title');

  // The two buttons are outside the ScrollView, so they stay in place while the options scroll.
  return (
    <BottomSheet visible={visible} onClose={onClose} label={title}>
      <AppText variant="title" role="heading">
        {title}
      </AppText>
      <ScrollView contentContainerStyle={{ gap: space.md }}>
        {video && (
          <Segmented
            options={[
              { value: 'image', label: t('share.video.image'), icon: 'photo' },
              { value: 'video', label: t('share.video.label'), icon: 'video' },
            ]}
            value={choice.kind}
            onChange={(kind) => writeExportChoice({ ...choice, kind })}
          />
        )}
        <Section title={t('share.export.format')}>
          <WrapRow>
            {SHARE_FORMATS.map((each) => (
              <Chip
                key={each}
                label={t(`share.formats.${each}`)}
                selected={each === format}
                onPress={() => onFormat(each)}
              />
            ))}
          </WrapRow>
        </Section>
        <Quality choice={choice} ratio={FORMAT_RATIO[format]} />
        {choice.kind === 'video' && choice.quality !== 'normal' && <ChatTip />}
      </ScrollView>
      <View style={[styles.row, { gap: space.sm }]}>
        <IconLabelButton
          variant="secondary"
          icon="download"
          label={t('share.export.save')}
          onPress={() => onExport(choice, 'save')}
        />
        <IconLabelButton
          icon="share"
          label={t('share.export.share')}
          onPress={() => onExport(choice, 'share')}
        />
      </View>
    </BottomSheet>
  );
}

/**
 * `ratio` is height over width. A high image at 0.5625 is 1440 × 810 pixels, which at 0.45 bytes
 * each are 0.52 MB, shown as 0.5.
 */
function Quality({ choice, ratio }: { choice: ExportChoice; ratio: number }) {
  const { t } = useTranslation();
  const { width, height } = exportSize(choice, ratio);
  // The estimate takes seconds, and VIDEO_MS is in milliseconds. For an image the length has no
  // effect.
  const megabytes = roundMB(approxMB(choice.kind, choice.quality, ratio, VIDEO_MS / 1000));
  return (
    <Section title={t('share.export.quality')}>
      <Segmented
        options={EXPORT_QUALITIES.map((value) => ({ value, label: t(`share.export.qualities.${value}`) }))}
        value={choice.quality}
        onChange={(quality) => writeExportChoice({ ...choice, quality })}
      />
      <AppText variant="caption" muted>
        {t('share.export.size', { px: `${width} × ${height}`, mb: String(megabytes) })}
      </AppText>
    </Section>
  );
}

function ChatTip() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <LineIcon name="info" size="sm" variant="caption" color={colors.textMuted} />
      <AppText variant="caption" muted style={styles.tip}>
        {t('share.export.chatTip')}
      </AppText>
    </View>
  );
}

/**
 * The title is both the caption on the screen and the group's name for a screen reader.
 */
function Section({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <View role="group" aria-label={title} style={{ gap: space.sm }}>
      <AppText variant="caption" muted>
        {title}
      </AppText>
      {children}
    </View>
  );
}

/**
 * `tip` takes the width that the icon leaves, so a long text wraps instead of running out of the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tip: { flex: 1 },
});
