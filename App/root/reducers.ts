import type { Reducer } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { connectionReducer } from '#/core/connection/connectionSlice';
import { contactPersonReducer } from '#/data/contactPerson/contactPersonSlice';
import { eidReducer } from '#/data/eid/eidSlice';
import { eidStubReducer } from '#/data/eid/eidStubSlice';
import { interventionRequestReducer } from '#/data/intervention/interventionRequestSlice';
import { observationReducer } from '#/data/observation/observationSlice';
import { patientPhotoBlobService } from '#/data/patient/patientPhotoBlobService';
import { patientReducer } from '#/data/patient/patientSlice';
import { reminderReducer } from '#/data/reminder/reminderSlice';
import { residenceReducer } from '#/data/residence/residenceSlice';
import { keptFormsReducer } from '#/data/keptForms/keptFormsSlice';
import { heldQueuesReducer } from '#/data/outbox/heldQueuesSlice';
import { syncReducer } from '#/data/outbox/syncSlice';
import { visitReducer } from '#/data/workList/visitSlice';
import { visitService } from '#/data/workList/visitService';
import { workListReducer } from '#/data/workList/workListSlice';
import { appReducer } from '#/core/app/appSlice';
import { authReducer } from '#/core/auth/authSlice';
import { bannerReducer } from '#/core/banner/bannerSlice';
import { configReducer } from '#/core/config/configSlice';
import { observationTemplatesReducer } from '#/core/referenceData/observationTemplatesSlice';
import { referenceDataReducer } from '#/core/referenceData/referenceDataSlice';
import { tenantInfoReducer } from '#/core/tenant/tenantInfoSlice';
import { userReducer } from '#/core/user/userSlice';
import { resettableReducer } from './resettableReducer';

export const cachedServices = [patientPhotoBlobService, visitService];

export const reducers: { [Name in keyof RootState]: Reducer<RootState[Name]> } = {
  app: appReducer,
  auth: resettableReducer(authReducer),
  banner: resettableReducer(bannerReducer),
  config: configReducer,
  connection: connectionReducer,
  contactPerson: resettableReducer(contactPersonReducer),
  eid: resettableReducer(eidReducer),
  eidStub: resettableReducer(eidStubReducer),
  heldQueues: heldQueuesReducer,
  interventionRequest: resettableReducer(interventionRequestReducer),
  keptForms: resettableReducer(keptFormsReducer),
  observationTemplates: observationTemplatesReducer,
  patient: resettableReducer(patientReducer),
  referenceData: resettableReducer(referenceDataReducer),
  residence: resettableReducer(residenceReducer),
  sync: resettableReducer(syncReducer),
  tenantInfo: tenantInfoReducer,
  user: resettableReducer(userReducer),
  observation: resettableReducer(observationReducer),
  workList: resettableReducer(workListReducer),
  visit: resettableReducer(visitReducer),
  reminder: resettableReducer(reminderReducer),
  patientPhotoBlobService: patientPhotoBlobService.reducer,
  visitService: visitService.reducer,
};
