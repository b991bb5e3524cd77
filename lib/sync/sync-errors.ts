import { isRecord } from '@/data/records/stored-values';
import { storageFault } from '@/platform/database/storage-fault';

/** What the client's errors may tell. `statusCode` is the photo storage's way to say `status`. */
interface Failure {
  text: string;
  code?: unknown;
  status?: unknown;
  statusCode?: unknown;
}

function failureOf(error: unknown): Failure {
  const { message, code, status, statusCode } = isRecord(error) ? error : ({} as Record<string, unknown>);
  return { text: String(message ?? error).toLowerCase(), code, status, statusCode };
}

const says = (text: string, ...fragments: string[]) => fragments.some((part) => text.includes(part));

/** The first that holds. The Spanish is what the server's own procedures answer. */
const KEYS = [
  ['invalidCredentials', ({ text }) => says(text, 'invalid login credentials')],
  [
    'emailNotConfirmed',
    ({ text, code }) => code === 'email_not_confirmed' || says(text, 'email not confirmed'),
  ],
  [
    'tooManyEmails',
    ({ text, code, status }) =>
      code === 'over_email_send_rate_limit' || says(text, 'rate limit') || status === 429,
  ],
  ['alreadyRegistered', ({ text }) => says(text, 'already registered', 'already been registered')],
  ['weakPassword', ({ text }) => says(text, 'password') && says(text, 'at least', 'weak')],
  ['invalidEmail', ({ text }) => says(text, 'email') && says(text, 'invalid')],
  ['invalidEmail', ({ text }) => says(text, 'correo no válido')],
  ['alreadyMember', ({ text }) => says(text, 'ya es de la familia')],
  ['familyFull', ({ text }) => says(text, 'too many family_members')],
  ['inviteInvalid', ({ text, code }) => says(text, 'invitación') || code === '22023'],
  ['storageFull', ({ text }) => storageFault(text) === 'full'],
  ['network', ({ text }) => says(text, 'network', 'fetch', 'timeout')],
  ['notConfigured', ({ text }) => text === 'sync.notconfigured'],
  ['nameRequired', ({ text }) => text === 'sync.errors.namerequired'],
  ['unsent', ({ text }) => text === 'sync.errors.unsent'],
] as const satisfies readonly (readonly [string, (failure: Failure) => boolean])[];

export type SyncErrorKey = `sync.errors.${(typeof KEYS)[number][0] | 'unknown'}`;

/** The text for whatever went wrong with the server or the account. */
export function syncErrorKey(error: unknown): SyncErrorKey {
  const failure = failureOf(error);
  return `sync.errors.${KEYS.find(([, holds]) => holds(failure))?.[0] ?? 'unknown'}`;
}

/**
 * Whether the server knew who asked, and said no. Two others come with the same code: who has no session, with status
 * 401, and whoever asks for what the server's own migrations forgot to grant.
 */
export function isPermissionDenied(error: unknown): boolean {
  const { text, code, status, statusCode } = failureOf(error);
  if (status === 401 || says(text, 'permission denied for')) return false;
  return code === '42501' || status === 403 || statusCode === '403' || says(text, 'row-level security');
}

/** Whether it is the content that the server can't take: sending the same again won't help. */
export function isBadContent(error: unknown): boolean {
  const { code, status, statusCode } = failureOf(error);
  const tooLargeOrWrongType = [status, statusCode].some((value) => ['413', '415'].includes(String(value)));
  // Postgres's classes of data errors and broken constraints, and a body that didn't get as far as Postgres.
  return tooLargeOrWrongType || /^(2[23]\w{3}|PGRST102)$/.test(String(code));
}

/** Whether it got lost on the way. The server may have done what was asked all the same. */
export function isLost(error: unknown): boolean {
  return syncErrorKey(error) === 'sync.errors.network';
}

export function isTimeout(error: unknown): boolean {
  return says(failureOf(error).text, 'timeout');
}

/** Whether the server, being older than the app, lacks the table or the procedure. */
export function isMissing(error: unknown): boolean {
  const { code } = failureOf(error);
  return code === 'PGRST202' || code === 'PGRST205' || code === '42P01';
}

type Answer<Data> = ({ data: Data; error: null } | { data: unknown; error: { message: string } }) & {
  status?: number;
};

/** The data of one of the client's answers; throws its error, as an `Error` with the answer's `status`. */
export function dataOf<Given extends Answer<unknown>>(
  answer: Given,
): Extract<Given, { error: null }>['data'] {
  const { data, error, status } = answer;
  if (!error) return data;
  throw error instanceof Error ? error : Object.assign(new Error(error.message), error, { status });
}
