import { useEffect } from 'react';
import { useFormState } from 'react-hook-form';

import { showErrorMessage } from '#/foundation/feedback/messages';

/** Shows the error of `identityValidation`, which has no field on the screen. Must be used inside the visit form. */
export const useVisitValidationAlerts = () => {
  const { errors, submitCount } = useFormState({ name: 'identityValidation' });
  const error = errors.identityValidation;
  const hasError = error !== undefined;
  const message = typeof error?.message === 'string' ? error.message : undefined;
  useEffect(() => {
    if (hasError) {
      showErrorMessage({ message });
    }
    // `submitCount`: the message appears on each refused save, not only the first.
  }, [hasError, message, submitCount]);
};
