import { PRACTITIONER_ROLES } from './kinds.ts';
import { mayUseApp, PEOPLE } from './seed/people.ts';
import type { Store } from './Store.ts';
import type { Language, Texts } from './Texts.ts';

const TEXTS = {
  nl: {
    choose: 'Wie ben je?',
    byPassword: 'Of meld je aan met je naam',
    name: 'Naam',
    password: 'Wachtwoord',
    signIn: 'Aanmelden',
    wrong: 'Die naam en dat wachtwoord horen niet bij elkaar. Kijk ze na en probeer opnieuw.',
    persnurse: 'verpleegkundige',
    perspracticalnurse: 'zorgkundige',
    persadministrative: 'administratie',
    noAccess: 'geen toegang',
  },
  fr: {
    choose: 'Qui êtes-vous ?',
    byPassword: 'Ou connectez-vous avec votre nom',
    name: 'Nom',
    password: 'Mot de passe',
    signIn: 'Se connecter',
    wrong: 'Ce nom et ce mot de passe ne vont pas ensemble. Vérifiez-les et réessayez.',
    persnurse: 'infirmier·ère',
    perspracticalnurse: 'aide-soignant·e',
    persadministrative: 'administration',
    noAccess: "pas d'accès",
  },
  en: {
    choose: 'Who are you?',
    byPassword: 'Or sign in with your name',
    name: 'Name',
    password: 'Password',
    signIn: 'Sign in',
    wrong: "That name and password don't belong together. Check them and try again.",
    persnurse: 'nurse',
    perspracticalnurse: 'care assistant',
    persadministrative: 'administration',
    noAccess: 'no access',
  },
};

const STYLE = `
  * { box-sizing: border-box }
  body { margin: 0; background: #f3f6f6; color: #1d2b2a; font: 17px/1.4 system-ui, sans-serif }
  main { max-width: 26rem; margin: 0 auto; padding: 1.5rem 1rem 3rem }
  h1 { margin: 0 0 1.5rem; color: #10766e; font-size: 1.75rem }
  h2 { margin: 0 0 .75rem; font-size: 1.05rem }
  form { margin: 0 0 2rem }
  button, input { width: 100%; min-height: 3.25rem; padding: .5rem 1rem; border-radius: .6rem; font: inherit }
  input { margin: .25rem 0 .9rem; border: 1px solid #7d9290; background: #fff }
  button { border: 0; background: #10766e; color: #fff; font-weight: 600; cursor: pointer }
  .people button { margin-bottom: .5rem; border: 1px solid #c5d2d1; background: #fff; color: inherit; text-align: left }
  .people small { float: right; color: #526664; font-size: .85rem; font-weight: 400; line-height: 1.7 }
  :focus-visible { outline: 3px solid #2bb9ad; outline-offset: 1px }
  [role=alert] { margin: 0 0 1rem; padding: .75rem 1rem; border-radius: .6rem; background: #fde8e4; color: #8c1f0d }`;

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, character => `&#${character.charCodeAt(0)};`);

const page = (language: Language, content: string) => `<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Visitra</title>
<style>${STYLE}</style>
<main>
<h1>Visitra</h1>
${content}
</main>
</html>`;

/** `name` is what was typed, after a failed attempt. */
export function signInPage(store: Store, language: Language, name?: string): string {
  const texts = TEXTS[language];
  const people = PEOPLE.map(person => {
    const code = store.find(PRACTITIONER_ROLES, person.roleId)?.code;
    const role = code && Object.hasOwn(texts, code) ? texts[code as keyof typeof texts] : '';
    const note = mayUseApp(person) ? role : texts.noAccess;
    return `<button name="user" value="${person.user}">${escapeHtml(person.name)} <small>${note}</small></button>`;
  });
  return page(
    language,
    `${name === undefined ? '' : `<p role="alert">${texts.wrong}</p>`}
<form method="post" class="people">
<h2>${texts.choose}</h2>
${people.join('\n')}
</form>
<form method="post">
<h2>${texts.byPassword}</h2>
<label>${texts.name}<input name="name" autocomplete="username" required value="${escapeHtml(name ?? '')}"></label>
<label>${texts.password}<input name="password" type="password" autocomplete="current-password" required></label>
<button>${texts.signIn}</button>
</form>`,
  );
}

export const messagePage = (language: Language, message: Texts) =>
  page(language, `<p>${escapeHtml(message[language])}</p>`);
