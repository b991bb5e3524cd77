import type { ReactNode } from 'react';
import { View } from 'react-native';

import { formatDayLabel } from '@/data/time/format-time';
import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import type { FoodStats } from '@/food/food-stats';
import { HarmLines } from '@/food/meal/harm-lines';
import { harmWarnings } from '@/food/meal/review-menu';
import { DangerLine, NoticeLine } from '@/food/notice-line';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

export function needsCare(item: FoodItem, food: FoodData): boolean {
  return item.choking || item.allergen !== null || harmWarnings([item], food.harm).length > 0;
}

interface AdviceCardProps {
  item: FoodItem;
  food: FoodData;
}

export function NotesCard({ item, food }: AdviceCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (!needsCare(item, food) && item.notes.length === 0) return null;
  // How to start is no advice after a reaction, nor while nobody knows whether there was one.
  const notes = item.notes.filter((note) => note !== 'glutenSmallStart' || mayPrepare(item, food));
  const name = item.allergen && t(`food.allergens.${item.allergen}`);
  return (
    <TitledCard title={t('food.detail.notes')}>
      {item.choking && <DangerLine>{t('food.detail.choking')}</DangerLine>}
      <HarmLines foods={[item]} harm={food.harm} />
      {name && (
        <NoticeLine icon="shield" color={colors.meaning.allergen.on} strong>
          {t('food.detail.allergen', { name })}
        </NoticeLine>
      )}
      {notes.map((note) => (
        <NoticeLine key={note} icon="info" color={colors.textMuted}>
          {t(`food.notes.${note}`)}
        </NoticeLine>
      ))}
    </TitledCard>
  );
}

/** Not what has hurt the child, nor while nobody knows whether it has. */
function mayPrepare(item: FoodItem, { ready, harm }: FoodData): boolean {
  return ready && harmWarnings([item], harm).length === 0;
}

/** In the styles that this phone has chosen. A food without a tip of its own has that of its category. */
export function PreparationCard({ item, food }: AdviceCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { solidsStyle } = useSettings();
  const { id, category, custom } = item;
  if (custom || category === 'avoid') return null;
  if (!mayPrepare(item, food)) return null;

  const shown = solidsStyle === 'both' ? (['puree', 'blw'] as const) : [solidsStyle];
  return (
    <TitledCard title={t('food.detail.howTo')}>
      {shown.map((style) => (
        <View key={style}>
          <AppText variant="label" color={colors.activity.feed.onMuted}>
            {t(`food.detail.${style}`)}
          </AppText>
          <AppText>
            {textOfCode(t, `food.prepFood.${style}`, id, t(`food.prep.${style}.${category}`))}
          </AppText>
        </View>
      ))}
    </TitledCard>
  );
}

export function HistoryCard({ stats }: { stats: FoodStats | undefined }) {
  const { t } = useTranslation();
  return (
    <TitledCard title={t('food.detail.history')}>
      {stats && stats.times > 0 ? (
        <LoggedHistory stats={stats} />
      ) : (
        <AppText muted>{t(stats?.prior ? 'food.detail.triedBeforeHistory' : 'food.detail.never')}</AppText>
      )}
    </TitledCard>
  );
}

function LoggedHistory({ stats: { times, lastAt, liked, disliked, reactions } }: { stats: FoodStats }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View style={{ gap: space.xs }}>
      <AppText variant="bodyBold">{t('food.detail.times', { count: times })}</AppText>
      {lastAt && <AppText>{t('food.detail.last', { date: formatDayLabel(lastAt) })}</AppText>}
      {liked + disliked > 0 && <AppText>{t('food.detail.likes', { liked, disliked })}</AppText>}
      {reactions > 0 && <DangerLine>{t('food.allergenReactions', { count: reactions })}</DangerLine>}
      {disliked > 0 && (
        <AppText variant="caption" muted>
          {t('food.detail.keepOffering')}
        </AppText>
      )}
    </View>
  );
}

function TitledCard({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <Card style={{ gap: space.md }}>
      <AppText role="heading" variant="title">
        {title}
      </AppText>
      {children}
    </Card>
  );
}
