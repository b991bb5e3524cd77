/*
 * Lays out an icon, the texts, the present value and a chevron as one pressable row. Title and
 * hint go both to RowText, for the eye, and to shownName, whose result is spread into the row's
 * props. A press goes to openScreen, which pushes the screen only once for a double press.
 */
import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { shownName } from '@/platform/screen/shown-name';

import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';
import { Icon } from './icon';
import type { IconName } from './icons';
import { openScreen } from './open-screen';
import { PressRow } from './press-row';
import { RowText } from './row-text';

interface NavRowProps {
  icon: IconName;
  title: string;
  hint?: string;
  /** What is set behind the row now. */
  value?: string;
  /**
   * Told apart by its JSON in openScreen, so a new object with the same content still counts as
   * the same screen.
   */
  href: Href;
}

/** A row that opens a screen. */
export function NavRow({ icon, title, hint, value, href }: NavRowProps) {
  const { colors, space } = useTheme();
  return (
    <PressRow
      role="button"
      {...shownName(title, hint)}
      aria-valuetext={value}
      onPress={() => openScreen(href)}
      style={{ paddingVertical: space.sm }}
    >
      <Icon name={icon} size="lg" color={colors.primary} />
      <View style={[styles.content, { columnGap: space.md }]}>
        <RowText title={title} hint={hint} style={styles.texts} />
        {value && (
          <AppText variant="bodyBold" muted>
            {value}
          </AppText>
        )}
      </View>
      <Icon name="chevronRight" color={colors.textMuted} />
    </PressRow>
  );
}

/**
 * In a middle part 300 wide the texts claim 180, so a value and its gap fit beside them up to 120.
 */
const styles = StyleSheet.create({
  content: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  // A value that needs more than the rest stands below.
  texts: { flexBasis: '60%' },
});
