/*
 * Leads through a checklist one section at a time and ends on a summary with the overall count and
 * a tip. The ticks aren't held here: they are read from the baby's record, and a press writes them
 * back through `change`, so the step's index is the only state. The words come from
 * checklistSections, whose item keys are what the record keeps.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { toggleItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { closeOnce } from '@/ui/frame/close-sheet';
import { OptionTile } from '@/ui/frame/option-tile';
import { SourceNote } from '@/ui/frame/source-note';
import type { StepItem } from '@/ui/frame/step-deck';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { StepsScreen } from '../tools/steps-screen';
import { checklistSections } from './checklist-sections';
import type { ChecklistKey } from './checklists';

export function ChecklistPage({ baby, list }: { baby: PregnancyProfile; list: ChecklistKey }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { change } = usePregnancyWrite(baby.id);
  const [index, setIndex] = useState(0);
  const sections = checklistSections(list, t);
  // No lists at all and none under this name both count as nothing ticked. One array serves all
  // sections, so a key may stand only once in a list.
  const ticked = baby.pregnancy.lists?.[list] ?? [];

  function toggle(item: string) {
    // Starts from the lists handed to the callback, not from `ticked`, which is as old as the last
    // render. The spread keeps the other lists' ticks.
    void change(({ lists }) => ({ lists: { ...lists, [list]: toggleItem(lists?.[list] ?? [], item) } }));
  }

  function progress(items: readonly { key: string }[]): string {
    // Counts items, not ticks, so a kept key that has left the list can't push it above the total.
    const done = items.filter(({ key }) => ticked.includes(key)).length;
    return t('pregnancy.lists.progress', { done, total: items.length });
  }

  const pages = sections.map(({ items, ...head }): StepItem => ({
    ...head,
    hint: progress(items),
    content: (
      <View style={{ gap: space.sm }}>
        {items.map(({ key, ...item }) => (
          <OptionTile key={key} {...item} multi selected={ticked.includes(key)} onPress={() => toggle(key)} />
        ))}
      </View>
    ),
  }));

  const summary: StepItem = {
    key: 'summary',
    icon: 'sparkles',
    title: progress(sections.flatMap(({ items }) => items)),
    content: (
      <>
        <AppText>{t(`pregnancy.lists.${list}.tip`)}</AppText>
        {list === 'papers' && <SourceNote text={t('pregnancy.lists.papers.source')} />}
      </>
    ),
  };

  return (
    <StepsScreen
      title={t(`pregnancy.lists.${list}.title`)}
      help={t(`pregnancy.lists.${list}.help`)}
      steps={[...pages, summary]}
      index={index}
      onIndex={setIndex}
      last={<ChunkyButton label={t('common.done')} onPress={closeOnce} />}
    />
  );
}
