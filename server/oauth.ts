import OAuth2Server from '@node-oauth/oauth2-server';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import type { BackEnd } from './BackEnd.ts';
import { PASSWORD, PEOPLE } from './seed/people.ts';
import { messagePage, signInPage } from './signInPage.ts';
import { SignIns } from './SignIns.ts';
import { fold, languageOf } from './Texts.ts';

type Fields = Record<string, string | undefined>;

const UNKNOWN_APP = {
  nl: 'Deze aanmelding komt niet van een app die we kennen. Ga terug naar Visitra en probeer opnieuw.',
  fr: "Cette connexion ne vient pas d'une application connue. Retournez dans Visitra et réessayez.",
  en: "This sign-in doesn't come from an app that we know. Go back to Visitra and try again.",
};

const fieldsOf = (value: unknown) => (value ?? {}) as Fields;

const oauthRequest = ({ headers, method, query, body }: FastifyRequest) =>
  new OAuth2Server.Request({ headers, method, query: fieldsOf(query), body: fieldsOf(body) });

const sendPage = (reply: FastifyReply, status: number, html: string) =>
  reply
    .status(status)
    .header('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'; frame-ancestors 'none'")
    .type('text/html; charset=utf-8')
    .send(html);

function personFor({ user, name, password }: Fields) {
  return user
    ? PEOPLE.find(person => person.user === user)
    : PEOPLE.find(person => fold(person.name) === fold(name ?? '') && password === PASSWORD);
}

/** Returns false when the library refused the request: the response then contains its refusal. */
async function succeeds(work: Promise<unknown>): Promise<boolean> {
  try {
    await work;
    return true;
  } catch (error) {
    if (error instanceof OAuth2Server.OAuthError) {
      return false;
    }
    throw error;
  }
}

/** Sign-in by code and PKCE, refresh and revocation. */
export function addOAuth(app: FastifyInstance, backEnd: BackEnd) {
  /** Returns the redirect to the app, with a code or an error. An unknown app gets no `location`. */
  const authorize = async (signIns: SignIns, request: FastifyRequest, user: string) => {
    const response = new OAuth2Server.Response();
    const isGranted = await succeeds(
      signIns.oauth(request.host).authorize(oauthRequest(request), response, {
        authenticateHandler: { handle: () => ({ user }) },
      }),
    );
    return { isGranted, location: response.get('location') as string | undefined };
  };

  const redirectToApp = (request: FastifyRequest, reply: FastifyReply, location: string | undefined) =>
    location
      ? reply.redirect(location)
      : sendPage(reply, 400, messagePage(languageOf(request.headers['accept-language']), UNKNOWN_APP));

  app.addContentTypeParser('text/plain', { parseAs: 'string' }, async (_: FastifyRequest, body: string) => body);
  // Answers 200 instead of redirecting, because a browser hides the address of a redirect from the app.
  app.post('/oauth/authorize/eid/token', async (request, reply) => {
    const address = `${request.protocol}://${request.host}/oauth/authorize`;
    const ticket = backEnd.eidSignIns.accept(String(request.body), `${address}/eid/token`);
    return reply.header('Location', `${address}?eid=${ticket}`).send({});
  });

  app.get('/oauth/authorize', async (request, reply) => {
    const cardHolder = backEnd.eidSignIns.redeem(fieldsOf(request.query).eid);
    if (cardHolder) {
      const { location } = await authorize(backEnd.signIns, request, cardHolder);
      return redirectToApp(request, reply, location);
    }
    // Checks the request against a throwaway `SignIns`: nobody has signed in yet.
    const { isGranted, location } = await authorize(new SignIns(), request, 'nobody');
    return isGranted
      ? sendPage(reply, 200, signInPage(backEnd.store, languageOf(request.headers['accept-language'])))
      : redirectToApp(request, reply, location);
  });

  app.post('/oauth/authorize', async (request, reply) => {
    const fields = fieldsOf(request.body);
    const person = personFor(fields);
    if (!person) {
      const language = languageOf(request.headers['accept-language']);
      return sendPage(reply, 403, signInPage(backEnd.store, language, fields.name ?? ''));
    }
    const { location } = await authorize(backEnd.signIns, request, person.user);
    return redirectToApp(request, reply, location);
  });

  app.post('/oauth/token', async (request, reply) => {
    const response = new OAuth2Server.Response();
    await succeeds(backEnd.signIns.oauth(request.host).token(oauthRequest(request), response));
    return reply
      .status(response.status ?? 500)
      .headers(response.headers ?? {})
      .send(response.body);
  });

  app.post('/oauth/revoke', async (request, reply) => {
    backEnd.signIns.end(fieldsOf(request.body).token ?? '');
    return reply.send({});
  });
}
