/*
 * Edits a first, new or already logged, as a title with an optional suggestion behind it, plus its
 * time, note and photos. Title and suggestion live in one state, so that picking from the list
 * sets both at once and typing other words lets go of the suggestion. On saving, `dataOf` turns
 * that state into the entry's data, and the editor gets it together with what the form held when
 * it was opened.
 */
import type { FirstsData } from '@/data/entry/entry';
import { formatAge } from '@/data/time/format-time';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import { TotalRow } from '@/editor/total-row';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { TextField } from '@/ui/form/text-field';
import { SheetScreen } from '@/ui/frame/sheet-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { useSinceBirth } from '../use-since-birth';
import { FIRSTS, openedTitle } from './firsts';

export function FirstsForm({ editor }: { editor: EntryEditor<'firsts'> }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { entry, baby } = editor;
  const opened = { title: entry ? openedTitle(entry.data, t) : '', idea: entry?.data.key };
  const [{ title, idea }, setNamed] = useKeptState('firsts', () => opened);
  const { time, setTime, error, valid, attempted, check } = useMoment(editor);

  // The entry being edited is left out, or its own suggestion would be marked as already logged.
  // While there is no list yet, the set is empty and no hint shows.
  const others = useSinceBirth(baby, 'firsts')?.filter(({ id }) => id !== entry?.id);
  const logged = new Set(others?.map(({ data }) => data.key));
  const ideaText = (key: string) => textOfCode(t, 'firsts.items', key);
  // The key stays only while the trimmed title is still the suggestion's text: "First smile" keeps
  // `smile`, "First smiles" loses it. `key` comes after the spread so that undefined overwrites
  // the old one; the spread carries over fields that the form doesn't show, such as `tooth` or
  // `month`.
  function dataOf(named: typeof opened): FirstsData {
    const name = named.title.trim();
    const key = named.idea && name === ideaText(named.idea) ? named.idea : undefined;
    return { ...entry?.data, title: name, key };
  }

  async function save() {
    if (!check() || !title.trim()) return;
    // Both records go through `dataOf`, so an untouched title gives the same data twice, even
    // where the title shown differs from the stored one. A new entry has no second record.
    await editor.save(
      recordAt(time, { kind: 'firsts', data: dataOf({ title, idea }) }),
      entry && recordAt(entry.startedAt, { kind: 'firsts', data: dataOf(opened) }),
    );
  }

  return (
    <SheetScreen kind="firsts" title={t('firsts.title')} onSave={save} onDelete={editor.remove}>
      <FieldGroup>
        <ListSelect
          label={t('firsts.suggestions')}
          placeholder={t('firsts.pickSuggestion')}
          options={FIRSTS.map((key) => ({
            value: key,
            label: ideaText(key),
            hint: logged.has(key) ? t('firsts.alreadyLogged') : undefined,
          }))}
          value={idea ?? ''}
          onChange={(key) => setNamed({ title: ideaText(key), idea: key })}
        />
        <TextField
          label={t('firsts.what')}
          placeholder={t('firsts.placeholder')}
          value={title}
          onChangeText={(text) =>
            setNamed({ title: text, idea: idea && text === ideaText(idea) ? idea : undefined })
          }
          error={attempted && !title.trim() ? t('firsts.titleRequired') : null}
        />
      </FieldGroup>
      <FieldGroup>
        <EntryTimeField label={t('common.date')} baby={baby} value={time} onChange={setTime} error={error} />
        {valid && (
          <TotalRow
            label={t('firsts.age')}
            value={formatAge(baby.birthDate, time)}
            color={colors.activity.firsts.on}
          />
        )}
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}
