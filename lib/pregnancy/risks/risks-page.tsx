/*
 * Lets the user tick the risks of a pregnancy and shows what the ticked ones mean. The ticks are
 * not kept in state here: they are worked out from the baby's record through risksOf, and a press
 * writes the record's risks with change, so a new tick shows once the page is given the changed
 * baby. RiskTile draws one checkbox and leaves the press to the page.
 */
import { StyleSheet, View } from 'react-native';

import { toggleItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { PressCard } from '../tools/press-card';
import { TileRows } from '../tools/tile-rows';
import { PREGNANCY_RISKS, type PregnancyRisk } from './pregnancy-risks';
import { RiskChanges } from './risk-changes';
import { risksOf } from './risks-of';

const TILE_HEIGHT = 96;

export function RisksPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { change } = usePregnancyWrite(baby.id);
  const keys = risksOf(baby.pregnancy);
  // Filtering the list, not mapping the keys, keeps the list's order, drops stored keys that the
  // list doesn't know, and keeps the same objects, which shown.includes(risk) compares by
  // identity.
  const shown = PREGNANCY_RISKS.filter(({ key }) => keys.includes(key));

  function toggle({ key }: PregnancyRisk) {
    // Twins are twins, ticked or not.
    if (key === 'multiple' && baby.pregnancy.babies) return;
    // Starts from the stored risks and not from keys, which can hold a 'multiple' that comes from
    // babies alone. With keys, ticking 'preterm' for twins would store 'multiple' too, and it
    // would outlast a change to one baby.
    void change(({ risks = [] }) => ({ risks: toggleItem(risks, key) }));
  }

  return (
    <ModalScreen
      title={t('pregnancy.risk.title')}
      help={`${t('pregnancy.risk.help')}\n\n${t('pregnancy.risk.note')}`}
      writes="form"
    >
      <AppText variant="caption" muted>
        {t('pregnancy.risk.intro')}
      </AppText>
      <TileRows columns={2} longWords>
        {PREGNANCY_RISKS.map((risk) => (
          <RiskTile key={risk.key} risk={risk} checked={shown.includes(risk)} onPress={() => toggle(risk)} />
        ))}
      </TileRows>
      {shown.length > 0 && <RiskChanges risks={shown} />}
      <SourceNote text={t('pregnancy.risk.source')} />
    </ModalScreen>
  );
}

interface RiskTileProps {
  risk: PregnancyRisk;
  checked: boolean;
  onPress: () => void;
}

function RiskTile({ risk: { key, icon, kind }, checked, onPress }: RiskTileProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const palette = colors.activity[kind];
  const name = t(`pregnancy.risk.items.${key}.title`);
  return (
    <PressCard
      role="checkbox"
      aria-checked={checked}
      label={name}
      onPress={onPress}
      background={checked ? palette.soft : undefined}
      style={[styles.tile, { borderColor: checked ? palette.base : 'transparent' }]}
    >
      <View style={styles.head}>
        <IconBubble name={icon} palette={palette} onColor={checked} />
        {checked && <Icon name="check" color={palette.on} />}
      </View>
      <AppText variant="bodyBold" color={checked ? palette.on : colors.text} numberOfLines={3}>
        {name}
      </AppText>
    </PressCard>
  );
}

/**
 * Unticked tiles have the border of 2 as well, only transparent, so a tick doesn't shift the
 * content.
 */
const styles = StyleSheet.create({
  tile: { minHeight: TILE_HEIGHT, borderWidth: 2 },
  head: { flexDirection: 'row', justifyContent: 'space-between' },
});
