import type { IncomingHttpHeaders } from 'node:http';

const LOOPBACK = ['localhost', '127.0.0.1', '[::1]'];
/** A website can have names of its own lead to this machine, but neither an IP address nor "localhost". */
const OWN_HOST = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/;

/** Whether an address is that of the web app, which in development may run on another port of this machine. */
export function isOwnPage(address: string, ownHost: string): boolean {
  if (!URL.canParse(address)) {
    return false;
  }
  const { protocol, host, hostname } = new URL(address);
  return protocol === 'http:' && (host === ownHost || LOOPBACK.includes(hostname));
}

/** Whether a request comes from another website that is open in the same browser. */
export const isForeign = ({ host = '', origin }: IncomingHttpHeaders): boolean =>
  !OWN_HOST.test(host) || (origin !== undefined && !isOwnPage(origin, host));
