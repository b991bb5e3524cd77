/*
 * Shows the one celebration that `kind` and `value` in the address name. A wrong address closes
 * the screen, and a right one waits for the remembered look before the card is drawn. With a
 * `key`, the celebration is also marked as seen, and closing it can offer to open it again.
 */
import { useLocalSearchParams } from 'expo-router';

import type { CelebrationAddress } from '@/celebrations/card/decorations';
import { pastCelebrations } from '@/celebrations/past-celebrations';
import { Celebration } from '@/celebrations/screen/celebration';
import { MarkSeen } from '@/celebrations/screen/mark-seen';
import { suitsProfile } from '@/celebrations/screen/use-occasion';
import { CELEBRATION_RULES } from '@/celebrations/studio/celebration-designs';
import { useBaby } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { SystemBars } from '@/platform/screen/system-bars';
import { useRememberedLook } from '@/studio/frame/use-studio';
import { CloseMissing } from '@/ui/frame/close-missing';
import { closeSheet } from '@/ui/frame/close-sheet';
import { useToast } from '@/ui/frame/toast-context';
import { openScreen } from '@/ui/kit/open-screen';
import { LightTheme } from '@/ui/theme/theme-context';

/** `key` is there when the home has opened the celebration by itself. */
type Parameters = Partial<Record<keyof CelebrationAddress | 'key', string>>;

export default function CelebrateScreen() {
  const baby = useBaby();
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { kind, value = '', key, demo, color, shape } = useLocalSearchParams<Parameters>();
  const first = useRememberedLook(CELEBRATION_RULES);

  // Months and years need a number. The empty value has a check of its own because `Number('')` is
  // 0, which is finite and would pass, while 'abc' gives NaN and is refused.
  const counted = kind === 'month' || kind === 'year';
  if (!kind || (counted && (value === '' || !Number.isFinite(Number(value))))) return <CloseMissing />;
  // A demo skips this check, so it can show an occasion that doesn't suit the profile.
  if (demo === undefined && !suitsProfile(baby, { kind, value })) return <CloseMissing />;
  if (!first) return null;

  function close() {
    closeSheet();
    const listed = pastCelebrations(baby.birthDate, new Date());
    // Values from the address are text, so the listed one is turned into text too: 3 has to match
    // '3'.
    const isListed = listed.some((past) => past.kind === kind && String(past.value) === value);
    // Only a celebration that came with a `key`, isn't a demo and is in the list of past ones gets
    // the toast.
    if (!key || demo !== undefined || !isListed) return;
    showToast(t('celebrate.past.closed'), undefined, {
      label: t('celebrate.past.again'),
      onPress() {
        // Opened without `key`, so closing it the next time doesn't bring the toast again.
        openScreen({ pathname: '/celebrate', params: { kind, value, baby: baby.id } });
      },
    });
  }

  return (
    <LightTheme>
      <SystemBars style="dark" />
      {key && <MarkSeen baby={baby} celebration={{ key, kind, value }} />}
      <Celebration
        // What was typed for one month isn't another's.
        key={`${kind} ${value}`}
        baby={baby}
        address={{ kind, value, demo, color, shape }}
        first={first}
        onClose={() => answerOnce(close)}
      />
    </LightTheme>
  );
}
