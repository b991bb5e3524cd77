/*
 * Offers what can be done with the current look, depending on which design it equals: a name field
 * for a saved one, nothing for a built-in one, and save buttons for a look that is neither. It
 * holds no state; changes go through `designs` and come back in its lists.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import type { ActivityPalette } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { StudioField } from '../bar/studio-field';
import type { Designs } from './use-designs';

const LONGEST_NAME = 30;

/** Under the row of designs: the name of a saved one, or the ways to save a look that is none. */
export function DesignActions<Look>({
  designs,
  accent,
}: {
  designs: Designs<Look>;
  accent: ActivityPalette;
}) {
  const { t } = useTranslation();
  const { radius, space } = useTheme();
  const { saved, matching, lastSaved } = designs;

  const own = saved.find(({ id }) => id === matching);
  // Each change of the text is written to the stored list at once, so there is no step that
  // confirms a name.
  if (own) {
    return (
      <StudioField
        label={t('share.photo.design.name')}
        value={own.name}
        maxLength={LONGEST_NAME}
        onChangeText={(name) => designs.rename(own.id, name)}
      />
    );
  }
  // What still matches here is built in, and can't be renamed. This has to come after the search
  // in `saved`, or saved designs would end here too.
  if (matching) return null;

  const pill = { radius: radius.pill, style: styles.button };
  // With a `lastSaved`, the first button saves over it and the second adds a design. Without one,
  // `save` itself adds a new one, so a single button is enough.
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <ChunkyButton
        {...pill}
        label={t(lastSaved ? 'share.photo.design.saveChanges' : 'share.photo.design.save')}
        background={accent.base}
        foreground={accent.on}
        depthColor={accent.depth}
        onPress={designs.save}
      />
      {lastSaved && (
        <ChunkyButton
          {...pill}
          variant="secondary"
          label={t('share.photo.design.saveNew')}
          onPress={designs.saveNew}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: { flex: 1 },
});
