/*
 * Lets the user pick the app that a file comes from and lists that app's numbered steps for
 * getting it. The choice belongs to the parent: a chip only reports its key, and the new `source`
 * then changes both title and steps.
 */
import { StyleSheet, View } from 'react-native';

import { textList, useTranslation } from '@/i18n/i18n';
import { IMPORT_SOURCES, type ImportSource } from '@/import/import-sources';
import { Chip } from '@/ui/form/chip';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

interface ImportStepsProps {
  source: ImportSource;
  onChange: (source: ImportSource) => void;
}

/** The other apps, and how the chosen one gives its file away. */
export function ImportSteps({ source, onChange }: ImportStepsProps) {
  const { t } = useTranslation();
  const { colors, iconSize, radius, space } = useTheme();
  // Undefined if no source has this key; the title is then translated without a name.
  const app = IMPORT_SOURCES.find(({ key }) => key === source)?.name;
  // Least sizes, not fixed ones: the badge grows with its number when the text is set larger.
  const badge = {
    minWidth: iconSize.md,
    minHeight: iconSize.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  };
  // The steps come from the text list under the source's own key, so a new source needs such a
  // list. Each step's text is also its React key, so no two steps of one app may read the same.
  return (
    <>
      <WrapRow>
        {IMPORT_SOURCES.map(({ key, name }) => (
          <Chip key={key} label={name} selected={key === source} onPress={() => onChange(key)} />
        ))}
      </WrapRow>
      <Card style={{ gap: space.md }}>
        <AppText variant="bodyBold">{t('import.howTitle', { app })}</AppText>
        {textList(`import.steps.${source}`).map((step, index) => (
          <View key={step} style={[styles.step, { gap: space.md }]}>
            <View style={[styles.badge, badge]}>
              <AppText variant="label">{index + 1}</AppText>
            </View>
            <AppText style={styles.fill}>{step}</AppText>
          </View>
        ))}
        <AppText variant="caption" muted>
          {t('import.oneFile')}
        </AppText>
      </Card>
    </>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'flex-start' },
  badge: { alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
});
