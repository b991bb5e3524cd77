/*
 * Draws one card in a row: an icon in the colours of its kind, a title with an optional hint, and
 * whatever the caller puts at the end. It keeps no state; Prep dims it until its turn comes, and
 * Ready lists its cards with it.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { Look } from './look';

interface FeatureRowProps extends Look {
  title: string;
  hint?: string;
  /**
   * Fades the whole card to 0.35 opacity, children included.
   */
  dimmed?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
}

/** Something that the app has in store for this baby. */
export function FeatureRow({ icon, kind, title, hint, dimmed = false, children }: FeatureRowProps) {
  const { colors, space } = useTheme();
  return (
    <Card style={[styles.row, { gap: space.md, padding: space.md }, dimmed && styles.dimmed]}>
      <IconBubble name={icon} palette={colors.activity[kind]} />
      <RowText title={title} hint={hint} />
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  dimmed: { opacity: 0.35 },
});
