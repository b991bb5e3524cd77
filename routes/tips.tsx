/*
 * Shows the tips of one stage, at first the one that fits the baby's age, and lets the parent pick
 * another from the chips. The pick is kept apart from the stage of the age, which goes on
 * following the clock.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { TIP_STAGES, tipAge, tipsFor, tipStageFor } from '@/guide/tips/tip-stages';
import { WholeTip } from '@/guide/tips/whole-tip';
import { StageChips } from '@/health/play/stage-chips';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { GroupTitle } from '@/ui/kit/titled';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function TipsScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  const now = new Date(useMinute());
  const [picked, setPicked] = useState<number | null>(null);

  const age = tipAge(baby, now) ?? { months: 0, eating: 0 };
  const ofAge = tipStageFor(age.months);
  // `??` and not `||`, because stage 0 is a valid pick.
  const shown = picked ?? ofAge;
  // The baby's own stage takes its tips from the whole age, `eating` included; other stages show
  // their full list.
  const tips = shown === ofAge ? tipsFor(age) : TIP_STAGES[shown]?.tips;
  return (
    <ModalScreen title={t('tips.title')} help={t('tips.help')}>
      <StageChips stages={TIP_STAGES} ofAge={ofAge} shown={shown} onPick={setPicked} />
      <View style={{ gap: space.md }}>
        {shown === ofAge && <GroupTitle title={t('play.forAge')} />}
        {tips?.map((tip) => (
          <WholeTip key={tip.key} tip={tip} />
        ))}
      </View>
      <SourceNote text={t('tips.source')} />
    </ModalScreen>
  );
}
