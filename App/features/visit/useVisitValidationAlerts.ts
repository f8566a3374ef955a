import { useEffect } from 'react';
import { useFormState } from 'react-hook-form';

import { showErrorMessage } from '#/foundation/feedback/messages';

/** A wrong card has no field on the screen that could show its message. Belongs inside the visit form. */
export const useVisitValidationAlerts = () => {
  const { errors, submitCount } = useFormState({ name: 'identityValidation' });
  const error = errors.identityValidation;
  const hasError = error !== undefined;
  const message = typeof error?.message === 'string' ? error.message : undefined;
  useEffect(() => {
    if (hasError) {
      showErrorMessage({ message });
    }
    // Each refused press is explained, not only the first.
  }, [hasError, message, submitCount]);
};
