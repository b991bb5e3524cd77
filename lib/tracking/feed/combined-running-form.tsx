// eslint-disable-next-line no-restricted-syntax -- No photo is taken from here.
import { useState } from 'react';

import { type BreastFeed, wasForgotten } from '@/data/entry/end-timer';
import { saveFinishedFeed } from '@/editor/save-entry';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { useSheetAction } from '@/ui/frame/sheet-action';

import { BreastTimer } from './breast-timer';
import { CombinedBottle } from './combined-bottle';
import { bottleError, NO_MILK, storedMilk } from './combined-feed';

interface CombinedRunningFormProps {
  editor: EntryEditor<'feed'>;
  feed: BreastFeed;
}

/** A bottle on top of a breast feed that runs: one entry gets both, with the time that was counted so far. */
export function CombinedRunningForm({ editor, feed }: CombinedRunningFormProps) {
  const { t } = useTranslation();
  const settings = useSettings();
  const [milk, setMilk] = useState(NO_MILK);
  const [attempted, setAttempted] = useState(false);
  // Holds the feed object that was found too long, not a flag: once another object comes in as the
  // feed, the comparison below fails and the message goes away by itself.
  const [forgotten, setForgotten] = useState<BreastFeed | null>(null);

  // No amounts were stored before, so both count from 0. The same converted amounts are checked
  // here and saved below.
  const bottle = storedMilk(milk, null, settings);
  const bottleFault = bottleError(bottle, null);

  // Ends the running entry itself through saveFinishedFeed, so the bottle doesn't become a second
  // entry. The check for a forgotten timer comes first: a feed that ran too long is not saved even
  // if its bottle is in order.
  async function finish() {
    setAttempted(true);
    if (wasForgotten(feed, new Date())) setForgotten(feed);
    else if (!bottleFault) await editor.saveBy((db, twinIds) => saveFinishedFeed(db, feed, twinIds, bottle));
  }

  useSheetAction(t('feed.finish'), finish);

  return (
    <>
      <BreastTimer
        baby={editor.baby}
        feed={feed}
        error={forgotten === feed ? 'entry.tooLong' : null}
        onForgotten={() => setForgotten(feed)}
      />
      <CombinedBottle
        value={milk}
        onChange={setMilk}
        error={attempted && bottleFault ? t(bottleFault) : null}
      />
    </>
  );
}
