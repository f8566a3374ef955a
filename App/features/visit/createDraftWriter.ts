import type { AppDispatch } from '#/core/store/RootState';
import { describeFailure } from '#/core/http/transportErrors';
import { whenStored } from '#/core/store/whenStored';
import { keepFiles } from '#/data/outbox/filesOfChange';
import { isSame } from '#/ui/forms/keepChanges';
import { keepDraft, type VisitDraft } from '#/data/workList/visitSlice';

const DELAY_MS = 1000;

type ReadForm = () => NonNullable<VisitDraft['form']>;

/** Writes the open visit's form down while the nurse fills it in: the phone may end the app at any time. */
export function createDraftWriter(dispatch: AppDispatch) {
  let readForm: ReadForm | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let writing = Promise.resolve();

  async function write() {
    try {
      const form = readForm?.();
      if (!form) {
        return;
      }
      const { documents, resourceId } = form.values;
      // What a picker or the camera made is gone after a restart.
      const values = documents ? { ...form.values, documents: await keepFiles(documents) } : form.values;
      const draft = { form: { ...form, values }, savedIn: undefined };
      dispatch(keepDraft({ visitResourceId: resourceId, draft }));
      // At once: in the background no timer runs.
      dispatch(whenStored()).catch(() => undefined);
    } catch (error) {
      console.error('[CreateDraftWriter] The unsaved visit could not be kept', describeFailure(error));
    }
  }

  const stop = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  /** Resolves when the store has all that was entered until now. */
  const finish = () => {
    if (timer !== undefined) {
      stop();
      writing = writing.then(write);
    }
    return writing;
  };
  return {
    /** The form that is open now. */
    setForm(read: ReadForm | null) {
      readForm = read;
    },
    /** Not for each letter: all changes of a second are written together. */
    noteChange() {
      timer ??= setTimeout(() => void finish(), DELAY_MS);
    },
    finish,
    stop,
    /** A mark that was taken back is none. */
    hasChanges() {
      const form = readForm?.();
      return form !== undefined && !isSame(form.values, form.record);
    },
  };
}
