import { expect, it, vi } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { Config } from '#/core/config/Config';
import { ENVIRONMENTS } from '#/core/config/environments';
import { setEnvironment } from '#/core/config/configSlice';
import { findTenantInfo } from '#/core/tenant/tenantInfoAsyncThunks';
import { loadBanners } from './bannerAsyncThunks';
import { selectBanners } from './bannerSelectors';
import { disableBanner } from './bannerSlice';

const { server, phone } = setupPhone({ isLocked: true });

const banner = (id: string, fields: object = {}) => ({ id, type: 'INFO', message: { nl: 'x', fr: 'x' }, ...fields });

async function load(banners?: unknown) {
  if (banners) {
    await server.control('PUT', 'banners', banners);
  }
  await phone.dispatch(loadBanners());
  return selectBanners(phone.state).map(({ id }) => id);
}

it('shows the banners meant for this version, whatever else the file holds', async () => {
  vi.spyOn(Config, 'APP_VERSION', 'get').mockReturnValue('2.15.2');
  const shown = ['2.15.2', '2.15.*', '2.1*', '*', '*.2'];
  const hidden = ['2.15.1', '1.*', '*.15', '2.15', '2x15*', '(*'];
  const faulty = [null, 'text', { id: 'no-type' }, banner('no-french', { message: { nl: 'x' } }), banner('', {})];
  expect(
    await load([
      ...faulty,
      ...[...hidden, ...shown].map(version => banner(version, { version: ['1.0', version] })),
      banner('every', { version: [] }),
      banner('disabled', { disabled: true }),
      banner('text for a list', { version: '2.15.2' }),
    ]),
  ).toEqual([...shown, 'every']);
});

it('shows only the banners for her tenant once that is known', async () => {
  const banners = [banner('ours', { tenants: ['Thuisverpleging Wilgenhof'] }), banner('theirs', { tenants: ['West'] })];
  expect(await load(banners)).toEqual(['ours', 'theirs']);
  await phone.dispatch(findTenantInfo());
  expect(await load()).toEqual(['ours']);
});

it('keeps a closed banner hidden until the server has left it out once', async () => {
  await load([banner('a'), banner('b')]);
  phone.dispatch(disableBanner('a'));
  expect(await load()).toEqual(['b']);
  expect(await load([banner('b')])).toEqual(['b']);
  expect(await load([banner('a'), banner('b')])).toEqual(['a', 'b']);
});

it.each([401, 500])('keeps the banners and the sign-in after an answer %s', async status => {
  await load([banner('a')]);
  await server.disturb({ path: '/banner.json', status });
  expect(await load()).toEqual(['a']);
  expect(phone.state.banner.loading).toBe(false);
  expect(phone.state.auth.loginData).toBeDefined();
});

it('loads the banners of the chosen environment', async () => {
  const other = ENVIRONMENTS.find(({ type }) => type === EnvironmentType.QA)!;
  vi.spyOn(Config, 'ENVIRONMENT', 'get').mockReturnValue(other.type);
  other.bannerUrl = `${server.url}/elsewhere`;
  phone.dispatch(setEnvironment(other.type));
  await phone.dispatch(loadBanners());
  expect(await server.readRequests()).toContainEqual(expect.objectContaining({ path: '/elsewhere/banner.json' }));
});
