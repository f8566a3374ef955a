/*
 * Connects one section of a patient's contacts to the store and to the server. The rows come from
 * the store, while the load itself yields just their number or an error. An error appears as a
 * message if there are rows to keep showing, and otherwise inside the section.
 */
import { useCallback } from 'react';

import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/hooks';
import type { AppDispatch } from '#/core/store/RootState';
import { findCareTeamMembers, findRelatedPersons } from '#/data/contactPerson/contactPersonAsyncThunks';
import { selectContactPersons } from '#/data/contactPerson/contactPersonSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { ContactPersonOverview } from './ContactPersonOverview';

/**
 * The keys double as the names of the lists in the store, so they must match what
 * `selectContactPersons` returns. `as const` keeps the texts literal, as a translation key
 * requires.
 */
const KINDS = {
  relatedPersons: {
    // `unwrap` makes the promise reject when the thunk fails, which the `catch` in `load` relies
    // on.
    find: (dispatch: AppDispatch, patientId: string) => dispatch(findRelatedPersons({ patientId })).unwrap(),
    errorKey: ErrorMessageKey.GET_RELATED_PERSONS,
    emptyText: 'contactsTabScreen.noRelatedPersonsFound',
  },
  careTeamMembers: {
    find: (dispatch: AppDispatch, patientId: string) => dispatch(findCareTeamMembers({ patientId })).unwrap(),
    errorKey: ErrorMessageKey.GET_CARETEAM_MEMBERS,
    emptyText: 'contactsTabScreen.noCareTeamMembersFound',
  },
} as const;

interface Props {
  patientResourceId: string;
  kind: keyof typeof KINDS;
}

/** A patient's relatives or care team from the store, loaded again each time the screen gets the focus. */
export const ContactPersonOverviewContainer = ({ patientResourceId, kind }: Props) => {
  const { find, errorKey, emptyText } = KINDS[kind];
  const dispatch = useAppDispatch();
  const store = useAppStore();
  // Undefined as long as the store has nothing for this patient; the section then treats it as an
  // empty list.
  const contactPersons = useAppSelector(state => selectContactPersons(state, patientResourceId)?.[kind]);

  const load = useCallback(
    async (abortSignal: AbortSignal) => {
      // It isn't aborted: a person that she opens meanwhile shows the answer too.
      const answer = await find(dispatch, patientResourceId).catch((failure: unknown) => {
        // Without rows, the section itself shows the error.
        if (!abortSignal.aborted && selectContactPersons(store.getState(), patientResourceId)?.[kind].length) {
          showErrorResponseMessage(errorKey, failure);
        }
        // Thrown again so that the load counts as failed with its real cause, and doesn't run on
        // to the check for a missing answer.
        throw failure;
      });
      // A missing answer must not pass for an empty list, which would tell the nurse that there
      // are no contacts.
      if (!answer) {
        throw new Error('Nothing is read without a connection');
      }
      return answer.persons.length;
    },
    [dispatch, store, patientResourceId, find, kind, errorKey],
  );
  // Also loads before the day's first sync, when the stored rows may be outdated.
  const { status, isLoading, reload } = useFocusedLoad(load, { worksOffline: true });

  return (
    <ContactPersonOverview
      patientResourceId={patientResourceId}
      emptyText={emptyText}
      contactPersons={contactPersons}
      loading={isLoading || status === 'loading'}
      failure={status === 'failed' ? getErrorMessage(errorKey) : undefined}
      onRetry={reload}
    />
  );
};
