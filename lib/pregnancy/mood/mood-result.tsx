/*
 * Shows what `epdsOutcome` makes of the answers: the harm card on top, then how many answers are
 * missing, then the card of the band, and the source at the end. The first three each have their
 * own condition, so the harm card here doesn't wait for a band or for the last answer.
 */
import { useTranslation } from '@/i18n/i18n';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { CallButton } from '../calm/call-button';
import { CalmCard } from '../calm/calm-card';
import { type EpdsAnswers, epdsOutcome } from './epds';

export function MoodResult({ answers }: { answers: EpdsAnswers }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The total is shown only in the band's title, so without a band there is no score on screen.
  // `missing` is compared with 0 because a bare `missing &&` would hand React the number 0 to
  // render.
  const { missing, total, harm, band } = epdsOutcome(answers);
  const { soft, on } = colors.activity.pregnancy;
  return (
    <>
      {harm && <HarmCard />}
      {missing > 0 && <AppText muted>{t('pregnancy.mood.missing', { count: missing })}</AppText>}
      {band && (
        <Card background={soft} style={{ gap: space.xs }}>
          <AppText variant="bodyBold" color={on}>
            {t(`pregnancy.mood.result.${band}.title`, { total })}
          </AppText>
          <AppText color={on}>{t(`pregnancy.mood.result.${band}.text`)}</AppText>
        </Card>
      )}
      <SourceNote text={t('pregnancy.mood.source')} />
    </>
  );
}

/**
 * The number is a string, so that its leading zero stays.
 */
function HarmCard() {
  const { t } = useTranslation();
  const { base, on, depth } = useTheme().colors.meaning.calm;
  return (
    <CalmCard title={t('pregnancy.mood.harmTitle')}>
      <CallButton
        number="024"
        label={t('pregnancy.mood.call024')}
        background={base}
        foreground={on}
        depthColor={depth}
      />
      {/* Under the button, which a small phone would have out of sight. */}
      <AppText color={on}>{t('pregnancy.mood.harm')}</AppText>
    </CalmCard>
  );
}
