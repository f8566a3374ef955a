import { createSlice } from '@reduxjs/toolkit';
import { changeField } from '#/core/store/changeField';
import { changeAccepted, changesRecord, isAbout } from '#/data/outbox/syncActions';
import { deleteContactPersons, updateContactPersonsForPatient } from './contactPersonActions';
import { findCareTeamMembers, findRelatedPersons } from './contactPersonAsyncThunks';
import { ContactPersonUtil, type ContactPersonMap } from './ContactPersonUtil';

export interface ContactPersonState {
  contactPersonMap: ContactPersonMap;
}

const initialState: ContactPersonState = { contactPersonMap: [] };

const contactPersonSlice = createSlice({
  name: 'contactPerson',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(updateContactPersonsForPatient, (state, { payload: { patientId, contactPersons } }) =>
        changeField(state, 'contactPersonMap', map =>
          ContactPersonUtil.updateContactPersons(map, patientId, contactPersons),
        ),
      )
      .addCase(deleteContactPersons, (state, { payload }) =>
        changeField(state, 'contactPersonMap', map => ContactPersonUtil.deleteContactPersons(map, payload)),
      )
      .addCase(findRelatedPersons.fulfilled, (state, { payload }) => {
        if (payload) {
          changeField(state, 'contactPersonMap', map =>
            ContactPersonUtil.setRelatedPersons(map, payload.patientId, payload.persons),
          );
        }
      })
      .addCase(findCareTeamMembers.fulfilled, (state, { payload }) => {
        if (payload) {
          changeField(state, 'contactPersonMap', map =>
            ContactPersonUtil.setCareTeamMembers(map, payload.patientId, payload.persons),
          );
        }
      })
      .addCase(changeAccepted, (state, { payload }) => {
        if (!payload.keepsLocalCopy || !isAbout('contactPerson', payload) || !payload.record) {
          return;
        }
        // The newer local copy stays and gets the id from the server; without it, the person would be listed twice
        // after the next load.
        const { record } = payload;
        const { patientResourceId, resourceId } = record;
        changeField(state, 'contactPersonMap', map => {
          const stored = ContactPersonUtil.findPerson(map, patientResourceId, record);
          return stored
            ? ContactPersonUtil.updateContactPersons(map, patientResourceId, [{ ...stored, resourceId }])
            : map;
        });
      })
      .addMatcher(changesRecord('contactPerson'), (state, { payload: { queueObject, record } }) => {
        const { patientResourceId = '' } = queueObject.request.body ?? {};
        const ids = { resourceId: queueObject.resourceId, localId: queueObject.localIds?.[0] };
        changeField(state, 'contactPersonMap', map =>
          record
            ? ContactPersonUtil.updateContactPersons(map, patientResourceId, [record])
            : ContactPersonUtil.deleteContactPerson(map, patientResourceId, ids),
        );
      }),
});

export const contactPersonReducer = contactPersonSlice.reducer;
