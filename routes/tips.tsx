import { useState } from 'react';
import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { monthsOld } from '@/guide/months-old';
import { TIP_STAGES, tipStageFor } from '@/guide/tips/tip-stages';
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
  const { activeBaby } = useData();
  const now = new Date(useMinute());
  const [picked, setPicked] = useState<number | null>(null);

  const ofAge = tipStageFor(monthsOld(activeBaby, now) ?? 0);
  const shown = picked ?? ofAge;
  return (
    <ModalScreen title={t('tips.title')} help={t('tips.help')}>
      <StageChips stages={TIP_STAGES} ofAge={ofAge} shown={shown} onPick={setPicked} />
      <View style={{ gap: space.md }}>
        {shown === ofAge && <GroupTitle title={t('play.forAge')} />}
        {TIP_STAGES[shown]?.tips.map((tip) => (
          <WholeTip key={tip.key} tip={tip} />
        ))}
      </View>
      <SourceNote text={t('tips.source')} />
    </ModalScreen>
  );
}
