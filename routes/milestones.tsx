/*
 * Lists the milestone groups of each age in MILESTONE_AGES, with those already reached marked from
 * the baby's firsts. The age, worked out again each minute, decides which group is current and
 * which start open.
 */
import { View } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { babyAgeMonths } from '@/food/baby-age';
import { newestFirsts } from '@/health/firsts/firsts';
import { MilestoneGroup } from '@/health/milestones/milestone-group';
import { MILESTONE_AGES, milestoneGroupsAt } from '@/health/milestones/milestones';
import { useSinceBirth } from '@/health/use-since-birth';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function MilestonesScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  const minute = useMinute();
  const firsts = useSinceBirth(baby, 'firsts');
  // Stands below the hooks, which must run in the same order on each render; until the firsts are
  // read nothing shows, rather than groups with nothing reached.
  if (!firsts) return null;

  const reached = newestFirsts(firsts, 'milestone');
  // The weeks of gestation go in beside the birth date, so the age isn't taken from the calendar
  // alone.
  const { current, open } = milestoneGroupsAt(
    babyAgeMonths(baby.birthDate, baby.gestationWeeks, new Date(minute)),
  );
  return (
    <ModalScreen title={t('milestones.title')} help={t('milestones.intro')} writes="inline">
      <View style={{ gap: space.md }}>
        {MILESTONE_AGES.map((months) => (
          <MilestoneGroup
            key={months}
            babyId={baby.id}
            months={months}
            current={months === current}
            openByDefault={open.includes(months)}
            reached={reached}
          />
        ))}
      </View>
      <SourceNote text={t('milestones.source')} />
    </ModalScreen>
  );
}
