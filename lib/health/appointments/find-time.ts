/** "pm", "p.m.", and "p. m." as Spanish writes it. */
const MARKER = String.raw`[ap](?=(?:\.\s?)?m\b)`;

/** The surest first: "10:30" and "2:15p", "5 pm", "a las 5", "17 h". */
const TIMES = [
  String.raw`\b(?<hour>\d\d?)[:.h](?<minute>\d\d)\s*(?:horas?|hrs?|h)?\s*(?<marker>${MARKER}|(?<=\d)[ap]\b)?`,
  String.raw`\b(?<hour>\d\d?)\s*(?<marker>${MARKER})`,
  String.raw`\ba l[ae]s (?<hour>\d\d?)\b(?!\s*/)(?!\s+de\s+(?!\s|la\b))`,
  String.raw`\b(?<hour>\d\d?)\s*(?:h|hrs|horas)\b`,
].map((pattern) => new RegExp(pattern));

const AFTERNOON = /tarde|tarda|afternoon|evening/;
/** Later hours are the morning's, whatever else the message says. */
const LAST_AFTERNOON_HOUR = 7;

/** The time of day in a folded text. */
export function findTime(text: string): { hour: number; minute: number } | null {
  for (const pattern of TIMES) {
    const found = pattern.exec(text)?.groups;
    if (!found) continue;
    const hour = Number(found.hour);
    const minute = Number(found.minute ?? 0);
    if (hour <= 23 && minute <= 59) return { hour: hourOfDay(hour, found.marker, text), minute };
  }
  return null;
}

function hourOfDay(hour: number, marker: string | undefined, text: string): number {
  if (marker === 'p') return hour < 12 ? hour + 12 : hour;
  if (marker === 'a') return hour === 12 ? 0 : hour;
  return hour >= 1 && hour <= LAST_AFTERNOON_HOUR && AFTERNOON.test(text) ? hour + 12 : hour;
}
