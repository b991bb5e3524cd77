import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { ActivityKind, Entry } from '@/data/entry/entry';
import { type LocalPhoto, spotOf } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import { IconLabelButton } from '@/studio/bar/icon-label-button';
import { openScreen } from '@/ui/kit/open-screen';
import { TextButton } from '@/ui/kit/text-button';
import { useTheme } from '@/ui/theme/theme-context';

interface ViewerActionsProps {
  entry: Entry | null;
  /** The one to share, if any can be. */
  photo: LocalPhoto | undefined;
  framing: boolean;
  onFrame: (photo: LocalPhoto) => void;
}

/** The photo of a month or a week is shared from the studio, every other in the one frame. */
export function ViewerActions({ entry: shown, photo, framing, onFrame }: ViewerActionsProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // What a newer version of the app has logged has no form here.
  const entry = shown?.kind === 'unknown' ? null : shown;
  const row = [styles.row, { gap: space.sm }];
  const edit = { icon: 'edit', variant: 'secondary', label: t('photos.editShort') } as const;
  const share = {
    icon: 'share',
    // By day the screen is as dark as the button.
    borderColor: colors.onInverse,
    label: t('photos.shareShort'),
    accessibilityLabel: t('photos.share'),
  } as const;

  const openEditor = ({ kind, id }: Entry<ActivityKind>) =>
    router.replace({ pathname: `/entry/${kind}`, params: { id } });

  if (entry && photo && spotOf(entry)) {
    const openStudio = (wishes?: { auto: string }) =>
      openScreen({ pathname: '/share-photo', params: { entry: entry.id, photo: photo.id, ...wishes } });
    return (
      <View>
        <View style={row}>
          <IconLabelButton {...edit} onPress={() => openStudio()} />
          <IconLabelButton {...share} onPress={() => openStudio({ auto: '1' })} />
        </View>
        <TextButton
          label={t('photos.editEntry')}
          color={colors.onInverse}
          onPress={() => openEditor(entry)}
        />
      </View>
    );
  }
  return (
    <View style={[row, { paddingBottom: space.md }]}>
      {photo && <IconLabelButton {...share} disabled={framing} onPress={() => onFrame(photo)} />}
      {entry && (
        <IconLabelButton
          {...edit}
          accessibilityLabel={t('photos.editEntry')}
          onPress={() => openEditor(entry)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
