import { expect, it, vi } from 'vitest';
import { doPagedCall } from './APIService';

it('reads one page after another, on past an empty one', async () => {
  const steps: string[] = [];
  const items = await doPagedCall(async page => {
    steps.push(`ask ${page}`);
    await new Promise(resolve => setTimeout(resolve));
    steps.push(`answer ${page}`);
    return { page: { content: page === 2 ? [] : [page], hasMore: page < 3, totalCount: 2 } };
  });
  expect(items).toEqual([1, 3]);
  expect(steps).toEqual([1, 2, 3].flatMap(page => [`ask ${page}`, `answer ${page}`]));
});

it('gives up a list that has no end', async () => {
  const findPage = vi.fn(async () => ({ page: { content: [], hasMore: true, totalCount: 0 } }));
  await expect(doPagedCall(findPage)).rejects.toMatchObject({ isCancelled: false });
  expect(findPage.mock.calls.length).toBeLessThan(40);
});
