/*
 * Lays out the child's tab during a pregnancy: a header, a card with the week, the sections with
 * the tools and, at the foot, a group for the profile. The age is worked out once from the due
 * date and then shared by the header, the card and the decision where to ask about the birth.
 * Nothing is changed here directly; the buttons and rows open other screens for that.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import {
  dueDateOf,
  type GestationalAge,
  gestationalAge,
  TERM_WEEKS,
} from '@/data/pregnancy/pregnancy-calendar';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { PregnancySections } from '@/pregnancy/tools/pregnancy-sections';
import { ageLine, daysLeftText } from '@/pregnancy/weeks/age-texts';
import { HeaderButton, HeaderMascot, ProfileLine, ProfileSwitchButton } from '@/ui/frame/home-header';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { BigNumber } from '@/ui/kit/big-number';
import { Card } from '@/ui/kit/card';
import { ColorRow } from '@/ui/kit/color-row';
import { openScreen } from '@/ui/kit/open-screen';
import { ProgressBar } from '@/ui/kit/progress-bar';
import { Titled } from '@/ui/kit/titled';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';
import { TileHead } from '@/ui/tiles/tile-head';

import { BornCard } from './born-card';

/** With so few days left the birth moves from the foot of the tab to its top. */
const BIRTH_NEAR_DAYS = 21;

/** The child's tab while the baby is expected: the way to every tool. */
export function PregnancyTab({ baby, pregnancy }: { baby: Baby; pregnancy: PregnancyRecord }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // In read-only mode the card about the birth, the profile group and the edit button go away, and
  // the name in the header can no longer be pressed. The sections with the tools stay.
  const { readOnly } = useData();
  const due = dueDateOf(pregnancy);
  // Counted anew on each render with useMinute as its clock, so the days left and the place of the
  // card about the birth follow the time.
  const age = gestationalAge(due, new Date(useMinute()));
  useToastObstacle(useTabBarHeight());

  // With 21 days left the card is at the top, with 22 still at the foot. There is no lower limit,
  // so it stays at the top from then on.
  const near = age.daysLeft <= BIRTH_NEAR_DAYS;
  // One element for two places. The conditions below exclude each other, so it appears once at
  // most; both also need readOnly to be false, the second through the group around it.
  const bornCard = <BornCard name={baby.name} sex={baby.sex} />;

  return (
    <TopSafeArea style={styles.fill}>
      <ScrollView contentContainerStyle={{ gap: space.lg, padding: space.md, paddingBottom: space.xl }}>
        <Header name={baby.name} detail={ageLine(age, t)} />
        <View style={{ gap: space.sm }}>
          <WeekCard age={age} due={due} />
          {near && !readOnly && bornCard}
        </View>
        <PregnancySections baby={baby} pregnancy={pregnancy} />
        {!readOnly && (
          <Titled title={t('pregnancy.hub.profile')}>
            <ColorRow
              kind="routine"
              icon="edit"
              title={t('pregnancy.editTitle')}
              hint={t('pregnancy.tab.setupHint')}
              href="/pregnancy/setup"
            />
            {!near && bornCard}
          </Titled>
        )}
      </ScrollView>
    </TopSafeArea>
  );
}

/**
 * Pressing the name opens the same setup screen as the edit button. The label joins name and
 * detail into one phrase, and what a press does is told by the hint.
 */
function Header({ name, detail }: { name: string; detail: string }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Here babies is the list from the data context, not the number of babies expected that the
  // pregnancy record holds. From two in the list the edit button is left out, and the name remains
  // as the way to the setup.
  const { babies, readOnly } = useData();
  const edit = () => openScreen('/pregnancy/setup');
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <HeaderMascot />
      <Pressable
        role="button"
        aria-label={`${name}, ${detail}`}
        accessibilityHint={t('pregnancy.editTitle')}
        disabled={readOnly}
        onPress={edit}
        style={[styles.row, styles.fill]}
      >
        <ProfileLine name={name} detail={detail} />
      </Pressable>
      <ProfileSwitchButton />
      {babies.length < 2 && !readOnly && (
        <HeaderButton icon="edit" label={t('pregnancy.editTitle')} onPress={edit} />
      )}
    </View>
  );
}

/**
 * The number and the value of the bar count whole weeks out of TERM_WEEKS, but the filled part
 * comes from age.progress. A change to one does not carry over to the other.
 */
function WeekCard({ age, due }: { age: GestationalAge; due: Date }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  // With any enlargement of the system's text the subtitle may take three lines instead of one,
  // which leaves the text about the days left room to wrap.
  const { fontScale } = useWindowDimensions();
  const palette = colors.activity.growth;
  // Used twice, as the title of the card and as the label of the bar, which has no visible text of
  // its own here.
  const title = t('pregnancy.home.week', { week: age.currentWeek });
  return (
    <Card background={palette.soft} style={{ gap: space.md, paddingHorizontal: space.md }}>
      <TileHead
        kind="growth"
        icon="pregnancy"
        title={title}
        subtitle={daysLeftText(age.daysLeft, due, t, language)}
        subtitleLines={fontScale > 1 ? 3 : 1}
      >
        <BigNumber kind="growth" value={String(age.currentWeek)} of={String(TERM_WEEKS)} />
      </TileHead>
      <ProgressBar
        label={title}
        value={age.currentWeek}
        max={TERM_WEEKS}
        share={age.progress}
        color={palette.base}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
});
