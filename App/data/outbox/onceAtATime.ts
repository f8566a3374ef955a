import { ApiSettings } from '#/core/http/ApiSettings';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StoreServices } from '#/core/store/StoreServices';

type Operation<Result> = (dispatch: AppDispatch, getState: () => RootState, extra: StoreServices) => Promise<Result>;

interface Run<Result> {
  nurseNumber: number;
  result: Promise<Result>;
}

/**
 * Keeps an operation from running twice at the same time: a second call returns the promise of the current run. After a
 * change of nurse, it waits for the previous nurse's run to end and then starts a new one. This can't rely on flags in
 * the store, which are reset by an unlock or a lost connection while the run continues.
 */
export function onceAtATime<Argument, Result>(create: (argument: Argument) => Operation<Result>) {
  const running = new WeakMap<StoreServices, Run<Result>>();
  return (argument: Argument): Operation<Result> =>
    (dispatch, getState, extra) => {
      const { nurseNumber } = ApiSettings;
      const present = running.get(extra);
      if (present && present.nurseNumber === nurseNumber) {
        return present.result;
      }
      const former = present?.result.catch(() => undefined);
      const run: Run<Result> = {
        nurseNumber,
        result: Promise.resolve(former)
          .then(() => create(argument)(dispatch, getState, extra))
          .finally(() => {
            if (running.get(extra) === run) {
              running.delete(extra);
            }
          }),
      };
      running.set(extra, run);
      return run.result;
    };
}
