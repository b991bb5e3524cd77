/*
 * Watches for messages that reach the app from outside and leads them to the appointment screen. A
 * shared text opens it directly, since the user has sent it here, while a copied one is only
 * offered in a toast. Both look once when they start and again when the app returns, and both wait
 * until a baby is chosen.
 */
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { shareIntent } from '@/platform/share/share-intent';
import { useSettings } from '@/settings/settings';
import { useToast } from '@/ui/frame/toast-context';

import { openScreen } from '@/ui/kit/open-screen';
import { takeCopiedAppointment } from './copied-appointment';

/** Takes in a clinic's message that was shared with the app or copied. Mounted once, under the toasts. */
export function AppointmentInbox() {
  const { chosenBaby } = useData();
  const { clipboardAppointments } = useSettings();
  useSharedText(chosenBaby !== null);
  useCopiedText(chosenBaby !== null && clipboardAppointments);
  return null;
}

function useSharedText(wanted: boolean): void {
  useEffect(() => {
    const source = shareIntent;
    // Where the platform has no source there is nothing to listen to. While not wanted, no text is
    // taken, so none is used up before it can be opened.
    if (!source || !wanted) return;
    const take = async () => {
      // A failed read counts as no text, and the next event tries again.
      const text = await source.takeSharedText().catch(() => null);
      if (text) openAppointment(text);
    };
    // A text that started the app came before the listener existed, so it has to be asked for.
    void take();
    const subscriptions = [source.addListener('onShare', take), onForeground(take)];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [wanted]);
}

function useCopiedText(wanted: boolean): void {
  const { t } = useTranslation();
  const { showToast } = useToast();
  // As an effect event it sees the current language and toast without making the effect subscribe
  // anew.
  const offer = useEffectEvent((text: string) => {
    const open = { label: t('appointment.clipboardOpen'), onPress: () => openAppointment(text) };
    showToast(t('appointment.clipboard'), undefined, open);
  });

  useEffect(() => {
    const source = shareIntent;
    if (!source || !wanted) return;
    const look = async () => {
      const text = await takeCopiedAppointment(source).catch(() => null);
      if (text) offer(text);
    };
    void look();
    // Android keeps the clipboard from an app until its window has the focus, a moment after it is active.
    const subscriptions = [onForeground(look), AppState.addEventListener('focus', look)];
    // Also runs when the setting is switched off, so that the clipboard is no longer looked at.
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [wanted]);
}

function openAppointment(text: string): void {
  openScreen({ pathname: '/appointment', params: { text } });
}
