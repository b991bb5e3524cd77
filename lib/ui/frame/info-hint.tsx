/*
 * Shows a row with an info icon and, once pressed, a box with the explanation under it. Whether it
 * is open is held here alone, so it starts closed on each mount and no parent is told of a change.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';

/**
 * Widens the press area by 8 on each side without moving the layout, as the row is only as tall as
 * its icon and caption.
 */
const REACH = 8;

/** A small link that unfolds an explanation below itself. */
export function InfoHint({ text, label }: { text: string; label?: string }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const [expanded, setExpanded] = useState(false);
  const linkText = label ?? t('common.whatIsThis');
  return (
    <View style={{ gap: space.xs }}>
      <Pressable
        role="button"
        aria-label={linkText}
        aria-expanded={expanded}
        hitSlop={REACH}
        onPress={() => setExpanded(!expanded)}
        style={[styles.link, { gap: space.xs }]}
      >
        <Icon name="info" size="sm" color={colors.textMuted} />
        <AppText variant="caption" muted style={styles.text}>
          {linkText}
        </AppText>
      </Pressable>
      {expanded && (
        <View style={{ padding: space.md, borderRadius: radius.md, backgroundColor: colors.surfaceMuted }}>
          <AppText variant="caption">{text}</AppText>
        </View>
      )}
    </View>
  );
}

/**
 * `flex-start` keeps the link as wide as its content, so the empty space beside it doesn't react;
 * `flexShrink` lets a long label wrap instead of running out of the row.
 */
const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  text: { flexShrink: 1 },
});
