import { expect, it } from 'vitest';
import { doPagedCall } from './APIService';

/** Pages by their number, and the numbers in the order in which they were asked for. */
function setupList(findPage: (page: number) => { content: string[]; hasMore: boolean }, totalCount = 0) {
  const asked: number[] = [];
  const read = () =>
    doPagedCall(async page => {
      asked.push(page);
      // Later pages answer sooner.
      await new Promise(resolve => setTimeout(resolve, 20 / page));
      return { pageable: { page, size: 2 }, page: { ...findPage(page), totalCount } };
    });
  return { asked, read };
}

it('reads on past an empty page', async () => {
  const { read } = setupList(page => ({ content: page === 2 ? [] : [String(page)], hasMore: page < 4 }));
  expect(await read()).toEqual(['1', '3', '4']);
});

it('reads pages side by side once their number is known, and keeps their order', async () => {
  const { asked, read } = setupList(page => ({ content: [`${page}a`, `${page}b`], hasMore: page < 13 }), 26);
  const items = await read();
  expect(items).toHaveLength(26);
  expect(items).toEqual([...items].sort((a, b) => parseInt(a) - parseInt(b)));
  expect(asked).toHaveLength(13);
});

it.each([0, 1_000_000])('gives up a list that has no end and claims %i items', async totalCount => {
  const { asked, read } = setupList(() => ({ content: [], hasMore: true }), totalCount);
  await expect(read()).rejects.toMatchObject({ isCancelled: false });
  expect(asked.length).toBeLessThan(40);
});
