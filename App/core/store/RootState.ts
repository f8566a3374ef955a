import type { Store, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import type { AppState } from '#/core/app/appSlice';
import type { AuthState } from '#/core/auth/authSlice';
import type { BannerState } from '#/core/banner/bannerSlice';
import type { ConfigState } from '#/core/config/configSlice';
import type { ConnectionState } from '#/core/connection/connectionSlice';
import type { ContactPersonState } from '#/data/contactPerson/contactPersonSlice';
import type { EidState } from '#/data/eid/eidSlice';
import type { EidStubState } from '#/data/eid/eidStubSlice';
import type { HeldQueuesState } from '#/data/outbox/heldQueuesSlice';
import type { KeptFormsState } from '#/data/keptForms/keptFormsSlice';
import type { InterventionRequestState } from '#/data/intervention/interventionRequestSlice';
import type { ObservationTemplatesState } from '#/core/referenceData/observationTemplatesSlice';
import type { PatientState } from '#/data/patient/patientSlice';
import type { ReferenceDataState } from '#/core/referenceData/referenceDataSlice';
import type { ResidenceState } from '#/data/residence/residenceSlice';
import type { SyncState } from '#/data/outbox/syncSlice';
import type { TenantInfoState } from '#/core/tenant/tenantInfoSlice';
import type { UserState } from '#/core/user/userSlice';
import type { ObservationState } from '#/data/observation/observationSlice';
import type { WorkListState } from '#/data/workList/workListSlice';
import type { VisitState } from '#/data/workList/visitSlice';
import type { ReminderState } from '#/data/reminder/reminderSlice';
import type { patientPhotoBlobService } from '#/data/patient/patientPhotoBlobService';
import type { visitService } from '#/data/workList/visitService';
import type { StoreServices } from './StoreServices';

/** Written out by hand: if it were derived from the reducers, it would depend on the thunks that are typed with it. */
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
  keptForms: KeptFormsState;
  observationTemplates: ObservationTemplatesState;
  patient: PatientState;
  referenceData: ReferenceDataState;
  residence: ResidenceState;
  sync: SyncState;
  tenantInfo: TenantInfoState;
  user: UserState;
  observation: ObservationState;
  workList: WorkListState;
  visit: VisitState;
  reminder: ReminderState;
  patientPhotoBlobService: ReturnType<typeof patientPhotoBlobService.reducer>;
  visitService: ReturnType<typeof visitService.reducer>;
}

export type AppDispatch = ThunkDispatch<RootState, StoreServices, UnknownAction>;

/** Not derived from `configureStore`, for the same reason. */
export interface AppStore extends Store<RootState, UnknownAction> {
  dispatch: AppDispatch;
}
