import { useEffect, useState } from 'react';
import { LayoutAnimation } from 'react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';

import { type LookRules, restoredLook } from '../designs/saved-designs';
import { type StudioLook, withFields } from '../look/look';
import { type LookHistory, useLookHistory } from '../look/use-look-history';

export interface Studio<Look> extends LookHistory<Look> {
  rules: LookRules<Look>;
  /** Sets these fields as one step of the history. `key` names the text that is being typed. */
  change(fields: Look | StudioLook, key?: string): void;
  applyDesign(design: Look): void;
  /** Grows with each design that is applied: the card then plays its opening again. */
  replay: number;
  /** The id of the open menu. */
  menu: string | null;
  openMenu(id: string | null): void;
}

/** The look that the last card of this kind was left with; undefined until it is read. */
export function useRememberedLook<Look>(rules: LookRules<Look>): Look | undefined {
  const [look, setLook] = useState<Look>();
  useEffect(() => {
    void Promise.all([
      readPreference<unknown>(rules.lookPreference, {}),
      readPreference<unknown>(rules.designsPreference, []),
    ]).then(([stored, designs]) => setLook(restoredLook(stored, designs, rules)));
  }, [rules]);
  return look;
}

/** The work on one card, from its `first` look on. Every step is remembered for the next card. */
export function useStudio<Look extends StudioLook>(rules: LookRules<Look>, first: Look): Studio<Look> {
  const history = useLookHistory(first, (look) => {
    void writePreference(rules.lookPreference, rules.remembered(look));
  });
  const [replay, setReplay] = useState(0);
  const [menu, setMenu] = useState<string | null>('presets');

  return {
    ...history,
    rules,
    change: (fields, key) => history.set((look) => withFields(look, fields), key),
    applyDesign(design) {
      history.set((look) => rules.applied(design, look));
      setReplay(replay + 1);
    },
    replay,
    menu,
    openMenu(id) {
      if (id === menu) return;
      LayoutAnimation.configureNext(LayoutAnimation.create(240, 'easeInEaseOut', 'opacity'));
      setMenu(id);
    },
  };
}
