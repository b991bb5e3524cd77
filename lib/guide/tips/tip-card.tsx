/*
 * Works out the baby's age and the local day, picks one tip from the two, and hands it to
 * `HintRow`. Nothing about the tip itself is stored: the same age and date give the same tip
 * again. Only a dismissal is written, as the key of the day it was made on, so the card returns by
 * itself on the next day.
 */
import { useBaby } from '@/data/diary/data-context';
import { usePreference, writePreference } from '@/data/diary/preferences';
import { dayKey } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';
import { isNight } from '@/ui/theme/night';
import { useThemeContext } from '@/ui/theme/theme-context';

import { HintRow } from '../hint-row';
import { dayNumber, TIP_AREA_ICON, TIP_AREA_PALETTE, tipAge, tipOfDay } from './tip-stages';

const HIDDEN_DAY = 'tips.hiddenDay';

/** Today's tip for the baby's age. It keeps quiet at night, and while the parent is `busy`. */
export function TipCard({ busy }: { busy: boolean }) {
  const { t } = useTranslation();
  const { theme, nightHours } = useThemeContext();
  const baby = useBaby();
  const hiddenDay = usePreference<unknown>(HIDDEN_DAY, null);
  const now = new Date(useMinute());

  const today = dayKey(now);
  const age = tipAge(baby, now);
  // Null, the default, means nothing was dismissed and lets the card show, whereas undefined keeps
  // it hidden.
  const hidden = hiddenDay === undefined || hiddenDay === today;
  // Must stay below the hooks, which have to run on each render in the same order.
  if (age === null || hidden || busy || isNight(now, nightHours)) return null;

  // At 4 months on day 5, 5 % 4 is 1, the second tip of that stage.
  const { key, area } = tipOfDay(age, dayNumber(now));
  const palette = theme.colors.activity[TIP_AREA_PALETTE[area]];
  const title = t(`tips.items.${key}.title`);
  const text = t(`tips.items.${key}.text`);
  return (
    <HintRow
      icon={TIP_AREA_ICON[area]}
      palette={palette}
      caption={`${t('tips.today')} · ${t(`tips.areas.${area}`)}`}
      label={`${t('tips.today')}: ${title}`}
      hint={text}
      dismissLabel={t('tips.dismiss')}
      onPress={() => openScreen('/tips')}
      onDismiss={() => void writePreference(HIDDEN_DAY, today)}
    >
      <AppText variant="bodyBold" color={palette.on}>
        {title}
      </AppText>
      <AppText color={palette.on} numberOfLines={1}>
        {text}
      </AppText>
    </HintRow>
  );
}
