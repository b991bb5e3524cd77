/*
 * Tells what to expect of the baby's movements and, after a press on the footer button, what to do
 * when there are fewer. The `worried` flag picks the body and the footer together, and nothing
 * here sets it back to false. The due date comes from the profile's pregnancy, and the stage text
 * from the gestational age at the present minute.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { BreathGuide } from '../calm/breath-guide';
import { EmergencyButton } from '../calm/call-button';
import { CalmCard } from '../calm/calm-card';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { useTopOfPage } from '../tools/use-top-of-page';

/**
 * The order here is the order on screen. A new key needs both a title and a detail under
 * `pregnancy.movements.facts`.
 */
const FACTS = ['pattern', 'noCount', 'lateToo', 'sleep'] as const;
/**
 * The order is also the numbering, since each step shows its index plus one: 'call' is 1 and
 * 'again' is 5.
 */
const STEPS = ['call', 'now', 'noDoppler', 'noTricks', 'again'] as const;
/**
 * The least width and height of the badge and, halved, its radius: 28 gives a circle of radius 14.
 * As a minimum and not a fixed size, it lets the badge grow with enlarged text.
 */
const NUMBER_SIZE = 28;

/** It writes nothing, so a member who may only look has its buttons too: anybody may need to call. */
export function MovementsPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const [worried, setWorried] = useState(false);
  // The hook takes a string, so it gets "false" or "true", a value that changes just when the body
  // is swapped.
  const guide = useTopOfPage(String(worried));
  return (
    <ModalScreen
      guide={guide}
      title={t('pregnancy.movements.title')}
      help={t('pregnancy.movements.help')}
      footer={
        worried ? (
          <EmergencyButton />
        ) : (
          <ChunkyButton label={t('pregnancy.movements.less')} onPress={() => setWorried(true)} />
        )
      }
    >
      {worried ? <WhatToDo /> : <WhatToExpect due={dueDateOf(baby.pregnancy)} />}
      <SourceNote text={t('pregnancy.movements.source')} />
    </ModalScreen>
  );
}

/**
 * Gives the last part of a text key under `pregnancy.movements.stage`, so a changed value needs
 * its text too. The limits belong to the later stage: 15 is 'early', 16 and 23 are 'first', 24 is
 * 'pattern'.
 */
function stageAt(weeks: number) {
  if (weeks < 16) return 'early';
  return weeks < 24 ? 'first' : 'pattern';
}

function WhatToExpect({ due }: { due: Date }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The two numbers have separate uses: `currentWeek` goes into the heading, while `weeks` decides
  // the stage. Swapping them could move the limits in `stageAt`.
  const { weeks, currentWeek } = gestationalAge(due, new Date(useMinute()));
  const { base, on } = colors.activity.pregnancy;
  return (
    <>
      <Card background={base} style={{ gap: space.xs }}>
        <AppText role="heading" variant="title" color={on}>
          {t('pregnancy.weekTitle', { week: currentWeek })}
        </AppText>
        <AppText color={on}>{t(`pregnancy.movements.stage.${stageAt(weeks)}`)}</AppText>
      </Card>
      <Card style={{ gap: space.md }}>
        {FACTS.map((fact) => (
          <View key={fact}>
            <AppText variant="bodyBold">{t(`pregnancy.movements.facts.${fact}.title`)}</AppText>
            <AppText variant="caption" muted>
              {t(`pregnancy.movements.facts.${fact}.detail`)}
            </AppText>
          </View>
        ))}
      </Card>
    </>
  );
}

/** The call comes first: breathing is for the wait. */
function WhatToDo() {
  // The emergency button isn't in this body but in the footer, which the page swaps in by the same
  // flag.
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { soft, on } = colors.meaning.calm;
  return (
    <>
      <Card style={{ gap: space.md }}>
        {STEPS.map((step, index) => (
          <View key={step} style={[styles.step, { gap: space.md }]}>
            <View style={[styles.number, { backgroundColor: soft }]}>
              <AppText variant="bodyBold" color={on}>
                {index + 1}
              </AppText>
            </View>
            <AppText style={styles.text}>{t(`pregnancy.movements.steps.${step}`)}</AppText>
          </View>
        ))}
      </Card>
      <CalmCard title={t('pregnancy.movements.worriedTitle')} text={t('pregnancy.movements.worriedIntro')} />
      <BreathGuide />
    </>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'flex-start' },
  number: {
    minWidth: NUMBER_SIZE,
    minHeight: NUMBER_SIZE,
    borderRadius: NUMBER_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1 },
});
