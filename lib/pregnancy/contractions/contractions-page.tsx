/*
 * Puts the contraction timer together: an alert when one applies, the dial, the figures, the list
 * and standing advice. The stored entries feed one hook, which derives the running contraction,
 * the finished ones and the signals for the alert. Both the dial and the footer button lead to the
 * same press handler, which writes a start or a stop for this baby. Until the entries are loaded a
 * skeleton stands in, and there is nothing to press.
 */
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { LiveView } from '@/platform/screen/live-view';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { CalmCard } from '../calm/calm-card';
import { usePregnancyEntries } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { useTopOfPage } from '../tools/use-top-of-page';
import { ContractionDial } from './contraction-dial';
import { ContractionFigures } from './contraction-figures';
import { ContractionList } from './contraction-list';
import { startContraction, stopContraction } from './contractions';
import { goesAtOnce } from './goes-at-once';
import { useContractions } from './use-contractions';

/**
 * At most one is shown at a time; alertNow decides which.
 */
type AlertKind = 'urgent' | 'atOnce' | 'pattern';

export function ContractionsPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { calm } = useTheme().colors.meaning;
  const entries = usePregnancyEntries(baby.id, baby.pregnancy.dueDate);
  // Hooks have to run on every render, so an empty list is passed while the entries are loading.
  const { running, finished, stats, pattern, urgent } = useContractions(entries ?? []);
  // Worked out anew with the minute, as the answer may depend on how far the pregnancy is.
  const atOnce = goesAtOnce(baby.pregnancy, new Date(useMinute()));
  // alertNow is hoisted, but reads urgent, pattern and atOnce, so this call has to stay below the
  // lines that set them.
  const alert = alertNow();
  // Gets the kind of alert, or an empty string for none, so its argument changes whenever the
  // alert does.
  const guide = useTopOfPage(alert ?? '');
  const { save, removeEntry } = usePregnancyWrite(baby.id);

  function alertNow(): AlertKind | null {
    // After the birth the last contractions are there to read, and send nobody anywhere.
    if (!isExpecting(baby.pregnancy)) return null;
    // The order is the precedence: very many or very long contractions outrank the advice to go at
    // once, and that outranks a regular pattern. With both urgent and pattern true, the urgent
    // card is shown.
    if (urgent) return 'urgent';
    if (atOnce) return 'atOnce';
    return pattern ? 'pattern' : null;
  }

  /** Does what the button says, or nothing when that has been done elsewhere. */
  function press() {
    // Taken at the press, before the write is queued, so that a slow database doesn't move the
    // start or the end.
    const at = new Date();
    // Chosen by what the screen showed at the press, so that a button labelled stop can't start a
    // new one.
    const step = running ? stopContraction : startContraction;
    void answerOnce(() => save((db) => step(db, baby.id, at)));
  }

  // The footer waits for the entries: before that a running contraction would look like none, and
  // the button would offer to start. The dial counts from the running start, or else from the
  // first of the finished ones, which are the newest first.
  return (
    <ModalScreen
      title={t('pregnancy.contractions.title')}
      help={`${t('pregnancy.contractions.help')}\n\n${t('pregnancy.contractions.notifyHelp')}`}
      writes="footer"
      guide={guide}
      footer={
        entries && (
          <ChunkyButton
            label={t(running ? 'pregnancy.contractions.stopButton' : 'pregnancy.contractions.startButton')}
            {...(running && { background: calm.base, foreground: calm.on, depthColor: calm.depth })}
            onPress={press}
          />
        )
      }
    >
      {entries ? (
        <>
          <Alert alert={alert} />
          <ContractionDial
            running={running !== undefined}
            since={running?.startedAt.getTime() ?? finished[0]?.start}
            onPress={press}
          />
          <ContractionFigures stats={stats} />
          {finished.length > 0 && (
            <ContractionList spans={finished} onDelete={(id) => void removeEntry(id)} />
          )}
          <CalmCard
            icon="shield"
            title={t('pregnancy.contractions.goNowTitle')}
            text={t('pregnancy.contractions.goNow')}
          />
          <SourceNote text={t('pregnancy.contractions.source')} />
        </>
      ) : (
        <SkeletonCards />
      )}
    </ModalScreen>
  );
}

/**
 * Takes the kind already chosen and draws the one card that belongs to it.
 */
function Alert({ alert }: { alert: AlertKind | null }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Without an alert there is no live region either, not even an empty one.
  if (!alert) return null;
  return (
    <LiveView role="alert">
      {alert === 'urgent' && (
        <Card background={colors.danger} style={{ gap: space.xs }}>
          <AppText variant="bodyBold" color={colors.onPrimary}>
            {t('pregnancy.contractions.urgentTitle')}
          </AppText>
          <AppText color={colors.onPrimary}>{t('pregnancy.contractions.urgent')}</AppText>
        </Card>
      )}
      {alert === 'atOnce' && <CalmCard icon="shield" title={t('pregnancy.contractions.atOnce')} />}
      {alert === 'pattern' && (
        <CalmCard
          icon="phone"
          title={t('pregnancy.contractions.patternTitle')}
          text={t('pregnancy.contractions.pattern')}
        />
      )}
    </LiveView>
  );
}
