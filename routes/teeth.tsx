/*
 * Shows which teeth are in, which comes next and at what ages teeth erupt. The baby's firsts are
 * reduced once to the teeth among them, and the summary, chart, list and ages all read that same
 * collection. Nothing is drawn before the firsts have loaded.
 */
import { useBaby } from '@/data/diary/data-context';
import { newestFirsts } from '@/health/firsts/firsts';
import { EruptionAges } from '@/health/teeth/eruption-ages';
import { nextTooth } from '@/health/teeth/teeth';
import { TeethChart } from '@/health/teeth/teeth-chart';
import { TeethInList } from '@/health/teeth/teeth-in-list';
import { TeethSummary } from '@/health/teeth/teeth-summary';
import { useSinceBirth } from '@/health/use-since-birth';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { NavRow } from '@/ui/kit/nav-row';

export default function TeethScreen() {
  const { t } = useTranslation();
  const baby = useBaby();
  const firsts = useSinceBirth(baby, 'firsts');
  if (!firsts) return null;

  const teethIn = newestFirsts(firsts, 'tooth');
  // Derived from the teeth that are in, so summary and chart point to the same one. The list and
  // the link to brushing need at least one tooth.
  const next = nextTooth(teethIn);
  return (
    <ModalScreen title={t('teeth.title')} help={`${t('teeth.howTo')} ${t('teeth.hint')}`} writes="inline">
      <TeethSummary count={teethIn.size} next={next} />
      <TeethChart babyId={baby.id} teethIn={teethIn} next={next} />
      {teethIn.size > 0 && <TeethInList teethIn={teethIn} />}
      <EruptionAges teethIn={teethIn} />
      <SourceNote text={t('teeth.source')} />
      {teethIn.size > 0 && (
        <NavRow icon="tooth" title={t('dental.title')} hint={t('dental.hint')} href="/brushing" />
      )}
    </ModalScreen>
  );
}
