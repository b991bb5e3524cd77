/*
 * A bottom sheet with one button for the camera and one for the library. It picks no photos
 * itself: a press closes the sheet and passes the source on to the parent, which also controls
 * `visible`.
 */
import type { ReactNode } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import type { PhotoSource } from './use-add-photos';

/**
 * Each source with the name of its icon. The source also ends the translation key of its button.
 */
const SOURCES = [
  ['camera', 'camera'],
  ['library', 'gallery'],
] as const;

interface SourceSheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  onChoose: (source: PhotoSource) => void;
  /** Between the title and the buttons. */
  children?: ReactNode;
}

/** Asks where the photos of a month or a week are to come from. */
export function SourceSheet({ visible, title, onClose, onChoose, children }: SourceSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();

  function choose(source: PhotoSource) {
    // A second tap while the sheet is on its way out would otherwise choose a source twice.
    if (!visible) return;
    // Closing comes first, so the parent has been told to close before it acts on the source.
    onClose();
    onChoose(source);
  }

  return (
    <BottomSheet visible={visible} label={title} onClose={onClose}>
      <AppText variant="title" role="heading">
        {title}
      </AppText>
      {children}
      {SOURCES.map(([source, icon]) => (
        <ChunkyButton
          key={source}
          variant="secondary"
          accessibilityLabel={t(`photos.${source}`)}
          onPress={() => choose(source)}
        >
          <Icon name={icon} color={colors.text} />
          <AppText variant="bodyBold">{t(`photos.${source}`)}</AppText>
        </ChunkyButton>
      ))}
    </BottomSheet>
  );
}
