/*
 * Lets symptoms be picked by group: a row for each group opens a sheet with that group's symptoms
 * as tiles. The picks belong to the parent, which passes them in as chosen and updates them in
 * onToggle; only which group is open is kept here. A tile takes effect at once, so the sheet's
 * button merely closes it, and the rows behind it show the new picks already.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { OptionTile } from '@/ui/frame/option-tile';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { DetailSheet, useDetailSheet } from '../tools/detail-sheet';
import { OpenRow } from '../tools/open-row';
import { type Symptom, SYMPTOM_GROUPS } from './symptoms';

/**
 * A minimum, not a fixed size: the badge can grow with a longer number or larger text.
 */
const COUNT_SIZE = 24;

type Group = (typeof SYMPTOM_GROUPS)[number];

interface SymptomsFieldProps {
  chosen: readonly Symptom[];
  onToggle: (symptom: Symptom) => void;
}

export function SymptomsField({ chosen, onToggle }: SymptomsFieldProps) {
  const { t } = useTranslation();
  // Stays undefined until a first row is pressed, and closing doesn't clear it. From then on the
  // sheet stays mounted, and visible in opening decides whether it shows.
  const { item: opened, open, opening } = useDetailSheet<Group>();
  return (
    <FieldGroup>
      <AppText variant="bodyBold">{t('pregnancy.symptoms.question')}</AppText>
      {SYMPTOM_GROUPS.map((group) => (
        <GroupRow key={group.key} group={group} chosen={chosen} onPress={() => open(group)} />
      ))}
      {opened && (
        <DetailSheet
          {...opening}
          title={t(`pregnancy.symptoms.groupNames.${opened.key}`)}
          footer={<ChunkyButton label={t('common.done')} onPress={opening.onClose} />}
        >
          {opened.symptoms.map((symptom) => (
            <OptionTile
              key={symptom}
              label={t(`pregnancy.symptoms.items.${symptom}`)}
              multi
              selected={chosen.includes(symptom)}
              onPress={() => onToggle(symptom)}
            />
          ))}
        </DetailSheet>
      )}
    </FieldGroup>
  );
}

interface GroupRowProps {
  group: Group;
  chosen: readonly Symptom[];
  onPress: () => void;
}

function GroupRow({ group, chosen, onPress }: GroupRowProps) {
  const { t } = useTranslation();
  const { colors, radius } = useTheme();
  const palette = colors.activity.pregnancy;
  // Filtered from the group, not from chosen, so the names keep the group's order whatever order
  // they were picked in. With nausea and cravings chosen, the tummy row lists both and its badge
  // says 2.
  const names = group.symptoms
    .filter((symptom) => chosen.includes(symptom))
    .map((symptom) => t(`pregnancy.symptoms.items.${symptom}`));
  const any = names.length > 0;
  return (
    <OpenRow
      bubble={<IconBubble name={group.icon} palette={palette} />}
      title={t(`pregnancy.symptoms.groupNames.${group.key}`)}
      caption={any ? names.join(', ') : t('pregnancy.symptoms.none')}
      captionColor={any ? palette.onMuted : undefined}
      badge={
        any && (
          <View style={[styles.count, { borderRadius: radius.pill, backgroundColor: palette.base }]}>
            <AppText variant="tag" color={palette.on}>
              {names.length}
            </AppText>
          </View>
        )
      }
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  count: { minWidth: COUNT_SIZE, minHeight: COUNT_SIZE, alignItems: 'center', justifyContent: 'center' },
});
