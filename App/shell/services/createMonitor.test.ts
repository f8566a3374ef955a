/*
 * Drives the monitor with a fake agent that writes each call to `records`, so that both the calls
 * and their order can be compared.
 */
import { expect, it, vi } from 'vitest';
import { createMonitor } from './createMonitor';

it('measures each opened screen while the tenant allows it, and ends a measurement that has finished', () => {
  const records: string[] = [];
  let finishFirst = () => {};
  const startAgent = vi.fn(() => ({
    setUserContext: ({ id }: { id: string }) => void records.push(`user ${id}`),
    addLabels: ({ tenant }: Record<string, string>) => void records.push(`tenant ${tenant}`),
    startTransaction(name: string, type: string, onFinished: () => void) {
      records.push(`${type} ${name}`);
      let isFinished = false;
      if (name === 'WorkList') {
        finishFirst = () => {
          isFinished = true;
          // The flag is set before the callback, since the monitor asks `isFinished` during it.
          onFinished();
        };
      }
      return { isFinished: () => isFinished, end: () => void records.push(`end ${name}`) };
    },
  }));
  const monitor = createMonitor(startAgent);
  const update = (isDisabled: boolean) =>
    monitor.update({ isDisabled, settings: {} as never, userId: 'MVE', tenantName: 'Wilgenhof' });
  // `splice(0)` also empties the list, so each check covers only what happened since the previous
  // one.
  const expectRecords = (...expected: string[]) => expect(records.splice(0)).toEqual(expected);

  // No agent runs yet: the name is only remembered, and recorded by the update below.
  monitor.follow('WorkList');
  update(false);
  expectRecords('user MVE', 'tenant Wilgenhof', 'NAVIGATION WorkList');
  monitor.follow('VisitDetail');
  monitor.follow('VisitDetail');
  finishFirst();
  expectRecords('NAVIGATION VisitDetail', 'end WorkList');

  update(true);
  monitor.follow('Menu');
  expectRecords();
  update(false);
  expectRecords('user MVE', 'tenant Wilgenhof', 'NAVIGATION Menu');
  // Allowing it again starts a second agent.
  expect(startAgent).toHaveBeenCalledTimes(2);
});
