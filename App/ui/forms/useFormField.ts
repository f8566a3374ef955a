import { useCallback, useSyncExternalStore } from 'react';
import { useController, useFormContext, useWatch } from 'react-hook-form';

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
  // Not `field.value`, which is the field's first value again when a newer record lacks it.
  const value = useWatch({ name, exact: true }) as Value | null | undefined;
  return {
    value: value ?? undefined,
    // Null, because react-hook-form gives an undefined field its default value when it is registered again.
    setValue: (next?: Value) => field.onChange(next ?? null),
    /** The input that gets the focus if this is the first invalid field. */
    ref: field.ref,
    error: useFieldError(name),
  };
};
