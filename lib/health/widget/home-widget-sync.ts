/*
 * Reads the widget's state from the diary and passes it to the platform in an effect, drawing
 * nothing itself. While the data loads the state is null and no update is sent, so the widget
 * isn't emptied at each start.
 */
import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLaterQuery } from '@/data/diary/live-query';
import { useTranslation } from '@/i18n/i18n';
import { updateHomeWidget } from '@/platform/app/home-widget';

import { readWidgetState } from './widget-state';

/** Tells the home-screen widget whenever it should show something else. Mounted once. */
export function HomeWidgetSync() {
  const { chosenBaby, loading } = useData();
  const { t } = useTranslation();
  const state = useLaterQuery(
    async (db) => (loading ? null : readWidgetState(db, chosenBaby, t)),
    [chosenBaby?.id, chosenBaby, loading, t],
  );

  useEffect(() => {
    if (state) updateHomeWidget(state);
  }, [state]);

  return null;
}
