/*
 * Lists the points of consent in a bottom sheet, with a link to the privacy text and a button to
 * accept. It keeps no state: the parent decides whether it is visible and what either answer leads
 * to.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { TextLink } from '@/ui/kit/text-link';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Shown in this order. Each `point` is also the end of a translation key, so a new one needs its
 * text under `sync.consent`.
 */
const POINTS = [
  { point: 'adult', icon: 'account' },
  { point: 'health', icon: 'health' },
  { point: 'family', icon: 'people' },
  { point: 'delete', icon: 'trash' },
] as const;

interface ConsentSheetProps {
  visible: boolean;
  /**
   * Also called on the way to the privacy text.
   */
  onClose: () => void;
  /**
   * The sheet doesn't close itself after this; the parent has to set `visible` to false.
   */
  onAccept: () => void;
}

/** What somebody agrees to before an account is made for them. */
export function ConsentSheet({ visible, onClose, onAccept }: ConsentSheetProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();

  // Closes the sheet before the other screen opens. Reading on therefore counts as closing, not as
  // accepting.
  function readPrivacy() {
    onClose();
    openScreen('/privacy');
  }

  // The button stands outside the scrolled part, so it doesn't scroll away with the points.
  return (
    <BottomSheet visible={visible} onClose={onClose} label={t('sync.consent.title')}>
      <AppText variant="title">{t('sync.consent.title')}</AppText>
      <ScrollView contentContainerStyle={{ gap: space.md }}>
        {POINTS.map(({ point, icon }) => (
          <View key={point} style={[styles.row, { gap: space.md }]}>
            <IconBubble name={icon} palette={colors.meaning.info} />
            <AppText style={styles.text}>{t(`sync.consent.${point}`)}</AppText>
          </View>
        ))}
        <TextLink underlined label={t('sync.readPrivacy')} onPress={readPrivacy} style={styles.link} />
      </ScrollView>
      <ChunkyButton label={t('sync.consent.accept')} onPress={onAccept} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  link: { alignSelf: 'center' },
});
