import type { Entry, FeedMethod } from '@/data/entry/entry';
import { useKeptState } from '@/editor/camera-trip';
import { isRunningFeed } from '@/editor/timers';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { BottleForm } from './bottle-form';
import { BreastForm } from './breast-form';
import { type CombinedDraft, isCounted } from './combined-draft';
import { CombinedForm } from './combined-form';
import { CombinedRunningForm } from './combined-running-form';
import { endingDraft } from './ending-draft';
import { methodAfterPress, type MilkMethod } from './feed-method';
import { FeedMethodTiles } from './feed-method-tiles';
import { SolidsForm } from './solids-form';
import { useEndedElsewhere } from './use-ended-elsewhere';

interface FeedScreenBodyProps {
  editor: EntryEditor<'feed'>;
  /** The opened feed as it is now, or the one that runs. */
  current: Entry<'feed'> | null;
  /** The breast part of a feed that isn't saved yet. */
  draft: CombinedDraft;
  openingMethod: FeedMethod;
  /** The stored milk that a new bottle is filled with. */
  stash?: string;
}

/** The sheet of a feed with the form of its method. Only a new one still has the choice. */
export function FeedScreenBody({ editor, current, draft, openingMethod, stash }: FeedScreenBodyProps) {
  const { t } = useTranslation();
  const [method, setMethod] = useKeptState('method', () => openingMethod);
  const [pressed, setPressed] = useKeptState('methodPressed', () => false);
  // What was counted for a feed of both isn't lost with the bottle: its form stays, without that.
  const [bottleDropped, setBottleDropped] = useKeptState('bottleDropped', () => false);

  function press(tile: MilkMethod) {
    const next = methodAfterPress(method, tile, pressed);
    if (next !== method) setBottleDropped(next === 'breast' && isCounted(draft));
    setMethod(next);
    setPressed(true);
  }

  const solids = method === 'solids';
  // Opened for a bottle, the form doesn't show what was counted at the breast: it stays for its own feed.
  const isShown = isCounted(draft) && (method !== 'bottle' || pressed);
  const saving = editor.entry || solids || !isShown ? editor : endingDraft(editor, draft);
  const running = isRunningFeed(current) ? current : null;
  const counted = !running && (method === 'combined' || bottleDropped);
  // Whoever fills in a bottle meanwhile goes on with that.
  useEndedElsewhere(editor, running, !editor.ended && (method === 'breast' || method === 'combined'));
  return (
    <SheetScreen
      kind="feed"
      title={t(solids ? 'feed.foodSection' : 'feed.milkSection')}
      onDelete={editor.remove}
    >
      {!editor.entry && !solids && <FeedMethodTiles method={method} onPress={press} />}
      {method === 'breast' && !counted && <BreastForm editor={saving} current={current} />}
      {method === 'bottle' && <BottleForm editor={saving} stash={stash} />}
      {method === 'combined' && running && <CombinedRunningForm editor={saving} feed={running} />}
      {counted && <CombinedForm editor={saving} withBottle={method === 'combined'} />}
      {solids && <SolidsForm editor={editor} />}
    </SheetScreen>
  );
}
