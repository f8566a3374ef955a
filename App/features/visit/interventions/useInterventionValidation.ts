import { useEffect, useState } from 'react';
import { useFormContext, useWatch } from 'react-hook-form';

import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { withoutNulls } from '#/foundation/util/withoutFields';
import type { InterventionValidationResult } from './InterventionValidationUtil';
import { VisitValidationService } from './VisitValidationService';

/**
 * Returns the validation messages for the visit form's acts. Validates again when the list, the date or a prescription
 * changes: that may have been stopped.
 */
export const useInterventionValidation = (interventions: Intervention[]): InterventionValidationResult | undefined => {
  const dispatch = useAppDispatch();
  const { getValues } = useFormContext();
  const [validation, setValidation] = useState<InterventionValidationResult>();
  const date = useWatch({ name: 'date' }) as string;
  const prescriptions = useAppSelector(({ interventionRequest }) => interventionRequest.interventionRequests);
  const acts = interventions
    .flatMap(({ resourceId, code, interventionRequest }) => [resourceId ?? code.code, interventionRequest?.version])
    .join();

  useEffect(() => {
    const controller = new AbortController();
    const { signal } = controller;
    const validate = async () => {
      const visit = withoutNulls(getValues() as Visit);
      const errors = dispatch(VisitValidationService.findErrors(visit));
      if (errors.length > 0) {
        // Until the answer comes, an act that she may not give can't be marked.
        setValidation(former => ({ validationErrors: [...(former?.validationErrors ?? []), ...errors] }));
      }
      const answer = await dispatch(VisitValidationService.validateInterventions(visit, signal));
      if (!signal.aborted) {
        setValidation(answer);
      }
    };
    if (acts) {
      void validate();
    }
    return () => controller.abort();
  }, [dispatch, getValues, acts, date, prescriptions]);

  return validation;
};
