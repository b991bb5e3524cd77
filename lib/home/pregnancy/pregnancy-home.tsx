/*
 * Builds the home screen of a pregnancy from a single record. The record gives the due date, the
 * due date and the present moment give the gestational age, and from that age come the week in the
 * header, the mood of the mascot, the ring, the texts of the week and the tools. The header, the
 * banner and the list for today stand there at once; the blocks below enter one after another,
 * with delays of 0, 80, 160 and 240.
 */
import { router } from 'expo-router';
import { ScrollView, StyleSheet } from 'react-native';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import { useUnshared } from '@/health/profile/use-unshared';
import { HomeForTodayList } from '@/home/baby/home-for-today-list';
import { UpdateBanner } from '@/home/banners/update-banner';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { buildCheckups, upcomingCheckups } from '@/pregnancy/checkups/prenatal-checkups';
import { usePregnancyRole } from '@/pregnancy/record/pregnancy-role';
import { WeekSections } from '@/pregnancy/weeks/week-sections';
import { HomeHeader } from '@/ui/frame/home-header';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { Card } from '@/ui/kit/card';
import { Enter } from '@/ui/kit/enter';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { RowText } from '@/ui/kit/row-text';
import { TextButton } from '@/ui/kit/text-button';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { stageMood, stageTools } from './pregnancy-stage';
import { StageRows } from './stage-rows';
import { WeekRingCard } from './week-ring-card';

/** From one block's entrance to the next. */
const STAGGER = 80;

/** The home tab while the baby is expected. */
export function PregnancyHome({ baby, pregnancy }: { baby: Baby; pregnancy: PregnancyRecord }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const role = usePregnancyRole(baby.id);
  const unshared = useUnshared(baby);
  // One moment for the whole render: the age, the check-ups and the list for today all start from
  // it, so they cannot fall on different days around midnight.
  const now = new Date(useMinute());
  useToastObstacle(useTabBarHeight());

  // The due date has to come first, as the age is counted from it; the ring card needs both.
  const due = dueDateOf(pregnancy);
  const age = gestationalAge(due, now);
  // The age holds two counts of weeks that must not be mixed up. The header, the ring and the week
  // sections use currentWeek, while stageTools expects the completed weeks in age.weeks.
  const { currentWeek: week, trimester } = age;
  // A record without a number of babies counts as one. Only from two up does the ring card speak
  // of several.
  const { babies = 1 } = pregnancy;
  // Only whether there is one matters here. It puts the check-up first among the tools, and from
  // week 36 it thereby pushes the birth off the end of the list.
  const checkupUpcoming = upcomingCheckups(buildCheckups(pregnancy, now)).length > 0;

  // HomeForTodayList gets an empty today, as no entries are loaded on this screen. The button at
  // the foot goes to the child's tab with router.navigate, whereas the card for the alarms uses
  // openScreen.
  return (
    <TopSafeArea style={styles.fill}>
      <ScrollView contentContainerStyle={{ gap: space.md, padding: space.md, paddingBottom: space.xl }}>
        <HomeHeader
          name={baby.name}
          detail={`${t('pregnancy.home.week', { week })} · ${t(`pregnancy.trimesters.t${trimester}`)}`}
          notice={unshared}
          mood={stageMood(age)}
        />
        <UpdateBanner />
        <HomeForTodayList baby={baby} now={now.getTime()} today={[]} />
        <Enter>
          <WeekRingCard age={age} due={due} several={babies > 1} />
        </Enter>
        <Enter delay={STAGGER}>
          <WeekSections week={week} trimester={trimester} role={role} babies={babies} />
        </Enter>
        <Enter delay={2 * STAGGER}>
          <StageRows tools={stageTools(age.weeks, checkupUpcoming)} />
        </Enter>
        <Enter delay={3 * STAGGER}>
          <AlarmsCard />
        </Enter>
        <TextButton
          label={t('pregnancy.home.allTools')}
          color={colors.primary}
          onPress={() => router.navigate('/child')}
        />
      </ScrollView>
    </TopSafeArea>
  );
}

/**
 * Stands outside the tools of the stage, so it stays in reach in every week. The whole card is one
 * button, and shownName gets the same two texts that RowText shows; change them together, or the
 * name of the button no longer matches what is seen.
 */
function AlarmsCard() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Pressable
      role="button"
      {...shownName(t('pregnancy.alarms.title'), t('pregnancy.alarms.summary'))}
      onPress={() => openScreen('/pregnancy/alarms')}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card style={[styles.row, { gap: space.md, padding: space.md }]}>
        <IconBubble name="shield" palette={colors.meaning.calm} />
        <RowText title={t('pregnancy.alarms.title')} hint={t('pregnancy.alarms.summary')} />
        <Icon name="chevronRight" color={colors.textMuted} />
      </Card>
    </Pressable>
  );
}

/**
 * The pressed style sits on the Pressable around the card, so it dims the card with all its
 * content.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.7 },
});
