import { afterEach, expect, it } from 'vitest';
import { BannerType } from '#/core/banner/Banner';
import { setAppLanguage } from '#/localisation/i18n';
import { BannerFormatter } from './BannerFormatter';

const format = (nl: string) =>
  BannerFormatter.formatBannerText({ id: 'a', type: BannerType.INFO, message: { nl, fr: 'Panne' } }).map(
    ({ text, isLink }) => (isLink ? `<${text}>` : text),
  );

afterEach(() => setAppLanguage('nl'));

it.each([
  ['Vannacht onderhoud', ['Vannacht onderhoud']],
  ['visitra.be/nieuws is er', ['<visitra.be/nieuws>', ' is er']],
  ['Zie https://mireval.be?x=1 en meer', ['Zie ', '<https://mireval.be?x=1>', ' en meer']],
  ['Lees www.mireval.be', ['Lees ', '<www.mireval.be>']],
])('finds the links in "%s"', (text, parts) => {
  expect(format(text)).toEqual(parts);
});

it('shows the French text in French, and the Dutch one in every other language', () => {
  setAppLanguage('en');
  expect(format('Storing')).toEqual(['Storing']);
  setAppLanguage('fr');
  expect(format('Storing')).toEqual(['Panne']);
});
