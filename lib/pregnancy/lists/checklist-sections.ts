/*
 * Turns the key tables of a checklist into sections with translated titles and labels, in the
 * tables' order. Keys pass through unchanged, since the ticks are kept by them and not by the
 * words, and so hold in every language.
 */
import type { Translate } from '@/i18n/i18n';
import type { IconName } from '@/ui/kit/icons';

import { type ChecklistKey, HOSPITAL_BAG, PAPERWORK, PAPERWORK_ICONS, SHOPPING } from './checklists';

export interface ChecklistSection {
  key: string;
  icon: IconName;
  title: string;
  /**
   * Icon and hint come with the paperwork only.
   */
  items: { key: string; label: string; icon?: IconName; hint?: string }[];
}

/** A list in words. Each has its own case, so that the compiler finds a text for every key. */
export function checklistSections(list: ChecklistKey, t: Translate): ChecklistSection[] {
  // There is no default: under strict null checks, a new ChecklistKey without a case fails to
  // compile, as the function could end without a return.
  switch (list) {
    case 'bag':
      return HOSPITAL_BAG.map(({ section, icon, items }) => ({
        key: section,
        icon,
        title: t(`pregnancy.lists.bag.sections.${section}`),
        items: items.map((key) => ({ key, label: t(`pregnancy.lists.bag.items.${key}`) })),
      }));
    case 'shop':
      return SHOPPING.map(({ section, icon, items }) => ({
        key: section,
        icon,
        title: t(`pregnancy.lists.shop.sections.${section}`),
        items: items.map((key) => ({ key, label: t(`pregnancy.lists.shop.items.${key}`) })),
      }));
    case 'papers':
      return PAPERWORK.map(({ section, icon, items }) => ({
        key: section,
        icon,
        title: t(`pregnancy.lists.papers.sections.${section}`),
        items: items.map((key) => ({
          key,
          label: t(`pregnancy.lists.papers.items.${key}`),
          icon: PAPERWORK_ICONS[key],
          hint: t(`pregnancy.lists.papers.details.${key}`),
        })),
      }));
  }
}
