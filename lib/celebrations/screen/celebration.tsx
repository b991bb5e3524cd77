/*
 * Brings together what a celebration's card shows and switches it between viewing, editing and
 * exporting. The address and the baby give the occasion, the studio holds the look, and both are
 * merged into the content that the card, the menus and the frame are drawn from. A change in the
 * studio therefore shows on the card with the next render. Leaving the studio returns to the card,
 * and only from there does closing reach the caller.
 */
import { useEffect, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { StudioFrame } from '@/studio/frame/studio-frame';
import { useStudio } from '@/studio/frame/use-studio';
import { OnBack } from '@/ui/frame/on-back';
import { useTheme } from '@/ui/theme/theme-context';

import { useCapsule } from '../capsule/use-capsule';
import { cardContent } from '../card/card-content';
import { CelebrationCard } from '../card/celebration-card';
import type { CelebrationAddress } from '../card/decorations';
import { CELEBRATION_RULES } from '../studio/celebration-designs';
import type { CelebrationLook } from '../studio/celebration-look';
import { celebrationMenus } from '../studio/celebration-menus';
import { sweepPickedPhotos } from '../studio/picked-photos';
import { CelebrationDesign } from '../studio/previews';
import { CardControls } from './card-controls';
import { useMonthStats } from './use-month-stats';
import { bornWith, useMonthPhotos, useOccasion } from './use-occasion';

/** In less than this the face and the texts don't fit, so a low format is laid out larger and shown smaller. */
const LEAST_CARD = { width: 320, height: 440 };

/**
 * The address says what is celebrated and stays as it is, while the look is only a start that the
 * studio goes on from.
 */
interface CelebrationProps {
  baby: Baby;
  address: CelebrationAddress;
  /** The look that it opens with. */
  first: CelebrationLook;
  onClose: () => void;
}

/** A celebration's card over the whole screen, and in its studio. */
export function Celebration({ baby, address, first, onClose }: CelebrationProps) {
  const { t } = useTranslation();
  const theme = useTheme();
  const { babies } = useData();
  // Texts, photos, figures and capsule all hang on the same baby and address, so they change
  // together when either does.
  const occasion = useOccasion(baby, address);
  const monthPhotos = useMonthPhotos(baby, address);
  const stats = useMonthStats(baby, address);
  // The baby's own id comes first, followed by those of the children born on the same day. For
  // kinds that aren't shared, and during a pregnancy, it is the only one.
  const { capsule, answers } = useCapsule(
    [baby, ...bornWith(baby, babies, address.kind)].map(({ id }) => id),
    address,
  );
  const studio = useStudio(CELEBRATION_RULES, first);
  // Export is a mode of its own that counts as editing too: sharing from the card opens the studio
  // and at the same time tells it that an export is wanted.
  const [mode, setMode] = useState<'view' | 'edit' | 'export'>('view');
  // Runs once for each time the card is mounted. The void drops the promise, since React takes
  // what an effect returns for its cleanup.
  useEffect(() => void sweepPickedPhotos(), []);

  const editing = mode !== 'view';
  const content = cardContent(occasion, studio.look, theme, t);
  // Also ends a wanted export, as the view is the only mode to return to.
  const stopEditing = () => setMode('view');

  // Close and the back handler share stopEditing, so both lead from the studio to the card. While
  // a capsule is being written, going back ends the writing and leaves the card open.
  return (
    <>
      <StudioFrame
        studio={studio}
        format={content.format}
        least={LEAST_CARD}
        accent={content.palette}
        menus={celebrationMenus({ studio, content }, occasion, monthPhotos)}
        renderDesign={(look, card) => (
          <CelebrationDesign {...card} look={look} baseKind={occasion.decor.kind} />
        )}
        editing={editing}
        shareTitle={occasion.defaultTitle}
        errorText={t('celebrate.shareError')}
        exportWanted={mode === 'export'}
        onClose={editing ? stopEditing : onClose}
      >
        <CelebrationCard
          content={content}
          replay={studio.replay}
          stats={stats}
          capsule={capsule?.writing ? capsule : undefined}
          answers={answers}
          controls={
            <CardControls
              baby={baby}
              address={address}
              capsule={capsule}
              color={content.palette.on}
              onEdit={() => setMode('edit')}
              onExport={() => setMode('export')}
              onClose={onClose}
            />
          }
        />
      </StudioFrame>
      {editing && <OnBack onBack={stopEditing} />}
      {capsule?.writing && <OnBack onBack={() => capsule.setWriting(false)} />}
    </>
  );
}
