/*
 * Turns the current look and the subject into one content object, and hands that to the editing
 * frame, its menus, the design previews and the card itself. The studio state starts from `first`
 * under the photo rules. Since the content is worked out anew from `studio.look` in the render, a
 * change made in a menu reaches the format, the accent and the card together.
 */
import { useTranslation } from '@/i18n/i18n';
import { StudioFrame } from '@/studio/frame/studio-frame';
import { useStudio } from '@/studio/frame/use-studio';
import { closeSheet } from '@/ui/frame/close-sheet';
import { LightTheme, useTheme } from '@/ui/theme/theme-context';
import { styleOf } from '@/ui/theme/theme-styles';

import { cardContent, type Subject } from '../card/card-content';
import { LEAST_CARD, PhotoCard } from '../card/photo-card';
import type { PhotoLook } from '../card/photo-look';
import { PHOTO_RULES } from './photo-designs';
import { photoMenus } from './photo-menus';
import { PhotoDesign } from './previews';

interface PhotoStudioProps {
  subject: Subject;
  /** The look that it opens with. */
  first: PhotoLook;
  shareAtOnce: boolean;
}

export function PhotoStudio({ subject, first, shareAtOnce }: PhotoStudioProps) {
  const { t, language } = useTranslation();
  const studio = useStudio(PHOTO_RULES, first);
  // Whoever gets the card can't tell that it was made at night.
  const { light } = styleOf(useTheme().styleId);
  // The content takes its colours from the light variant of the chosen style, and the card below
  // is wrapped in LightTheme. Keep the two together, or colours fixed here could disagree with
  // those read from the theme further down.
  const content = cardContent(subject, studio.look, light, { t, language });
  return (
    <StudioFrame
      editing
      studio={studio}
      format={content.look.format}
      least={LEAST_CARD}
      accent={content.accent}
      menus={photoMenus({ studio, content })}
      renderDesign={(look, card) => <PhotoDesign {...card} look={look} uri={content.uri} />}
      shareTitle={t('photos.share')}
      errorText={t('photos.shareError')}
      shareAtOnce={shareAtOnce}
      onClose={closeSheet}
    >
      <LightTheme>
        <PhotoCard content={content} replay={studio.replay} />
      </LightTheme>
    </StudioFrame>
  );
}
