/**
 * Times the reading of large exports, from the bytes to the result, beside the least that any reader must do. The
 * phone's engine has no compiler, so this runs in a Node without its own.
 */
import { execFileSync } from 'node:child_process';

import { uuidFromKey } from '@/data/records/uuid-from-key';
import { parseImportFile } from '@/import/parse-import-file';
import { inSlices } from '@/platform/runtime/in-slices';
import { daybookOf, zipOf } from '@tests/export-files';

import { compare, printHeads, printLimit } from './support/measure';

/**
 * These switch off V8's optimizing compilers and its baseline one, which leaves the bytecode
 * interpreter.
 */
const WITHOUT_COMPILERS = ['--no-opt', '--no-maglev', '--no-sparkplug'];
const ROWS = 40_000;
const ROUNDS = 3;
const GOAL = 3;
const LONGEST_HOLD = 200;

/**
 * One event every 39 minutes: 40,000 of them cover 1,560,000 minutes, about 1,083 days.
 */
const times = Array.from({ length: ROWS }, (_, row) => new Date(Date.UTC(2023, 0, 15) + row * 39 * 60_000));

function exportText(): string {
  // Each holds the six columns from Event to Diaper, empty ones included, so that a row comes to
  // the header's ten.
  const events = [
    'Breastfeeding;0:14:20;;Left;;',
    'Diaper change;;;;;Wet',
    'Sleeping;1:25:00;;;;',
    'Bottle / Drink;;;;120;',
  ];
  const rows = times.map((time, row) => {
    // "2023-01-15T00:39:00.000Z" splits into the day, "00:39:00" and "000Z", and the last part is
    // dropped.
    const [day, clock] = time.toISOString().split(/T|\./);
    return `${day};${clock};Vera;${events[row % events.length]};${row % 9 === 0 ? 'Se durmió enseguida' : ''}`;
  });
  return ['Date;Time;Name;Event;Duration;pause;Breast;Volume (ml);Diaper;Note', ...rows].join('\n');
}

const actions = times.map((time, row) => ({
  uid: uuidFromKey(`${row}`),
  baby_uid: 'vera',
  type: ['breastfeeding', 'diaper_change', 'sleeping', 'bottle'][row % 4]!,
  start_millis: time.getTime(),
  end_millis: time.getTime() + 600_000,
  left_duration: 600_000,
  volume: 120,
  pee: 1,
  notes: '',
}));

/**
 * The least work for a file of this size: cut it into fields and derive one id per line.
 */
function bare(text: string) {
  return text.split('\n').map((line) => [line.split(';'), uuidFromKey(line)]);
}

async function measure(name: string, file: Uint8Array, text: string) {
  let longest = 0;
  async function read() {
    let last = performance.now();
    // The timer can fire only while the thread is free, so the time between two notes shows how
    // long the reading held it.
    const note = () => {
      longest = Math.max(longest, performance.now() - last);
      last = performance.now();
    };
    const watch = setInterval(note);
    const { data } = await inSlices(
      parseImportFile(file, { milestoneTitle: String, life: { from: new Date(0), to: new Date() } }),
    );
    // Catches the last stretch, which may end before the timer fires again.
    note();
    clearInterval(watch);
    // A reader that skipped rows would look fast, so a wrong count ends the run.
    if (data.entries.length !== ROWS) throw new Error(`${name}: ${data.entries.length} entries`);
  }
  await compare(name, ROUNDS, read, () => bare(text), GOAL);
  printLimit(`${name}, longest hold of the thread`, longest, LONGEST_HOLD);
}

// Started normally, the script runs itself again with the compilers off. The flag in execArgv
// tells the child to measure and keeps it from starting another. The parent's own Node flags are
// passed on as well.
if (process.execArgv.includes('--no-opt')) {
  printHeads('bare split');
  await measure(`a zipped export of ${ROWS} rows`, zipOf({ 'export.csv': exportText() }), exportText());
  // The backup has no lines of its own, so the bare side gets its values as one line per action.
  const asText = actions.map((action) => Object.values(action).join(';')).join('\n');
  await measure(`a backup of ${ROWS} actions`, daybookOf({ daily_actions: actions }), asText);
} else {
  execFileSync(process.execPath, [...WITHOUT_COMPILERS, ...process.execArgv, import.meta.filename], {
    stdio: 'inherit',
  });
}
