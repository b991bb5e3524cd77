/*
 * Edits a meal as one draft and turns it into a feed entry on save. The fields report changes to
 * that draft, and the lists of foods and suspects are worked out anew from it on each render, so
 * they cannot drift apart. Text still standing in the field for other foods counts as part of the
 * meal all along, through a second draft that includes it.
 */
import { toggleItem } from '@/data/values/with-item';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { FoodPicker } from '@/food/meal/food-picker';
import { MealSelect } from '@/food/meal/meal-select';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { useSheetAction } from '@/ui/frame/sheet-action';

import { CustomItemsField } from './custom-items-field';
import {
  chosenFoods,
  openedSolids,
  type SolidsDraft,
  solidsRecord,
  suspectFoods,
  withTyped,
} from './solids-draft';
import { SolidsFoods } from './solids-foods';
import { SolidsReaction } from './solids-reaction';
import { SolidsReview } from './solids-review';

/** A meal of solid food: what it was, how it was liked, and whether it caused a reaction. */
export function SolidsForm({ editor }: { editor: EntryEditor<'feed'> }) {
  const { t } = useTranslation();
  const { entry, baby, twins } = editor;
  const food = useFoodData(baby);
  const { time, setTime, error, attempted, check } = useMoment(editor);
  // A feed of another method has no meal to read, so the form then opens as for a new one.
  const before = entry?.data.method === 'solids' ? entry.data : null;
  const [draft, setDraft] = useKeptState('solids', () => openedSolids(before, time));

  // Builds on the draft of this render. Fields that change together must go in one call, as a
  // second call would start from the same old draft and drop the first change.
  const change = (fields: Partial<SolidsDraft>) => setDraft({ ...draft, ...fields });
  // Serves the picker and the remove button alike: a listed food is always selected, so toggling
  // it takes it out. Its vote stays in the draft.
  const toggle = (id: string) => change({ selection: toggleItem(draft.selection, id) });
  const chosen = chosenFoods(draft, food.byId, t);
  // The draft as Save would take it, with the text in the field added to the typed foods. It
  // replaces the real draft only when the user adds that text.
  const whole = withTyped(draft);
  // Without chosen foods, only the typed ones are left.
  const typed = suspectFoods(whole, []);
  const suspects = suspectFoods(whole, chosen);
  // Typing "egg" without adding it is enough for a meal that can be saved, since suspects come
  // from whole.
  const empty = suspects.length === 0;
  // Not with the first letter: what comes up above its field would push that behind the keyboard.
  const begun = chosen.length + draft.freeText.length > 0;

  async function save() {
    // Until the food data is ready, own foods could be missing from byId and be saved under
    // fallback names. The moment is checked before emptiness, so an empty meal has its time
    // checked too.
    if (!food.ready || !check() || empty) return;
    const record = (form: SolidsDraft, at: Date) =>
      recordAt(at, { kind: 'feed', data: solidsRecord(form, chosenFoods(form, food.byId, t)) });
    // The stored meal goes through the same steps as the edited one, with its own start time. Both
    // then carry the current names of own foods, so a food renamed since makes no difference
    // between them.
    await editor.save(record(whole, time), entry && record(openedSolids(before, time), entry.startedAt));
  }

  useSheetAction(t('common.save'), save);

  return (
    <>
      <MealSelect value={draft.meal} onChange={(meal) => change({ meal })} />
      <FieldGroup>
        <SolidsFoods
          foods={chosen}
          votes={draft.votes}
          onVotes={(votes) => change({ votes })}
          onRemove={toggle}
        />
        {/* A stored meal is eaten, and would be warned of its own reaction. */}
        {!entry && <SolidsReview food={food} menu={chosen} twins={twins} whole={typed.length === 0} />}
        <FieldError message={attempted && empty ? t('solids.required') : null} inline />
      </FieldGroup>
      {(begun || draft.reacted) && <SolidsReaction draft={draft} foods={suspects} onChange={change} />}
      <FoodPicker food={food} selected={draft.selection} onToggle={toggle} />
      <FieldGroup>
        <CustomItemsField
          label={t('solids.otherFoods')}
          placeholder={t('solids.otherPlaceholder')}
          items={draft.freeText}
          onChange={(freeText) => change({ freeText })}
          text={draft.typing}
          onChangeText={(typing) => change({ typing })}
          onAdd={() => setDraft(whole)}
        >
          {!entry && <SolidsReview food={food} menu={typed.toReversed()} twins={twins} leads />}
        </CustomItemsField>
        <EntryTimeField label={t('common.time')} baby={baby} value={time} onChange={setTime} error={error} />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}
