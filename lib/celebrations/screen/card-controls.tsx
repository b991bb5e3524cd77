import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTranslation } from '@/i18n/i18n';
import { IconLabelButton } from '@/studio/bar/icon-label-button';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { useTheme } from '@/ui/theme/theme-context';

import { Rise } from '../card/card-texts';

/** What can be done with a celebration, at the bottom of its card. */
export function CardControls({ onEdit, onExport }: { onEdit: () => void; onExport: () => void }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const insets = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  useToastObstacle(insets.bottom + height);

  return (
    <Rise delay={950}>
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={{ gap: space.sm, paddingHorizontal: space.lg, paddingVertical: space.md }}
      >
        <View style={[styles.row, { gap: space.sm }]}>
          <IconLabelButton icon="edit" label={t('common.edit')} variant="secondary" onPress={onEdit} />
          <IconLabelButton icon="share" label={t('share.export.label')} onPress={onExport} />
        </View>
      </View>
    </Rise>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
