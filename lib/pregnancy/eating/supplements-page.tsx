/*
 * Shows a fixed list of supplements as tiles and opens a sheet with the details of the one
 * pressed. The tile hands its supplement to useDetailSheet, and the item that comes back gives the
 * sheet its texts, icon and palette, so that tile and sheet match.
 */
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { DetailSheet, useDetailSheet } from '../tools/detail-sheet';
import { PressCard } from '../tools/press-card';
import { TileRows } from '../tools/tile-rows';

/**
 * The tiles follow this order. The key leads to three translated texts, title, when and detail, so
 * a new entry needs all of them. The kind is there for its colours alone: iodine wears those of
 * sleep.
 */
const SUPPLEMENTS = [
  { key: 'folic', icon: 'sprout', kind: 'growth' },
  { key: 'iodine', icon: 'pill', kind: 'sleep' },
  { key: 'vitaminD', icon: 'sparkles', kind: 'feed' },
  { key: 'iron', icon: 'pulse', kind: 'pregnancy' },
  { key: 'omega3', icon: 'food', kind: 'pump' },
  { key: 'avoidA', icon: 'info', kind: 'diaper' },
] as const;

/**
 * Drawn from the list itself, so a new entry widens the type without a change here.
 */
type Supplement = (typeof SUPPLEMENTS)[number];

export function SupplementsPage() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // The sheet waits for an item, since its title, picture and text all depend on one.
  const { item: opened, open, opening } = useDetailSheet<Supplement>();
  return (
    <ModalScreen title={t('pregnancy.supplements.title')} help={t('pregnancy.supplements.note')}>
      <TileRows columns={2} longWords>
        {SUPPLEMENTS.map((supplement) => (
          <SupplementTile key={supplement.key} supplement={supplement} onPress={() => open(supplement)} />
        ))}
      </TileRows>
      <SourceNote text={t('pregnancy.supplements.source')} />
      {opened && (
        <DetailSheet
          {...opening}
          title={t(`pregnancy.supplements.items.${opened.key}.title`)}
          picture={<IconBubble name={opened.icon} palette={colors.activity[opened.kind]} size="lg" />}
        >
          <AppText>{t(`pregnancy.supplements.items.${opened.key}.detail`)}</AppText>
          <AppText variant="caption" muted>
            {t('pregnancy.supplements.note')}
          </AppText>
        </DetailSheet>
      )}
    </ModalScreen>
  );
}

/**
 * Shows when to take it in small print and passes the same text on as the hint of the card.
 */
function SupplementTile({ supplement, onPress }: { supplement: Supplement; onPress: () => void }) {
  const { t } = useTranslation();
  // One palette serves the whole tile: its soft tone lies behind, and the two tones meant to lie
  // on it colour the title and the line below.
  const palette = useTheme().colors.activity[supplement.kind];
  const title = t(`pregnancy.supplements.items.${supplement.key}.title`);
  const when = t(`pregnancy.supplements.items.${supplement.key}.when`);
  return (
    <PressCard label={title} hint={when} background={palette.soft} onPress={onPress}>
      <IconBubble name={supplement.icon} palette={palette} size="lg" onColor />
      <AppText variant="bodyBold" color={palette.on} numberOfLines={2}>
        {title}
      </AppText>
      <AppText variant="caption" color={palette.onMuted}>
        {when}
      </AppText>
    </PressCard>
  );
}
