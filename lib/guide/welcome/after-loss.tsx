/*
 * Shows a quiet screen with a heart, a title, links to the profiles that remain and, in the bottom
 * bar, the ways onward. The wording depends on whether an archived pregnancy was closed at the
 * very moment given in `loss`; only then does it say that something was kept. It changes no data
 * itself: `onBegin` and `AccountButton` lead away from here.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useData } from '@/data/diary/data-context';
import { ClosedPregnancies } from '@/health/profile/closed-pregnancies';
import { useTranslation } from '@/i18n/i18n';
import { ScreenBody } from '@/ui/frame/screen-body';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { NavRow } from '@/ui/kit/nav-row';
import { useTheme } from '@/ui/theme/theme-context';

import { AccountButton } from './account-button';
import { StepTitle } from './step-title';

interface AfterLossProps {
  /** When the profile ended that this is about; none when nothing of it is left here. */
  loss: Date | null;
  /**
   * Called from the button that starts anew; what follows is up to the caller.
   */
  onBegin: () => void;
}

/** In place of the welcome for whoever has just lost what the diary was for: it asks for nothing and praises nothing. */
export function AfterLoss({ loss, onBegin }: AfterLossProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // `closed` compares milliseconds, not strings, so two spellings of one instant still match. With
  // `loss` null the right side is undefined, which no parsed date equals, so the text falls back
  // to `nothing`. A pregnancy without `closedAt` is skipped before anything is parsed.
  const { archivedBabies, babies } = useData();
  // Of a profile that was deleted nothing is kept, and nobody knows why it was.
  const closed = archivedBabies.some(
    ({ pregnancy }) => pregnancy?.closedAt && Date.parse(pregnancy.closedAt) === loss?.getTime(),
  );
  // The card appears only if at least one of the two lists has an entry, or an empty frame would
  // stand there. The link to `/babies` needs a baby that isn't archived.
  return (
    <TopSafeArea style={[styles.fill, { paddingBottom: bottom }]}>
      <ScreenBody
        bar={
          <View style={{ gap: space.sm }}>
            <ChunkyButton variant="secondary" label={t('welcome.afterLoss.begin')} onPress={onBegin} />
            <AccountButton />
          </View>
        }
      >
        <View style={[styles.middle, { gap: space.lg }]}>
          <IconBubble name="heart" palette={colors.meaning.calm} size="xl" />
          <StepTitle style={styles.centred}>
            {t(closed ? 'welcome.afterLoss.title' : 'welcome.afterLoss.nothing')}
          </StepTitle>
          {closed && <AppText style={styles.centred}>{t('welcome.afterLoss.kept')}</AppText>}
          {babies.length + archivedBabies.length > 0 && (
            <Card style={[styles.wide, { paddingHorizontal: space.md, paddingVertical: space.sm }]}>
              {babies.length > 0 && (
                <NavRow icon="story" title={t('welcome.afterLoss.others')} href="/babies" />
              )}
              <ClosedPregnancies />
            </Card>
          )}
          <AppText muted style={styles.centred}>
            {t('welcome.afterLoss.again')}
          </AppText>
        </View>
      </ScreenBody>
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  wide: { alignSelf: 'stretch' },
  centred: { textAlign: 'center' },
});
