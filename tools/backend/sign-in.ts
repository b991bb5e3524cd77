import { decodeJwt } from 'jose';
import { randomUUID } from 'node:crypto';
import type { Sql } from 'postgres';

export type Handler = (request: Request) => Promise<Response>;

const APP_LINK = `${process.env.EXPO_PUBLIC_SCHEME || 'zozuzivez'}://`;

/** The app in a browser of this machine, or on a phone. */
function isApp(url: string): boolean {
  return url.startsWith(APP_LINK) || /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\//.test(url);
}

/** What a client sends ahead, so that only it can turn the code that comes back into a session. */
interface Challenge {
  code_challenge: string;
  code_challenge_method: string;
}

/** Lite's sign-in service, with what the hosted one does differently. */
export function signInService(lite: Handler, sql: Sql): Handler {
  /** By address: who asked for a new password last, and where their app is. */
  const resets = new Map<string, Challenge & { app: string }>();

  async function returnWithCode(to: string, userId: string, challenge: Challenge, method: string) {
    const code = randomUUID();
    await sql`insert into auth.flow_state ${sql({
      id: randomUUID(),
      user_id: userId,
      auth_code: code,
      code_challenge: challenge.code_challenge,
      code_challenge_method: challenge.code_challenge_method.toLowerCase(),
      authentication_method: method,
      provider_type: method,
    })}`;
    const location = `${to}${to.includes('?') ? '&' : '?'}code=${code}`;
    return new Response(null, { status: 303, headers: { location } });
  }

  /** Lite knows a mailed code only under its older name. */
  async function verifyCode(request: Request) {
    const sent = await request.json();
    const body = JSON.stringify({ ...sent, type: sent.type === 'email' ? 'magiclink' : sent.type });
    return lite(new Request(request.url, { method: 'POST', headers: request.headers, body }));
  }

  async function askForReset(request: Request) {
    const sent = await request.clone().json();
    const origin = `${request.headers.get('origin')}/`;
    const response = await lite(request);
    if (response.ok)
      resets.set(sent.email.toLowerCase(), { ...sent, app: isApp(origin) ? origin : APP_LINK });
    return response;
  }

  /** Lite would hand the session to whoever opens a link. */
  async function openLink(request: Request) {
    const target = (await lite(request)).headers.get('location') ?? '';
    const answer = new URLSearchParams(target.split('#')[1]);
    const token = answer.get('access_token');
    if (!token) return page('This link has expired, or was used before.', 403);
    if (answer.get('type') !== 'recovery') return page('Your address is confirmed. Go back to the app.');
    const { sub, email } = decodeJwt<{ sub: string; email: string }>(token);
    const reset = resets.get(email);
    if (!reset) return page('Ask the app for a new link.', 403);
    return returnWithCode(`${reset.app}reset-password`, sub, reset, 'recovery');
  }

  /** Stands in for Google: asks for an address, and believes it. */
  async function chooseAccount(request: Request) {
    const query = new URL(request.url).searchParams;
    const to = query.get('redirect_to') ?? '';
    if (!isApp(to)) return page('The app asked for a way back that leads elsewhere.', 400);
    if (request.method === 'GET') return page(ACCOUNT_FORM);
    const form = new URLSearchParams(await request.text());
    const challenge = {
      code_challenge: query.get('code_challenge') ?? '',
      code_challenge_method: query.get('code_challenge_method') ?? 's256',
    };
    const userId = await googleUser(form.get('email')?.toLowerCase() ?? '', form.get('name'));
    return returnWithCode(to, userId, challenge, 'google');
  }

  async function googleUser(email: string, name: string | null): Promise<string> {
    const [known] = await sql`select id from auth.users where email = ${email}`;
    if (known) return known.id;
    const id = randomUUID();
    await sql`insert into auth.users (id, email, email_confirmed_at, raw_user_meta_data)
              values (${id}, ${email}, now(), ${sql.json(name ? { full_name: name } : {})})`;
    return id;
  }

  const bridges: Record<string, Handler> = {
    'POST /auth/v1/verify': verifyCode,
    'POST /auth/v1/recover': askForReset,
    'GET /auth/v1/verify': openLink,
    'GET /auth/v1/authorize': chooseAccount,
    'POST /auth/v1/authorize': chooseAccount,
  };
  return (request) => (bridges[`${request.method} ${new URL(request.url).pathname}`] ?? lite)(request);
}

const ACCOUNT_FORM = `<form method="post">
  <p>The local server stands in for Google.</p>
  <p><label>E-mail <input name="email" type="email" required autofocus></label></p>
  <p><label>Name <input name="name"></label></p>
  <button>Continue</button>
</form>`;

function page(body: string, status = 200): Response {
  const head = '<meta name="viewport" content="width=device-width"><link rel="icon" href="data:,">';
  return new Response(`<!doctype html>${head}<title>Local server</title><body>${body}`, {
    status,
    headers: { 'content-type': 'text/html; charset=utf-8' },
  });
}
