import type { Handler } from './sign-in.ts';

/** As `check_request` has it on the hosted service, which Lite can't ask. */
const LONGEST_REQUEST = 10_000_000;

/** One address for all services, open to the app in a browser. */
export function gateway(lite: Handler, signIn: Handler): Handler {
  async function route(request: Request): Promise<Response> {
    const { pathname } = new URL(request.url);
    // Lite's own answer to a browser's preflight allows no `authorization`.
    if (request.method === 'OPTIONS') return new Response(null, { status: 204 });
    if (pathname.startsWith('/auth/')) return signIn(request);
    if (pathname.startsWith('/rest/') && Number(request.headers.get('content-length')) > LONGEST_REQUEST)
      return Response.json({ code: 'PT413', message: 'too much in one request' }, { status: 413 });
    const response = await lite(request);
    const signing = request.method === 'POST' && pathname.startsWith('/storage/v1/object/sign/');
    return signing && response.ok ? asHostedSigning(response) : response;
  }

  return async (request) => {
    const answer = await route(request);
    const response = new Response(answer.body, answer);
    const allow = (what: string, value: string) => response.headers.set(`access-control-${what}`, value);
    allow('allow-origin', '*');
    allow('allow-methods', 'GET, HEAD, POST, PUT, PATCH, DELETE');
    allow('allow-headers', request.headers.get('access-control-request-headers') ?? '*');
    allow('expose-headers', '*');
    allow('max-age', '3600');
    return response;
  };
}

/** The client expects another name for the link, and puts the service's path before it itself. */
async function asHostedSigning(response: Response): Promise<Response> {
  const { signedUrl } = await response.json();
  return Response.json({ signedURL: signedUrl?.replace('/storage/v1', '') });
}
