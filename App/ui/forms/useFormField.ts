import { useCallback, useSyncExternalStore } from 'react';
import { useController, useFormContext } from 'react-hook-form';

/** The message under a field; the caller is drawn again only when this message changes. */
export const useFieldError = (name: string): string | undefined => {
  const { subscribe, getFieldState } = useFormContext();
  return useSyncExternalStore(
    useCallback(callback => subscribe({ formState: { errors: true }, callback }), [subscribe]),
    () => getFieldState(name).error?.message,
  );
};

/** Binds an element to a field of the form around it, by a dotted name such as "addressList.0.street". */
export const useFormField = <Value>(name: string) => {
  const { field } = useController({ name });
  return {
    value: (field.value ?? undefined) as Value | undefined,
    // For a field that holds nothing at all the form's library shows the default value again, so an emptied one is null.
    setValue: (value?: Value) => field.onChange(value ?? null),
    /** For the element that takes the focus when the field is the first invalid one. */
    ref: field.ref,
    error: useFieldError(name),
  };
};
