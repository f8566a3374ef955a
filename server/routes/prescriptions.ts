/*
 * Lists a patient's intervention requests, lets a nurse propose new ones and adjust the duration
 * of existing ones. Proposals are stored among the other requests and are told apart by their
 * DRAFT status. Whatever is read or written, the answer passes through `requestView`, so clients
 * see one form of a request.
 */
import type { InterventionConcept } from '../../App/foundation/records/InterventionConcept.ts';
import type { PrescriptionProposal } from '../../App/foundation/records/PrescriptionProposal.ts';
import type { Call } from '../Call.ts';
import { INTERVENTION_REQUESTS } from '../kinds.ts';
import type { PlannedRequest } from '../kinds.ts';
import type { Route } from '../Route.ts';
import { date, optional, record, text } from '../shapes.ts';
import type { Stored } from '../Store.ts';
import { requestView } from '../visitView.ts';

const PATH = '/api/patient/:patient/interventionRequest';

const listed = (call: Call, requests: Stored<PlannedRequest>[]) =>
  call.paged(requests.map(request => requestView(call, request)));

export const prescriptionRoutes: Route[] = [
  {
    method: 'GET',
    path: PATH,
    right: 'PRESCRIPTION READ',
    answer: call => listed(call, call.matching(call.all(INTERVENTION_REQUESTS), { status: ({ status }) => status })),
  },
  {
    method: 'GET',
    path: `${PATH}/proposed`,
    right: 'PRESCRIPTION READ',
    answer: call =>
      listed(
        call,
        call.all(INTERVENTION_REQUESTS).filter(({ status }) => status === 'DRAFT'),
      ),
  },
  {
    method: 'POST',
    path: `${PATH}/proposed`,
    right: 'PRESCRIPTION READ',
    key: true,
    answer: call => {
      // The named fields may be stored. What remains in `choices` is read for the two switches
      // that decide which of those fields count, and isn't stored itself. The shape covers the
      // code and the dates.
      const {
        code,
        startDate,
        endDate,
        quantity,
        period,
        periodUnit,
        count,
        activities,
        medicationRequests,
        ...choices
      } = call.body<PrescriptionProposal & { code: InterventionConcept }>(
        record({ code: record({ code: text }), startDate: date, endDate: optional(date) }),
      );
      // Removes three links to other records from the concept, so that the stored code describes
      // the care alone.
      const { interventionRequest: _, woundCondition: __, prescriptionResourceId: ___, ...concept } = code;
      // A proposal ends either after a quantity or on a date: with `quantitySelected` the end date
      // is dropped, otherwise the quantity is. The frequency fields are added just when
      // `frequencyAvailable` is set; spreading a false value adds nothing.
      const request = call.store.create(INTERVENTION_REQUESTS, {
        patientResourceId: call.param('patient'),
        status: 'DRAFT',
        code: concept,
        startDate,
        activities,
        medicationRequests,
        ...(choices.quantitySelected ? { quantity } : { endDate }),
        ...(choices.frequencyAvailable && { period, periodUnit, count }),
      });
      return requestView(call, request);
    },
  },
  {
    method: 'PUT',
    path: `${PATH}/:id`,
    right: 'PRESCRIPTION READ',
    ifMatch: true,
    answer: call => {
      const request = call.getRecordToChange(INTERVENTION_REQUESTS, call.param('id'));
      // Takes two fields from what was sent and ignores the rest. A duration of 20 without a unit
      // is stored as 20 MINUTE.
      const { duration, durationUnit = 'MINUTE' } = call.getSentRecord(INTERVENTION_REQUESTS);
      // All other fields are the prescriber's.
      return requestView(call, call.store.save(INTERVENTION_REQUESTS, { ...request, duration, durationUnit }));
    },
  },
];
