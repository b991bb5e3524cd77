/*
 * Shows one day of the baby as a card, with chips for what it includes and buttons to share it.
 * The start of the day comes from the address and the current time, and the entries are read from
 * that start. Card and text are made from the same day, choice and wording, so they agree.
 */
import { useLocalSearchParams } from 'expo-router';
import { useRef } from 'react';
import type { HostInstance } from 'react-native';

import { dayOf, dayStartOf } from '@/celebrations/day-card/day';
import { DayCard } from '@/celebrations/day-card/day-card';
import { dayText } from '@/celebrations/day-card/day-texts';
import { IncludedChips, useIncluded } from '@/celebrations/day-card/included-chips';
import { ShareButtons } from '@/celebrations/day-card/share-buttons';
import { useBaby } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { useDayEntries } from '@/insights/history/day-entries';
import { useSettings } from '@/settings/settings';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useNow } from '@/ui/kit/use-now';

/**
 * In milliseconds: the time is renewed twice a minute.
 */
const TICK = 30_000;

export default function DayCardScreen() {
  const baby = useBaby();
  const { t, language } = useTranslation();
  const { formatters } = useSettings();
  const now = useNow(TICK);
  const start = dayStartOf(useLocalSearchParams<{ day?: string }>().day, now);
  const included = useIncluded();
  // Gives the share buttons access to the drawn card itself, beside its text.
  const card = useRef<HostInstance>(null);
  const entries = useDayEntries(baby.id, start)?.entries;

  // Waits for the choice as well as the entries, or the card could briefly show a part that was
  // switched off.
  if (!entries || !included) {
    return (
      <ModalScreen title={t('dayCard.title')}>
        <SkeletonCards />
      </ModalScreen>
    );
  }

  const day = dayOf(baby, entries, start, now);
  const wording = { t, language, formatters };
  return (
    <ModalScreen
      title={t('dayCard.title')}
      footer={<ShareButtons day={day} card={card} text={dayText(day, included, wording)} />}
    >
      <IncludedChips included={included} />
      <DayCard ref={card} day={day} included={included} wording={wording} />
    </ModalScreen>
  );
}
