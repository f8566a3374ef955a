import type { AppDispatch } from '#/core/store/RootState';
import { describeFailure } from '#/core/http/transportErrors';
import { whenStored } from '#/core/store/whenStored';
import { keepFiles } from '#/data/outbox/filesOfChange';
import { isSame } from '#/foundation/util/keepChanges';
import { keepDraft, type VisitDraft } from '#/data/workList/visitSlice';

const DELAY_MS = 1000;

type ReadForm = () => NonNullable<VisitDraft['form']>;

/** Persists the open visit's form while the nurse fills it in: Android may kill the app at any time. */
export function createDraftWriter(dispatch: AppDispatch) {
  let readForm: ReadForm | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let writing = Promise.resolve();

  async function write(before: Promise<void>) {
    try {
      // At once: the form may be about to disappear.
      const form = readForm?.();
      await before;
      if (!form) {
        return;
      }
      const { documents, resourceId } = form.values;
      // Files from a picker or the camera are temporary: a restart removes them.
      const values = documents ? { ...form.values, documents: await keepFiles(documents) } : form.values;
      const draft = { form: { ...form, values }, savedIn: undefined };
      dispatch(keepDraft({ visitResourceId: resourceId, draft }));
      dispatch(whenStored()).catch(() => undefined);
    } catch (error) {
      console.error('[CreateDraftWriter] The unsaved visit could not be kept', describeFailure(error));
    }
  }

  /** Writes pending changes now. Resolves when the store has them. */
  const flush = () => {
    if (timer !== undefined) {
      clearTimeout(timer);
      timer = undefined;
      writing = write(writing);
    }
    return writing;
  };
  return {
    setForm(read: ReadForm | null) {
      readForm = read;
    },
    /** Call it on each change: all changes of one second are written together. */
    scheduleWrite() {
      timer ??= setTimeout(() => void flush(), DELAY_MS);
    },
    flush,
    /** Returns what the form shows, unless it is closed. */
    read: () => readForm?.(),
    /** A change that the nurse has undone doesn't count. */
    hasChanges() {
      const form = readForm?.();
      return form !== undefined && !isSame(form.values, form.record);
    },
  };
}
