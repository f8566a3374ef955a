import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import type { AppState } from '#/core/app/appSlice';
import type { AuthState } from '#/core/auth/authSlice';
import type { BannerState } from '#/core/banner/bannerSlice';
import type { ConfigState } from '#/core/config/configSlice';
import type { ConnectionState } from '#/data/connection/connectionSlice';
import type { ContactPersonState } from '#/data/contactPerson/contactPersonSlice';
import type { HeldQueuesState } from '#/data/outbox/heldQueuesSlice';
import type { SyncState } from '#/data/outbox/syncSlice';
import type { EidState } from '#/data/eid/eidSlice';
import type { EidStubState } from '#/data/eid/eidStubSlice';
import type { InterventionRequestState } from '#/data/intervention/interventionRequestSlice';
import type { PatientState } from '#/data/patient/patientSlice';
import type { ObservationState } from '#/data/observation/observationSlice';
import type { ReminderState } from '#/data/reminder/reminderSlice';
import type { ResidenceState } from '#/data/residence/residenceSlice';
import type { VisitState } from '#/data/workList/visitSlice';
import type { WorkListState } from '#/data/workList/workListSlice';
import type { ReferenceDataState } from '#/core/referenceData/referenceDataSlice';
import type { ObservationTemplatesState } from '#/core/referenceData/observationTemplatesSlice';
import type { TenantInfoState } from '#/core/tenant/tenantInfoSlice';
import type { UserState } from '#/core/user/userSlice';
import type { StoreServices } from './StoreServices';

/** The state written out, so that slices, operations and selectors can be typed without importing the store. */
export interface RootState {
  app: AppState;
  auth: AuthState;
  banner: BannerState;
  config: ConfigState;
  connection: ConnectionState;
  contactPerson: ContactPersonState;
  eid: EidState;
  eidStub: EidStubState;
  heldQueues: HeldQueuesState;
  interventionRequest: InterventionRequestState;
  observation: ObservationState;
  observationTemplates: ObservationTemplatesState;
  patient: PatientState;
  referenceData: ReferenceDataState;
  reminder: ReminderState;
  residence: ResidenceState;
  sync: SyncState;
  tenantInfo: TenantInfoState;
  user: UserState;
  visit: VisitState;
  workList: WorkListState;
}

export type AppDispatch = ThunkDispatch<RootState, StoreServices, UnknownAction>;
