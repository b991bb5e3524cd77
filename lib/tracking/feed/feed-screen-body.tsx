import type { Entry, FeedMethod } from '@/data/entry/entry';
import { useKeptState } from '@/editor/camera-trip';
import { isRunningFeed } from '@/editor/timers';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { BottleForm } from './bottle-form';
import { BreastForm } from './breast-form';
import { CombinedForm } from './combined-form';
import { CombinedRunningForm } from './combined-running-form';
import { methodAfterPress, type MilkMethod } from './feed-method';
import { FeedMethodTiles } from './feed-method-tiles';
import { SolidsForm } from './solids-form';

interface FeedScreenBodyProps {
  editor: EntryEditor<'feed'>;
  /** The opened feed as it is now, or the one that runs. */
  current: Entry<'feed'> | null;
  openingMethod: FeedMethod;
  /** The stored milk that a new bottle is filled with. */
  stash?: string;
}

/** The sheet of a feed with the form of its method. Only a new one still has the choice. */
export function FeedScreenBody({ editor, current, openingMethod, stash }: FeedScreenBodyProps) {
  const { t } = useTranslation();
  const [method, setMethod] = useKeptState('method', () => openingMethod);
  const [pressed, setPressed] = useKeptState('methodPressed', () => false);

  function press(tile: MilkMethod) {
    setMethod(methodAfterPress(method, tile, pressed));
    setPressed(true);
  }

  const solids = method === 'solids';
  return (
    <SheetScreen
      kind="feed"
      title={t(solids ? 'feed.foodSection' : 'feed.milkSection')}
      onDelete={editor.remove}
    >
      {!editor.entry && !solids && <FeedMethodTiles method={method} onPress={press} />}
      {method === 'breast' && <BreastForm editor={editor} current={current} />}
      {method === 'bottle' && <BottleForm editor={editor} stash={stash} />}
      {method === 'combined' &&
        (isRunningFeed(current) ? (
          <CombinedRunningForm editor={editor} feed={current} />
        ) : (
          <CombinedForm editor={editor} />
        ))}
      {solids && <SolidsForm editor={editor} />}
    </SheetScreen>
  );
}
