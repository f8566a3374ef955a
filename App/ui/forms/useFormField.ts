import { useCallback, useSyncExternalStore } from 'react';
import { useController, useFormContext } from 'react-hook-form';

/** Returns the error message of a field. The caller only re-renders when that message changes. */
export const useFieldError = (name: string): string | undefined => {
  const { subscribe, getFieldState } = useFormContext();
  return useSyncExternalStore(
    useCallback(callback => subscribe({ formState: { errors: true }, callback }), [subscribe]),
    () => getFieldState(name).error?.message,
  );
};

/** Binds a component to a form field, by a name such as "addressList.0.street". */
export const useFormField = <Value>(name: string) => {
  const { field } = useController({ name });
  return {
    value: (field.value ?? undefined) as Value | undefined,
    // Null, because react-hook-form shows the default value again when a field is undefined.
    setValue: (value?: Value) => field.onChange(value ?? null),
    /** The input that gets the focus if this is the first invalid field. */
    ref: field.ref,
    error: useFieldError(name),
  };
};
