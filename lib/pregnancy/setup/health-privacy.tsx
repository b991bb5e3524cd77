/*
 * Explains in four points how health data is treated, links to the privacy page and ends with a
 * checkbox for the consent. No state is held here: consent comes from the parent, the props are
 * passed on whole to ConsentRow, and a press there calls onToggle. The tick appears once the
 * parent hands down the new value.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The border is drawn inside the box: 26 less 2 on both sides leaves 22 for the tick.
 */
const BOX = 26;
const BORDER = 2;
/**
 * Adds 8 on all sides to the area that takes a press, as the link itself is just a caption high.
 */
const LINK_REACH = 8;

/**
 * Shown in this order. The point is part of two translation keys: 'noAds' reads
 * pregnancy.privacy.points.noAds.title and the text beside it.
 */
const POINTS = [
  { point: 'where', icon: 'phone' },
  { point: 'family', icon: 'people' },
  { point: 'noAds', icon: 'shield' },
  { point: 'control', icon: 'trash' },
] as const;

interface HealthPrivacyProps {
  consent: boolean;
  onToggle: () => void;
}

/** What happens with a pregnancy's health data, and the box by which the user agrees to it. */
export function HealthPrivacy(props: HealthPrivacyProps) {
  const { t } = useTranslation();
  // The link below is indented by a bubble and a gap, bubbleSize.md + space.md, which puts it
  // under the texts of the points.
  const { bubbleSize, colors, space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      {POINTS.map(({ point, icon }) => (
        <View key={point} style={[styles.row, { gap: space.md }]}>
          <IconBubble name={icon} palette={colors.activity.pregnancy} />
          <RowText
            title={t(`pregnancy.privacy.points.${point}.title`)}
            hint={t(`pregnancy.privacy.points.${point}.text`)}
          />
        </View>
      ))}
      <Pressable
        role="link"
        aria-label={t('privacy.read')}
        hitSlop={LINK_REACH}
        onPress={() => openScreen('/privacy')}
        style={[styles.link, { marginLeft: bubbleSize.md + space.md, marginBottom: space.xs }]}
      >
        <AppText variant="caption" color={colors.primary} style={styles.underlined}>
          {t('privacy.read')}
        </AppText>
      </Pressable>
      <ConsentRow {...props} />
    </View>
  );
}

function ConsentRow({ consent, onToggle }: HealthPrivacyProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const palette = colors.activity.pregnancy;
  // The border is there in both states and just changes colour, so ticking doesn't move the text.
  const row = {
    gap: space.md,
    padding: space.md,
    borderRadius: radius.md,
    borderWidth: BORDER,
    borderColor: consent ? palette.base : colors.border,
    backgroundColor: consent ? palette.soft : colors.surface,
  };
  // An undefined background lets the row's colour show through the empty box.
  const box = {
    borderRadius: radius.xs,
    borderColor: consent ? colors.primary : colors.textMuted,
    backgroundColor: consent ? colors.primary : undefined,
  };
  return (
    <Pressable
      role="checkbox"
      aria-label={t('pregnancy.privacy.accept')}
      aria-checked={consent}
      onPress={onToggle}
      style={[styles.row, row]}
    >
      <View style={[styles.box, box]}>
        {consent && <Icon name="check" size="sm" color={colors.onPrimary} />}
      </View>
      <RowText title={t('pregnancy.privacy.accept')} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  link: { alignSelf: 'flex-start' },
  underlined: { textDecorationLine: 'underline' },
  box: { width: BOX, height: BOX, borderWidth: BORDER, alignItems: 'center', justifyContent: 'center' },
});
