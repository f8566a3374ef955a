import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StoreServices } from '#/core/store/StoreServices';
import { selectPersonId } from '#/core/user/userSelectors';

type Operation<Result> = (dispatch: AppDispatch, getState: () => RootState, extra: StoreServices) => Promise<Result>;

interface Run<Result> {
  nurse?: string;
  result: Promise<Result>;
}

/**
 * Keeps an operation from running twice at the same time in one store: who asks while it is at work waits for that run.
 * Known in memory only, since flags in the state are cleared by an unlock or a lost connection while the run goes on.
 * A run of the nurse before is no answer for this one: hers begins when that is over.
 */
export function onceAtATime<Argument, Result>(create: (argument: Argument) => Operation<Result>) {
  const running = new WeakMap<StoreServices, Run<Result>>();
  return (argument: Argument): Operation<Result> =>
    (dispatch, getState, extra) => {
      const nurse = selectPersonId(getState());
      const present = running.get(extra);
      if (present && present.nurse === nurse) {
        return present.result;
      }
      const former = present?.result.catch(() => undefined);
      const run: Run<Result> = {
        nurse,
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
