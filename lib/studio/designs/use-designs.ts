import { useState } from 'react';

import { changePreference, usePreference } from '@/data/diary/preferences';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

import { type LookRules, readSavedDesigns, type SavedDesign } from './saved-designs';

export interface Designs<Look> {
  saved: readonly SavedDesign<Look>[];
  /** The id of the design that the look is, if any. A built-in one comes before a saved one. */
  matching?: string;
  /** The design that was last saved or chosen on this screen, which Save then saves over. */
  lastSaved?: SavedDesign<Look>;
  setLastSaved(id: string | null): void;
  /** What to call the look. */
  name: string;
  /** Over `lastSaved`, or as a new design without one. */
  save(): void;
  saveNew(): void;
  rename(id: string, name: string): void;
  /** With Undo. */
  remove(design: SavedDesign<Look>): void;
}

/** A studio's saved designs, and how the current `look` stands to them. */
export function useDesigns<Look>(rules: LookRules<Look>, look: Look): Designs<Look> {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const saved = readSavedDesigns(usePreference<unknown>(rules.designsPreference, []), rules);
  const [lastId, setLastSaved] = useState<string | null>(null);

  const builtIn = rules.builtIn.find((design) => rules.same(design.look, look));
  const own = saved.find((design) => rules.same(design.look, look));
  const lastSaved = saved.find(({ id }) => id === lastId);

  function changeList(change: (list: SavedDesign<Look>[]) => SavedDesign<Look>[]) {
    void changePreference(rules.designsPreference, (stored) => change(readSavedDesigns(stored, rules)));
  }

  function changeDesign(id: string, fields: Partial<SavedDesign<Look>>) {
    changeList((list) => list.map((design) => (design.id === id ? { ...design, ...fields } : design)));
  }

  function saveNew() {
    const id = newDesignId();
    changeList((list) => [
      ...list,
      { id, name: t('share.photo.design.myDesign', { n: list.length + 1 }), look: rules.kept(look) },
    ]);
    setLastSaved(id);
    showToast(t('share.photo.design.saved'));
  }

  function save() {
    if (!lastSaved) return saveNew();
    changeDesign(lastSaved.id, { look: rules.kept(look) });
    showToast(t('share.photo.design.saved'));
  }

  /** `lastId` may go on naming it: it counts only while the design is in the list. */
  function remove(design: SavedDesign<Look>) {
    const position = saved.findIndex(({ id }) => id === design.id);
    changeList((list) => list.filter(({ id }) => id !== design.id));
    showToast(t('share.photo.design.deleted'), () =>
      changeList((list) => [...list.slice(0, position), design, ...list.slice(position)]),
    );
  }

  return {
    saved,
    matching: (builtIn ?? own)?.id,
    lastSaved,
    setLastSaved,
    name: builtIn ? t(builtIn.nameKey) : (own ?? lastSaved)?.name.trim() || t('share.photo.design.custom'),
    save,
    saveNew,
    rename: (id, name) => changeDesign(id, { name }),
    remove,
  };
}

function newDesignId(): string {
  return `d${Date.now()}`;
}
