/** "pm", "p.m.", and "p. m." as Spanish writes it. */
const MARKER = String.raw`[ap](?=(?:\.\s?)?m\b)`;

/** The surest first: "10:30" and "2:15p", "5 pm", "a las 5" and "a la 1 de la tarde", "17 h". */
const TIMES = [
  String.raw`\b(?<hour>\d\d?)[:.h](?<minute>\d\d)\s*(?:horas?|hrs?|h)?\s*(?<marker>${MARKER}|(?<=\d)[ap]\b)?`,
  String.raw`\b(?<hour>\d\d?)\s*(?<marker>${MARKER})`,
  String.raw`\ba l(?:[ae]s |a (?=1 (?:[yim]\w* \w+ )?(?:de la|del m)))(?<hour>\d\d?)\b(?!\s*/)(?!\s+de\s+(?!\s|la\b))`,
  String.raw`\b(?<hour>\d\d?)\s*(?:h|hrs|horas)\b`,
].map((pattern) => new RegExp(pattern));

/** What may follow the hour, in minutes: "las 6 y media", "las 6 menos cuarto". */
const SPOKEN_MINUTES: readonly (readonly [RegExp, minutes: number])[] = [
  [/^\s+(?:y media|i mitja)\b/, 30],
  [/^\s+(?:y cuarto|i quart)\b/, 15],
  [/^\s+(?:menos cuarto|menys quart)\b/, -15],
];

/**
 * "De la tarde", "del vespre", "in the evening": said of this hour, so that it holds for a late one too. After a full stop
 * only "h. de la tarde" is: "Por la tarde, cerrado" tells of the clinic.
 */
const PART_OF_DAY =
  /^\s*(?:h\b|hrs?\b|horas?\b)?(?:\.(?=\s*(?:de la|del)\b))?\s*(?:del?|por|per|in)\s+(?:(?:la|the)\s+)?(?:(?<early>manana|mati|morning)|mediodia|migdia|tarde|tarda|vespre|noche|nit|afternoon|evening)\b/;

const AFTERNOON = /tarde|tarda|afternoon|evening/;
/** Later hours are the morning's, whatever else the message says. */
const LAST_AFTERNOON_HOUR = 7;

/** The time of day in a folded text. */
export function findTime(text: string): { hour: number; minute: number } | null {
  for (const pattern of TIMES) {
    const match = pattern.exec(text);
    if (!match?.groups) continue;
    const { hour, minute, marker } = match.groups;
    if (Number(hour) > 23 || Number(minute ?? 0) > 59) continue;

    const after = text.slice(match.index + match[0].length);
    const [words, spoken] = SPOKEN_MINUTES.find(([said]) => !minute && said.test(after)) ?? [/^/, 0];
    const part = PART_OF_DAY.exec(after.replace(words, ''));
    const said = marker ?? (part && (part.groups?.early ? 'early' : 'p'));
    const minutes = 60 * hourOfDay(Number(hour), said, text) + Number(minute ?? 0) + spoken;
    return { hour: Math.floor(minutes / 60), minute: minutes % 60 };
  }
  return null;
}

function hourOfDay(hour: number, said: string | null | undefined, text: string): number {
  if (said === 'p') return hour < 12 ? hour + 12 : hour;
  if (said === 'a') return hour === 12 ? 0 : hour;
  // "Las 12 de la mañana" is noon.
  if (said === 'early') return hour;
  return hour >= 1 && hour <= LAST_AFTERNOON_HOUR && AFTERNOON.test(text) ? hour + 12 : hour;
}
