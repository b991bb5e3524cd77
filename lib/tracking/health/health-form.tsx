/*
 * One form for doctor's visits, vaccines, medicines, symptoms and appointments. All modes share a
 * single `fields` object, so switching modes loses nothing; `mode` and `parts` decide what is
 * drawn, and `healthRecord` picks what is stored. Mode, proposed vaccine visit, fields and parts
 * are set up in that order, because each starts from the ones before it. On saving, the missing
 * fields, the temperature and the time are checked first, then the record goes to the editor along
 * with one made from the untouched fields.
 */
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Entry } from '@/data/entry/entry';
import { isBeforeBirth } from '@/data/entry/validate-entry';
import type { Baby } from '@/data/records/baby';
import { splitMeds } from '@/data/records/card-lists';
import { isSameDay } from '@/data/time/dates';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { usualSpecialty } from '@/health/appointments/appointment-entry';
import { visitKey } from '@/health/calendar/vaccines';
import { MEDICINES, SYMPTOMS } from '@/health/health-codes';
import { isFeverMedicine } from '@/health/medicines/dose-reminders';
import { isYoungInfant } from '@/health/young-infant';
import { useTranslation } from '@/i18n/i18n';
import { joinNames } from '@/i18n/join-names';
import { useSettings } from '@/settings/settings';
import { FieldGroup } from '@/ui/form/field-group';
import { Segmented } from '@/ui/form/segmented';
import { optionsOf } from '@/ui/form/select-option';
import { SheetScreen } from '@/ui/frame/sheet-screen';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { allChoices } from './health-choices';
import {
  HEALTH_MODES,
  type HealthFields,
  type HealthMode,
  healthRecord,
  type HealthRequest,
  missingHealth,
  openingFields,
  openingMode,
  partsOf,
  temperatureError,
} from './health-fields';
import { HealthMedicinesField } from './health-medicines-field';
import { HealthNextVisit, usualVisit } from './health-next-visit';
import { HealthPicker } from './health-picker';
import { HealthTemperature } from './health-temperature';
import { HealthVisit } from './health-visit';
import { HealthWarning } from './health-warning';
import { VaccineFields } from './vaccine-fields';
import { type ExpectedVisit, expectedVisit, visitOf } from './vaccine-visits';

interface HealthFormProps {
  editor: EntryEditor<'health'>;
  /** The baby's health entries so far. */
  health: readonly Entry[];
  /**
   * Counts for a new entry only; a stored one opens from its own data.
   */
  request: HealthRequest;
}

/** A visit, vaccines, medicines or symptoms. What is filled in stays while a new entry changes from one to another. */
export function HealthForm({ editor, health, request }: HealthFormProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { showToast } = useToast();
  const { vaccineCountry } = useSettings();
  const { babies } = useData();

  const { entry, baby } = editor;
  const before = entry?.data;
  // Settled on the first render. Later only `changeMode` alters it, and a stored entry offers no
  // switch for that.
  const [mode, setMode] = useKeptState('mode', () => openingMode(before, request, baby));
  // Wider than the mode: after the birth a stored appointment opens as a doctor's visit, yet it
  // must still be treated as an appointment, without a time field of its own.
  const appointment = mode === 'appointment' || (before?.type === 'doctor' && before.appointment === true);
  // For a stored entry the visit it belongs to, for a new one the visit that is due now. It may be
  // null.
  const [visit, setVisit] = useKeptState<ExpectedVisit | null>('visit', () =>
    entry ? visitOf(vaccineCountry, entry.data) : expectedVisit(vaccineCountry, baby, health, new Date()),
  );
  // Reads `mode` and `visit`, so both have to be set up above. A new entry gets the vaccines of
  // the expected visit whatever its mode; in the other modes they do no harm, as `healthRecord`
  // stores vaccines only for a vaccine entry.
  const [fields, setFields] = useKeptState('health', () => {
    const opened = openingFields(entry, request, baby);
    if (entry) return opened;
    // Goes over the opened fields, so the usual specialty and visit time replace their defaults.
    if (mode === 'appointment') return { ...opened, ...usualSpecialty(baby, t), nextVisit: usualVisit() };
    if (!visit) return opened;
    return { ...opened, vaccines: { codes: visit.vaccines, own: visit.own ?? [] } };
  });
  // Not anew with each change: a field would go while its number is typed again.
  const [parts, setParts] = useKeptState('parts', () => partsOf(mode, fields));
  const { time, setTime, error, attempted, check } = useMoment(editor);

  // Builds on the fields of this render. Two calls in one handler would lose the first one's
  // change, so whatever changes together has to go in one call.
  const change = (changed: Partial<HealthFields>) => setFields({ ...fields, ...changed });
  // Age at the time of the entry, not today: an entry dated back to the first weeks is judged by
  // those weeks.
  const isYoung = ({ birthDate }: Baby) => isYoungInfant(birthDate, time.getTime());
  const withTemperature = parts.includes('temperature');
  // Worked out on each render, but shown in the form only once saving was attempted.
  const missing = missingHealth(mode, fields, editor.note, before);
  // Symptoms are one child's own.
  const alsoFor = mode === 'symptoms' ? null : editor.alsoFor;
  // Twins not yet born at the chosen time are left out, both from the names on the save button and
  // from the warnings.
  const others = alsoFor ? editor.twins.filter((twin) => !isBeforeBirth(time, twin.birthDate)) : [];
  const names = joinNames(
    t,
    [baby, ...others].map(({ name }) => name),
  );
  // One fever medicine among the chosen ones is enough, whether listed or typed.
  const isWarnedFor = (child: Baby) =>
    mode !== 'vaccine' && isYoung(child) && allChoices(fields.medicines).some(isFeverMedicine);

  // The parts are worked out anew here, and from `chosen`, since `mode` still holds the old value
  // in this render. A part that holds something stays in sight: with 38 typed under symptoms, a
  // change to medicine shows both temperature and medicines. It has to, because the record would
  // store that temperature too.
  function changeMode(chosen: HealthMode) {
    setMode(chosen);
    setParts(partsOf(chosen, fields));
  }

  async function save() {
    // What is missing goes before a wrong temperature, and the temperature is checked only while
    // its field is in the form.
    const problem = missing ?? (withTemperature ? temperatureError(fields.temperature) : null);
    // Its place in the form may be out of sight.
    if (problem) showToast(t(problem));
    // An appointment's own time can't be mended here.
    const timeIsFine = check() || appointment;
    if (problem || !timeIsFine) return;
    // Who takes some of the proposed vaccines off may be making up for one of an earlier visit.
    const asProposed = visit?.vaccines.every((vaccine) => fields.vaccines.codes.includes(vaccine));
    // The visit's key is added only if every proposed vaccine is still chosen and the entry is
    // from today. With two proposed, taking one off leaves the key out, while adding a third keeps
    // it.
    const proposed = asProposed && isSameDay(time, new Date()) ? visit?.key : undefined;
    // A visit picked by hand, or stored before, goes before the proposed one. `before` carries
    // over the marks that the form doesn't show.
    const data = healthRecord(mode, { ...fields, visit: fields.visit ?? proposed }, before);
    // The stored entry sent through the same conversion without any edits, for the editor to hold
    // against `data`. It is passed on only when there is an entry.
    const untouched = healthRecord(mode, openingFields(entry, request, baby), before);
    await editor.save(
      recordAt(time, { kind: 'health', data }),
      entry && recordAt(entry.startedAt, { kind: 'health', data: untouched }),
    );
  }

  // Among symptoms it's only what was given: above their long list, where nobody overlooks it.
  const medicines = parts.includes('medicines') && (
    <HealthMedicinesField
      value={fields}
      onChange={change}
      codes={mode === 'symptoms' ? [] : MEDICINES}
      card={splitMeds(baby.medical.medications)}
      withCard={mode === 'medicine'}
    />
  );

  // The switch between modes is there for new entries alone, and not for appointments. `medicines`
  // is built once and placed either above the symptoms or below them, depending on the mode.
  return (
    <SheetScreen
      kind="health"
      title={t('health.title')}
      onSave={save}
      saveLabel={!entry && babies.length > 1 ? t('twins.saveFor', { names }) : undefined}
      onDelete={editor.remove}
      alsoFor={alsoFor}
    >
      {!entry && mode !== 'appointment' && (
        <Segmented
          options={optionsOf(HEALTH_MODES, (value) => t(`health.${value}`))}
          value={mode}
          onChange={changeMode}
        />
      )}
      {parts.includes('visit') && <HealthVisit value={fields} onChange={change} />}
      {mode === 'vaccine' && (
        <VaccineFields
          country={vaccineCountry}
          visit={visit?.months ?? null}
          onVisit={(chosen) => {
            // `visit` still holds the former visit in the lines below, as the new state only
            // arrives with the next render. The filter relies on that.
            setVisit(chosen);
            // What was typed for the proposed visit isn't this one's.
            const own = fields.vaccines.own.filter((name) => !visit?.own?.includes(name));
            // Own names of the former visit go, others stay: if it brought A and the field holds A
            // and B, B remains. Vaccines and key change in one call, so neither overwrites the
            // other.
            change({ vaccines: { codes: chosen.vaccines, own }, visit: visitKey(chosen) });
          }}
          vaccines={fields.vaccines}
          onVaccines={(vaccines) => change({ vaccines })}
          reactions={fields.reactions}
          onReactions={(reactions) => change({ reactions })}
        />
      )}
      {(withTemperature || parts.includes('symptoms') || medicines) && (
        <FieldGroup>
          {withTemperature && (
            <HealthTemperature
              value={fields.temperature}
              onChange={(temperature) => change({ temperature })}
              youngInfant={isYoung(baby)}
            />
          )}
          {mode === 'symptoms' && medicines}
          {parts.includes('symptoms') && (
            <HealthPicker
              title={t('health.symptomsTitle')}
              texts="health.symptomItems"
              codes={mode === 'medicine' ? [] : SYMPTOMS}
              value={fields.symptoms}
              onChange={(symptoms) => change({ symptoms })}
              addLabel={t('health.addSymptom')}
              addPlaceholder={t('health.addSymptomPlaceholder')}
            />
          )}
          {mode === 'symptoms' && (
            <AppText variant="caption" muted>
              {t('health.symptomsNote')}
            </AppText>
          )}
          {mode !== 'symptoms' && medicines}
          {isWarnedFor(baby) && <HealthWarning>{t('health.youngAntipyretic')}</HealthWarning>}
        </FieldGroup>
      )}
      {attempted && missing && (
        <AppText variant="caption" color={colors.danger} style={styles.missing}>
          {t(missing)}
        </AppText>
      )}
      {!appointment && (
        <FieldGroup>
          <EntryTimeField
            label={t(mode === 'vaccine' ? 'common.date' : 'common.time')}
            baby={baby}
            value={time}
            onChange={setTime}
            error={error}
          />
        </FieldGroup>
      )}
      {parts.includes('nextVisit') && (
        <HealthNextVisit
          value={fields.nextVisit}
          onChange={(nextVisit) => change({ nextVisit })}
          appointment={appointment}
          fromMessage={!entry}
        />
      )}
      <NoteAndPhotos editor={editor} />
      {/* Above their switches: those may be all that is in sight. */}
      {others.filter(isWarnedFor).map(({ id, name }) => (
        <FieldGroup key={id}>
          <HealthWarning>{`${name} · ${t('health.youngAntipyretic')}`}</HealthWarning>
        </FieldGroup>
      ))}
    </SheetScreen>
  );
}

const styles = StyleSheet.create({
  missing: { textAlign: 'center' },
});
