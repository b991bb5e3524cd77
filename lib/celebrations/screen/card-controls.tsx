/*
 * Lays out the buttons at the bottom of a celebration's card, in one of three sets. While a
 * capsule is being written, only saving and going back are offered. A capsule at rest adds a
 * button to open it above edit and share, and without a capsule, links that lead on from the card
 * stand below those two. The capsule's own writing flag switches between the sets, so no state for
 * it is kept here.
 */
import { router } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { IconLabelButton } from '@/studio/bar/icon-label-button';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { TextButton } from '@/ui/kit/text-button';
import { useTheme } from '@/ui/theme/theme-context';

import { useCramped } from '../capsule/capsule-card';
import type { Capsule } from '../capsule/use-capsule';
import { Rise } from '../card/card-texts';
import type { CelebrationAddress } from '../card/decorations';
import { PREGNANCY_MOMENTS } from '../pregnancy-moments';

/** Of the moment that has no week of its own, shown to a profile without a due date. */
const LATE_WEEK = 36;

/**
 * The address decides which links there are, and the baby's pregnancy to which week one of them
 * leads.
 */
interface LinksProps {
  baby: Baby;
  address: CelebrationAddress;
  /** Of the links. */
  color: string;
  onClose: () => void;
}

/**
 * A capsule left undefined is what brings up the links, so it says more than that there is nothing
 * to write.
 */
interface CardControlsProps extends LinksProps {
  capsule?: Capsule;
  onEdit: () => void;
  onExport: () => void;
}

/** What can be done with a celebration, at the bottom of its card. */
export function CardControls({ capsule, onEdit, onExport, ...links }: CardControlsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const insets = useSafeAreaInsets();
  // Zero until the first layout, and measured again whenever the set of buttons changes the
  // height.
  const [height, setHeight] = useState(0);
  // Tells the toasts how much of the bottom is taken. The measured view doesn't include the safe
  // area, so its inset is added.
  useToastObstacle(insets.bottom + height);

  return (
    <Rise delay={950}>
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={{ gap: space.sm, paddingHorizontal: space.lg, paddingVertical: space.md }}
      >
        {capsule?.writing ? (
          <CapsuleControls capsule={capsule} color={links.color} />
        ) : (
          <>
            {capsule && (
              <Row>
                <IconLabelButton
                  icon="heart"
                  variant="onColor"
                  label={t(capsule.answered ? 'celebrate.capsule.open' : 'celebrate.capsule.write')}
                  onPress={() => capsule.setWriting(true)}
                />
              </Row>
            )}
            <Row>
              <IconLabelButton icon="edit" label={t('common.edit')} variant="secondary" onPress={onEdit} />
              <IconLabelButton
                icon="share"
                label={t('share.export.label')}
                variant="onColor"
                onPress={onExport}
              />
            </Row>
            {!capsule && <Links {...links} />}
          </>
        )}
      </View>
    </Rise>
  );
}

/**
 * Where room is short the two buttons stand side by side instead of stacked. The reversed row then
 * puts saving on the right, though it comes first in the code, and lets it take the width that the
 * way back leaves over. A draft of nothing but spaces can't be saved.
 */
function CapsuleControls({ capsule, color }: { capsule: Capsule; color: string }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const cramped = useCramped();
  return (
    <View style={[cramped && styles.sideBySide, { rowGap: space.sm, columnGap: space.md }]}>
      <ChunkyButton
        label={t('celebrate.capsule.save')}
        variant="onColor"
        disabled={capsule.draft.trim() === ''}
        onPress={capsule.saveAnswer}
        style={cramped && styles.share}
      />
      <TextButton
        label={t('celebrate.capsule.back')}
        color={color}
        onPress={() => capsule.setWriting(false)}
      />
    </View>
  );
}

/**
 * An achievement leads to the list of achievements and has no link to continue. Every other kind
 * can continue, which closes the card, and a pregnancy moment has the link to its week before
 * that.
 */
function Links({ baby: { pregnancy }, address: { kind, value }, color, onClose }: LinksProps) {
  const { t } = useTranslation();

  function seeWeek() {
    // The value of the address is the id of the moment: 'halfway' gives 20. 'countdown30' has null
    // for its week and so gives 36, as does an id that isn't in the list.
    const ofMoment = PREGNANCY_MOMENTS.find(({ id }) => id === value)?.week ?? LATE_WEEK;
    // A pregnancy on record goes before the moment's own week, so a card opened late leads to the
    // week of today.
    const week = pregnancy ? gestationalAge(dueDateOf(pregnancy)).currentWeek : ofMoment;
    // Replaces the card instead of opening on top of it, so that going back from the week doesn't
    // return to the celebration.
    router.replace({ pathname: '/pregnancy/week', params: { week } });
  }

  const links =
    kind === 'achievement'
      ? [{ label: t('celebrate.seeAchievements'), onPress: () => router.replace('/achievements') }]
      : [
          ...(kind === 'pregnancy' ? [{ label: t('celebrate.seeWeek'), onPress: seeWeek }] : []),
          { label: t('celebrate.continue'), onPress: onClose },
        ];
  return (
    <Row>
      {links.map((link) => (
        <View key={link.label} style={styles.share}>
          <TextButton {...link} color={color} />
        </View>
      ))}
    </Row>
  );
}

function Row({ children }: { children: ReactNode }) {
  const { space } = useTheme();
  return <View style={[styles.row, { gap: space.sm }]}>{children}</View>;
}

/**
 * A share of 1 gives two links half of the row each, and a single link all of it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  sideBySide: { flexDirection: 'row-reverse' },
  share: { flex: 1 },
});
