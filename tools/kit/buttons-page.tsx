/*
 * Lays out samples of the kit's buttons and rows on one page, to be looked at and not used: no
 * button has a handler, and the rows all lead to the start page. The texts come from the app's own
 * translations, so the samples have labels of real length in whichever language is set. Colours
 * and the touch size come from the theme.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { ColorRow } from '@/ui/kit/color-row';
import { Icon } from '@/ui/kit/icon';
import { IconButton } from '@/ui/kit/icon-button';
import { NavRow } from '@/ui/kit/nav-row';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

export function ButtonsPage() {
  const { t } = useTranslation();
  // The smallest touch size serves as the width of the chunky icon button and the size of the
  // round of icon buttons beside it, so the row shows them at the least they may measure.
  const { colors, minTouch } = useTheme();
  // An activity's colours come as a set: base fills the button, on is for what stands on it, and
  // depth is its depth colour. They are passed one by one, in place of a variant.
  const { sleep } = colors.activity;
  return (
    <Samples>
      <ChunkyButton label={t('common.save')} />
      <ChunkyButton label={t('pregnancy.hello.start')} variant="onColor" />
      <ChunkyButton label={t('pregnancy.delete.title')} variant="secondary" />
      <ChunkyButton label={t('common.delete')} variant="destructive" />
      <ChunkyButton label={t('baby.deleteConfirm')} variant="danger" />
      <ChunkyButton label={t('common.add')} disabled />
      <ChunkyButton
        label={t('sleep.stop')}
        background={sleep.base}
        foreground={sleep.on}
        depthColor={sleep.depth}
        height={64}
      />
      <View style={styles.row}>
        <ChunkyButton accessibilityLabel={t('common.add')} width={minTouch} variant="secondary">
          <Icon name="plus" color={colors.text} />
        </ChunkyButton>
        <IconButton icon="trash" label={t('common.delete')} size={minTouch} background={colors.surface} />
        <IconButton icon="info" label={t('common.help')} size={minTouch} />
        <IconButton icon="chevronRight" size={minTouch} background={colors.surface} disabled />
      </View>
      <Card>
        <NavRow icon="gallery" title={t('celebrate.capsule.answers')} href="/" />
        <NavRow
          icon="bell"
          title={t('reminders.choose.title')}
          hint={t('reminders.settingHint')}
          value={t('reminders.choose.rowHint', { count: 3 })}
          href="/"
        />
      </Card>
      <ColorRow
        kind="growth"
        icon="growth"
        title={t('growth.emptyTitle')}
        hint={t('growth.empty')}
        href="/"
      />
      <ColorRow
        kind="health"
        icon="tooth"
        title={t('checkups.dentistFirst')}
        hint={t('teeth.months', { from: 12, to: 18 })}
        big="14"
        of="20"
        href="/"
      />
      <ColorRow kind="routine" icon="tummy" title={t('routine.items.tummyTime')} big="3" of="7" href="/" />
    </Samples>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
});
