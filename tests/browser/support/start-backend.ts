import { EventEmitter, once } from 'node:events';

import { type LocalServer, type Mail, startLocalServer } from '../../../tools/backend/local-server.ts';
import { PATIENCE } from './until.ts';

export interface Backend extends LocalServer {
  /** The oldest unread mail to this address; waits for one. */
  nextMail(address: string): Promise<Mail>;
  /**
   * Opens a mail's link, which works once. Gives the route of the app that it leads to, with its parameters, for
   * whichever phone is to open it; none for a link that only confirms an address.
   */
  follow(link: string): Promise<string | null>;
}

/** An empty local server with a mailbox. `openPhone({ backend })` opens the app against it. */
export async function startBackend(start = startLocalServer): Promise<Backend> {
  const unread: Mail[] = [];
  const mailbox = new EventEmitter();
  const server = await start({
    onMail(mail) {
      unread.push(mail);
      mailbox.emit('mail');
    },
  });
  return {
    ...server,
    async nextMail(address) {
      const signal = AbortSignal.timeout(PATIENCE);
      for (;;) {
        const mail = unread.find(({ to }) => to === address);
        if (mail) return unread.splice(unread.indexOf(mail), 1)[0] ?? mail;
        await once(mailbox, 'mail', { signal });
      }
    },
    async follow(link) {
      const response = await fetch(link, { redirect: 'manual' });
      if (response.status >= 400) throw new Error(`The link was refused: ${await response.text()}`);
      return response.headers.get('location')?.replace(/^(http:\/\/[^/]+|\w+:\/)/, '') ?? null;
    },
  };
}
