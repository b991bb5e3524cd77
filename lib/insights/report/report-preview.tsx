/*
 * Shows a report's title, subtitle and sections on a card. The phone's text size decides the
 * layout: label and value stand side by side at normal sizes and one above the other at large
 * ones. A caller's own `Row` is used only side by side; otherwise `PreviewRow` takes over, which
 * reads the text size itself.
 */
import type { ComponentType } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import type { ReportDoc, ReportRow } from './report-doc';

/** From this text size on a label's words don't fit into its column. */
const STACKED_FROM = 1.15;

interface ReportPreviewProps {
  doc: ReportDoc;
  /** For a report whose rows want another layout, as long as label and value stand side by side. */
  Row?: ComponentType<ReportRow>;
}

/** What will be printed, but for its footer. */
export function ReportPreview({ doc, Row: OwnRow }: ReportPreviewProps) {
  const { colors, space } = useTheme();
  // A scale of 1 gives columns; 1.15 itself already stacks.
  const beside = useWindowDimensions().fontScale < STACKED_FROM;
  const Row = OwnRow && beside ? OwnRow : PreviewRow;
  // The heading's line stands in for the border under the `h2` on paper.
  const heading = { paddingBottom: space.xs, borderBottomWidth: 1, borderColor: colors.border };
  return (
    <Card style={{ gap: space.lg, paddingHorizontal: space.md }}>
      <View>
        <AppText role="heading" variant="title">
          {doc.title}
        </AppText>
        <AppText variant="caption" muted>
          {doc.subtitle}
        </AppText>
      </View>
      {doc.sections.map(({ key, title, rows, empty }) => (
        <View key={key ?? title} style={{ gap: space.sm }}>
          <AppText role="heading" variant="bodyBold" style={heading}>
            {title}
          </AppText>
          {rows.map((row, index) => (
            <Row key={index} {...row} />
          ))}
          {rows.length === 0 && empty && (
            <AppText variant="caption" muted>
              {empty}
            </AppText>
          )}
        </View>
      ))}
    </Card>
  );
}

function PreviewRow({ label, value, detail }: ReportRow) {
  const { space } = useTheme();
  const beside = useWindowDimensions().fontScale < STACKED_FROM;
  // `accessible` makes the row one element, so a screen reader reads label, value and detail
  // together. When stacked, `beside` is false and React Native ignores it as a style.
  return (
    <View accessible style={beside && [styles.row, { gap: space.sm }]}>
      <AppText variant="caption" muted style={beside && styles.label}>
        {label}
      </AppText>
      <View style={beside && styles.value}>
        <AppText variant="caption">{value}</AppText>
        {detail && (
          <AppText variant="caption" muted oneLine={beside}>
            {detail}
          </AppText>
        )}
      </View>
    </View>
  );
}

/**
 * The label has a fixed share, so values line up from row to row, and the value takes the rest.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { width: '40%' },
  value: { flex: 1 },
});
