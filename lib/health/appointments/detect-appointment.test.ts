/*
 * Runs the appointment detector on whole messages, with the clock held at a Wednesday afternoon so
 * that words like "mañana" and "el viernes" have one right answer. The first tables turn the
 * result into a short string and compare day and time, first with default options, then with the
 * month first, a later clock and strict rules. The last two tables call the detector directly for
 * the other fields, and for children whose names are also months. A message with no clear
 * appointment is expected to give null rather than a guess.
 */
import { detectAppointment, type DetectedAppointment } from './detect-appointment';

/** A Wednesday. */
const now = new Date(2027, 2, 10, 15).getTime();

/** The day, and the time where there was one. */
function when(message: string, options = {}): string | null {
  // The options come after `now`, so a test can bring its own clock. The Swedish locale writes
  // "2027-05-12 10:30:00", so 16 characters reach the minutes and 10 the day. The cut matters:
  // without a time the detector fills in 9:00, and only the shorter string shows that none was
  // found.
  const found = detectAppointment(message, { now, ...options });
  return found && found.at.toLocaleString('sv').slice(0, found.hasTime ? 16 : 10);
}

// Near misses stand side by side, so a change to one pattern shows in its neighbour. "A la 1 menos
// cuarto del mediodía" is 13 × 60 − 15 = 765 minutes, or 12:45, but "a la 1 planta" is no time. A
// bare "miércoles" is a week ahead, as today is one. "Martes 13" is 34 days off, while no Tuesday
// the 12th falls within the 62 days searched. For "pedida el 10 de marzo 10:15, para el 14 de
// abril 9:30" the time is sought only from the second date on, so 10:15 isn't taken.
test.each([
  ['Le recordamos su cita el 12/05/2027 a las 10:30 en el C.S. Delicias', '2027-05-12 10:30'],
  ['Cita pediatría 12.05.2027 a las 10:30', '2027-05-12 10:30'],
  ['Cita 12.05 a las 5 de la tarde', '2027-05-12 17:00'],
  ['Su cita pasa al 14.05.27 (antes 12.05.27), 9h15', '2027-05-14 09:15'],
  ['Vacuna mañana a las 9.10', '2027-03-11 09:10'],
  ['Consulta pasado mañana, 10.12 h', '2027-03-12 10:12'],
  ['Cita el viernes por la mañana, 10.30', '2027-03-12 10:30'],
  ['Revisión el miércoles a las 8 de la tarde', '2027-03-17 20:00'],
  ['Revisión el miércoles a la 1 de la tarde', '2027-03-17 13:00'],
  ['Revisió dimecres a la 1 del migdia', '2027-03-17 13:00'],
  ['Cita mañana a la 1 menos cuarto del mediodía', '2027-03-11 12:45'],
  ['Visita demà a la 1 i mitja de la tarda', '2027-03-11 13:30'],
  ['Cita mañana a la 1 y media', '2027-03-11'],
  ['Cita mañana, acuda a la 1 planta', '2027-03-11'],
  ['Cita mañana, suba a la 1 del edificio B', '2027-03-11'],
  ['Revisión el miércoles a las 8:30 h de la tarde', '2027-03-17 20:30'],
  ['Revisió dimecres a les 8 del vespre', '2027-03-17 20:00'],
  ['Check-up on Wednesday, 8:15 in the evening', '2027-03-17 20:15'],
  ['Cita mañana a las 8. Centro abierto de tarde', '2027-03-11 08:00'],
  ['Cita mañana a las 7 de la mañana. Por la tarde, cerrado', '2027-03-11 07:00'],
  ['Cita mañana a las 9:30. Por la tarde, cerrado', '2027-03-11 09:30'],
  ['Cita mañana a las 10 h. Por la tarde, cerrado', '2027-03-11 10:00'],
  ['Cita mañana a las 8:30 h. de la tarde', '2027-03-11 20:30'],
  ['Cita mañana a las 12 de la mañana', '2027-03-11 12:00'],
  ['Cita mañana a las 6 y media de la tarde', '2027-03-11 18:30'],
  ['Cita mañana por la tarde a las 5 y cuarto', '2027-03-11 17:15'],
  ['Cita mañana a las 10 menos cuarto', '2027-03-11 09:45'],
  ['Visita demà a les 9 i mitja', '2027-03-11 09:30'],
  ['Cita el 1º de abril 10:30', '2027-04-01 10:30'],
  ['Cita el 1.º de abril, 10:30', '2027-04-01 10:30'],
  ['Cita el primero de abril 10:30', null],
  ['Control el 12 de agosto de 2030', '2030-08-12'],
  ['Cita a las 12 de mayo', '2027-05-12'],
  ['Su cita es el 12/05 a las 4:30 p. m.', '2027-05-12 16:30'],
  ['Cita hoy a las 9', '2027-03-10 09:00'],
  ['Cita el 3 de abril, 17 horas', '2027-04-03 17:00'],
  ['Cita pediatría. Fecha: 12/05 Hora: 10:30', '2027-05-12 10:30'],
  ['Cita el lunes 22 Hora: 10:30', '2027-03-22 10:30'],
  ['Cita mañana 10.11 h: 3ª planta', '2027-03-11 10:11'],
  ['Cita el lunes de 10:05-10:20', '2027-03-15 10:05'],
  ['Visita demà a les 12:30 amb la pediatra', '2027-03-11 12:30'],
  ['Teniu hora al CAP Gràcia el 12 d’agost a les 4 de la tarda', '2027-08-12 16:00'],
  ['Revisió dijous 18 de març a les 9.05', '2027-03-18 09:05'],
  ['Metge demà passat', '2027-03-12'],
  ['Your appointment is on March 25th, 2027 at 5:30 pm', '2027-03-25 17:30'],
  ['GP booked for Tue 6th Apr, 11 a.m.', '2027-04-06 11:00'],
  ['Appointment on the 5th of November at 2pm', '2027-11-05 14:00'],
  ['Your appointment: November the 5th, 2027, 2 pm', '2027-11-05 14:00'],
  ['Nurse clinic tomorrow at 9.10', '2027-03-11 09:10'],
  ['Doctor at 10:30 May 5', '2027-05-05 10:30'],
  ['Appointment: 2027-05-12 12 am', '2027-05-12 00:00'],
  ['Check-up 05/13', '2027-05-13'],
  ['Cita solicitada el 10/03 para el 14/04 a las 9:30', '2027-04-14 09:30'],
  ['Cita pedida el 10 de marzo 10:15, para el 14 de abril 9:30', '2027-04-14 09:30'],
  ['Visita demanada el dimecres 10 de març a les 10:15 per al 14 d’abril a les 9:30', '2027-04-14 09:30'],
  ['Appointment booked on 10 March 2027 at 10:15 for 14 April 2027 at 9:30', '2027-04-14 09:30'],
  ['Cita el 12/05 a las 10:30. Para anularla, llame antes del 10/05. Urgencias 24/7', '2027-05-12 10:30'],
  ['Cita el 12 de mayo 10:30', '2027-05-12 10:30'],
  ['Su cita del 12/05 pasa al 14/05', null],
  ['Madrid, 10 de marzo de 2027. Tiene cita el 14 de abril a las 9:30', null],
  ['Cita el martes 13 a las 10', '2027-04-13 10:00'],
  ['Cita el día 13, martes, a las 10', '2027-04-13 10:00'],
  ['Cita el martes 12 a las 10', null],
  ['Nurse on Wednesday the 10th at 5 pm', '2027-03-10 17:00'],
  ['Cita el martes 10 h', '2027-03-16 10:00'],
  ['Cita mar. 13/04/2027 10:30', '2027-04-13 10:30'],
  ['Appointment on March 23 may be moved', '2027-03-23'],
  ['Pediatra, Mar 13/04, 10:30', '2027-04-13 10:30'],
  ['Cita el mar 13 abr 10:30', '2027-04-13 10:30'],
  ['Cita mar. 13 a las 10:30', '2027-04-13 10:30'],
  ['Cita el 20 mar 10:30', '2027-03-20 10:30'],
  ['Cita de Abril 13/05/2027 10:30', '2027-05-13 10:30'],
  ['Appointment: Friday 24-Sep-2027, 10:30', '2027-09-24 10:30'],
  ['Cita el jueves 24/ago./2028 a las 9', '2028-08-24 09:00'],
  ['Cita el 2027/10/05 a las 9:30', '2027-10-05 09:30'],
  ['Cita el 24 sep-10:30', '2027-09-24 10:30'],
  ['Visita dijous 7-octubre-10:30', '2027-10-07 10:30'],
  ['Cita el 24-mar 10:30', '2027-03-24 10:30'],
  ['Nacida el 1990-03-12. Cita el 24/09/2027 a las 10:30', '2027-09-24 10:30'],
  ['Doctor, Mar 23, 2:15p', '2027-03-23 14:15'],
  ['Cita el 12/05 a las 12:30 a la 1a planta', '2027-05-12 12:30'],
  ['Cita el 14/04/2027 a las 10:00 en el Hospital 12 de Octubre', '2027-04-14 10:00'],
  ['Cita en el Hospital Universitario 12 de Octubre el 14 de abril, 9:30', '2027-04-14 09:30'],
  ['Cita mañana a las 10 en el C.S. 12 de Octubre', '2027-03-11 10:00'],
  ['Cita Hospital 14 de abril 9:30', '2027-04-14 09:30'],
  ['Su cita del martes 16 a las 10 pasa al jueves 18 a las 11', null],
  ['Cita el 09/03', null],
  ['Cita el 31/02', null],
  ['Cita el 13/13', null],
  ['Cita por la mañana', null],
  ['No hi ha cap problema, demà a les 5', null],
  ['', null],
])('%s', (message, expected) => {
  // Without options the day comes first in English too. "05/13" still gives 13 May, because a
  // month above 12 makes the two numbers change places.
  expect(when(message)).toBe(expected);
});

// The option alone doesn't swap day and month: the message must also count as English, with at
// least as many known words as in Spanish and in Catalan. The hospital's "La" counts for both of
// those, but the English words outnumber it. "Cita 12/05" has one Spanish word and no English one,
// so it stays in May.
test.each([
  ['Doctor 12/05', '2027-12-05'],
  ['Your baby has an appointment at Hospital La Paz on 12/05 at 10:30', '2027-12-05 10:30'],
  ['Le recordamos su cita el 12/05 a las 10:30', '2027-05-12 10:30'],
  ['Cita 12/05', '2027-05-12'],
  ['Visita amb la pediatra el 12/05', '2027-05-12'],
])('where English puts the month first: %s', (message, expected) => {
  expect(when(message, { monthFirst: true })).toBe(expected);
});

// 12 January 2027 lies 342 days before this clock, over the limit of 120, so the year moves on to
// 2028. A day just past, like 09/03 in the first table, keeps its year and gives null.
test('a day long past is next year’s', () => {
  expect(when('Doctor 12/01', { now: new Date(2027, 11, 20).getTime() })).toBe('2028-01-12');
});

// The limit is 366 days and includes its last day. As February 2028 has 29 days, that is exactly
// 10/03/2028, and the 11th is one too many. "Cita mañana" fails for want of a time, and "Doctor"
// is only a broad sign. "CAP" in capitals is enough without any sure word.
test.each([
  ['Cita 10/03/2028 10:30', true],
  ['Cita 11/03/2028 10:30', false],
  ['Cita mañana', false],
  ['Doctor Who, tomorrow 8 pm', false],
  ['CAP Sants, demà 10:30', true],
])('strictly: %s', (message, found) => {
  expect(when(message, { strict: true }) !== null).toBe(found);
});

// Places end at a comma, a bracket or a spaced dash, and at a colon only once a name stands before
// it: "Centro de salud: Las Flores" stays whole. Leonor must not count as Leo. The decomposed row
// checks that accents are joined before positions are compared, since the place is found in the
// folded text and cut from the written one.
test.each<[string, Partial<DetectedAppointment>]>([
  [
    'Vacunación de INÉS mañana en el Centro de Salud San Juan, consulta 5 (enfermería)',
    { type: 'vaccine', specialty: 'nurse', place: 'Centro de Salud San Juan', babyNames: ['Ines'] },
  ],
  [
    'Revisión del niño sano, C.S. Delicias el martes',
    { type: 'doctor', checkup: true, place: 'C.S. Delicias' },
  ],
  ['Odontopediatría, Leonor, mañana', { specialty: 'dentist', place: undefined, babyNames: [] }],
  [
    'Leo and Ines: eye appointment tomorrow, Hospital Road Surgery.',
    { specialty: 'ophthalmology', place: 'Hospital Road Surgery', babyNames: ['Ines', 'Leo'] },
  ],
  [
    '📅 Revisió demà: pediatría, Clínica Sant Adrià - planta 2'.normalize('NFD'),
    { specialty: 'pediatrician', place: 'Clínica Sant Adrià' },
  ],
  ['Demà al CAP Roger de Flor a les 9', { place: 'CAP Roger de Flor' }],
  ['CENTRO DE SALUD LAS FLORES: Le recordamos su cita mañana', { place: 'CENTRO DE SALUD LAS FLORES' }],
  ['CAP Sant Martí: Us recordem la visita de demà', { place: 'CAP Sant Martí' }],
  ['Clínica “El Pilar”: cita mañana', { place: 'Clínica “El Pilar”' }],
  ['Cita mañana. Centro de salud: Las Flores', { place: 'Centro de salud: Las Flores' }],
  ['Visita demà. CAP : Gràcia', { place: 'CAP : Gràcia' }],
])('%s', (message, expected) => {
  // The last two names are traps: the blank one must be dropped, and "(*" would be an invalid
  // pattern if it weren't escaped. Names come back as given and in the given order, so "Leo and
  // Ines" gives Ines first.
  expect(detectAppointment(message, { now, babyNames: ['Ines', 'Leo', ' ', '(*'] })).toMatchObject(expected);
});

// Dates are blanked before names are sought, so even the capitals of "12 ABRIL" name nobody. What
// remains counts only with a capital, which rules out "you may bring". In "Abril 12/05" the
// numbers alone are the date, and the name is left.
test.each([
  ['Le recordamos su cita el 12 de abril a las 10:30', []],
  ['CITA PEDIATRA 12 ABRIL 10:30', []],
  ['Su cita pasa al 14 de abril', []],
  ['Appointment on May 12th, 2027. You may bring a toy', []],
  ['Cita 12-04-2027, próxima revisión en mayo', []],
  ['Abril tiene cita el 12 de abril', ['Abril']],
  ['Vacuna de Abril 12/05 a las 9', ['Abril']],
  ['May has an appointment on 5 May', ['May']],
  ['Visita de Mar el 20 de març', ['Mar']],
])('a month is no child: %s', (message, named) => {
  // All four are month words too, so each needs its capital in the message.
  const babyNames = ['Abril', 'Mar', 'May', 'Mayo'];
  // A message that is no longer detected gives undefined here, which doesn't equal an empty list,
  // so it can't pass for one without a child.
  expect(detectAppointment(message, { now, babyNames })?.babyNames).toEqual(named);
});
