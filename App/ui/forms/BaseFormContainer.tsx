import { yupResolver } from '@hookform/resolvers/yup';
import {
  memo,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
  type Ref,
} from 'react';
import {
  FormProvider,
  useForm,
  useFormContext,
  useFormState,
  type FieldErrors,
  type FieldValues,
  type Resolver,
} from 'react-hook-form';
import type { ObjectSchema } from 'yup';

import { describeFailure } from '#/core/http/transportErrors';
import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { whileSaving } from '#/foundation/feedback/saving';
import { castObject } from '#/foundation/util/castObject';
import { i18n } from '#/localisation/i18n';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { isSame, keepChanges } from '#/foundation/util/keepChanges';
import { usePersistedInput, useRestoredInput } from './usePersistedInput';
import { isPlainRecord, withoutFields, withoutNulls } from '#/foundation/util/withoutFields';

interface FormState {
  /** Validates and submits the form. */
  handleSubmit: () => void;
  /** Whether some field is invalid. */
  showFieldErrors: boolean;
  submitting: boolean;
  isDirty: boolean;
  /** Unlike `isDirty`, this doesn't count an emptied field that was undefined before. */
  hasChanges: () => boolean;
}

type FormContent = ReactNode | ((form: FormState) => ReactNode);

/** The unsaved values of a form, and the record that they are based on. */
interface FormDraft<Values> {
  values: Values;
  record: Values;
}

export interface BaseFormContainerProps<Values extends object> {
  /** When these change, the fields that the nurse didn't change are updated. */
  defaultValues?: object;
  /** Where what she entered is kept if the form ends without her closing it. */
  place?: FormPlace;
  /** Restores unsaved values. Changes that `defaultValues` has since then are applied as usual. */
  draft?: FormDraft<Values>;
  /** Receives a function that returns the current draft. */
  draftRef?: Ref<() => FormDraft<Values>>;
  /** Creates the schema, at the first validation because that can be slow. Must be the same function at each render. */
  schema?: () => ObjectSchema<FieldValues>;
  /** The fields for which `onDataChanged` is called. Default: all. */
  watchFields?: readonly string[];
  /** Joins the nurse's values, based on the previous `defaultValues`, with the new ones. */
  merge?: (current: Values, previous: Values, next: Values) => Values;
  /** Called before validation. Returns values that were still loading when the nurse pressed Save. */
  findMissing?: (values: Values) => Promise<Partial<Values>>;
  /** Must show its own error messages. */
  onSubmit: (values: Values) => Promise<unknown>;
  onDataChanged?: (values: Values) => void;
  children?: FormContent;
}

const KEEP_STATE = { keepFieldsRef: true, keepErrors: true, keepIsSubmitted: true, keepSubmitCount: true };

/** Schemas are slow to create, so they are kept for the next time that a form opens. */
const resolvers = new Map<() => ObjectSchema<FieldValues>, Resolver>();
// Schemas contain translated messages.
i18n.on('languageChanged', () => resolvers.clear());

const createResolver =
  (schema: () => ObjectSchema<FieldValues>): Resolver =>
  (values, context, options) => {
    const validate = resolvers.get(schema) ?? yupResolver(schema());
    resolvers.set(schema, validate);
    return validate(withoutNulls(values), context, options);
  };

/** For the log: without the messages, which may contain what was typed. */
const listErrors = (errors: object, path = ''): { field: string; type: unknown }[] =>
  Object.entries(errors).flatMap(([name, error]: [string, unknown]) => {
    if (Array.isArray(error)) {
      return listErrors({ ...error }, `${path}${name}.`);
    }
    if (!isPlainRecord(error)) {
      return [];
    }
    return 'type' in error && 'message' in error
      ? [{ field: `${path}${name}`, type: error.type }]
      : listErrors(error, `${path}${name}.`);
  });

const useHasErrors = (): boolean => {
  const { subscribe, getErrors } = useFormContext();
  return useSyncExternalStore(
    callback => subscribe({ formState: { errors: true }, callback }),
    () => Object.keys(getErrors()).length > 0,
  );
};

interface ContentProps extends Pick<FormState, 'handleSubmit' | 'submitting' | 'hasChanges'> {
  render: (form: FormState) => ReactNode;
}

const Content = memo(function Content({ render, handleSubmit, submitting, hasChanges }: ContentProps) {
  const formState = useFormState();
  const hasErrors = useHasErrors();
  return render({
    handleSubmit,
    submitting,
    hasChanges,
    showFieldErrors: hasErrors && !submitting,
    // A getter, because reading `isDirty` subscribes to it. Content that doesn't use it isn't re-rendered.
    get isDirty() {
      return formState.isDirty;
    },
  });
});

/** Provides a form's state to the fields inside it, which are bound by name. */
export const BaseFormContainer = <Values extends object>({
  defaultValues,
  place,
  draft: givenDraft,
  draftRef,
  schema,
  watchFields = [],
  merge = keepChanges,
  findMissing,
  onSubmit,
  onDataChanged,
  children,
}: BaseFormContainerProps<Values>) => {
  const draft = useRestoredInput<FormDraft<Values>>(place) ?? givenDraft;
  const form = useForm<FieldValues>({
    defaultValues: (draft?.values ?? defaultValues) as FieldValues,
    resolver: useMemo(() => schema && createResolver(schema), [schema]),
    // `handleChange` validates all fields at each change, because a rule may depend on several fields.
    reValidateMode: 'onSubmit',
  });
  const { subscribe, trigger, reset, getValues } = form;
  const [firstState] = useState(form.formState);
  const submitting = useIsSaving();
  const wasSubmitted = useRef(false);
  const isResetting = useRef(false);
  const previousRecord = useRef(draft?.record ?? defaultValues ?? {});
  const content = JSON.stringify(defaultValues);

  const handleChange = useEffectEvent((values: FieldValues, name?: string) => {
    if (wasSubmitted.current) {
      void trigger();
    }
    // A reset to a newer record isn't a change by the nurse.
    if (isResetting.current) {
      return;
    }
    if (watchFields.length === 0 || (name && watchFields.includes(name))) {
      onDataChanged?.(castObject<Values>(withoutNulls(values)));
    }
  });
  useEffect(
    () => subscribe({ formState: { values: true }, callback: ({ values, name }) => handleChange(values, name) }),
    [subscribe],
  );

  // A deep copy, because the first reset below mutates the form's values.
  const copyValues = () => withoutFields(getValues(), () => false);
  const readDraft = () => ({
    values: castObject<Values>(copyValues()),
    record: castObject<Values>(previousRecord.current),
  });
  useImperativeHandle(draftRef, () => readDraft);

  // The record, with what a field has filled in by itself since.
  const untouched = useRef<unknown>(draft?.record ?? defaultValues);
  useEffect(
    () =>
      subscribe({
        formState: { errors: true },
        callback: state => {
          untouched.current = state.defaultValues;
        },
      }),
    [subscribe],
  );
  const hasChanges = useCallback(() => !isSame(getValues(), untouched.current), [getValues]);
  usePersistedInput(place, isBeingSent => (isBeingSent || !hasChanges() ? undefined : readDraft()));

  const updateRecord = useEffectEvent(() => {
    const next = defaultValues ?? {};
    const current = copyValues();
    const values = merge(current as Values, previousRecord.current as Values, next as Values);
    previousRecord.current = next;
    isResetting.current = true;
    reset(next, KEEP_STATE);
    // A second reset, so that values that differ from the new record count as changed.
    if (values !== next) {
      reset(values, { ...KEEP_STATE, keepDefaultValues: true });
    }
    isResetting.current = false;
  });
  const appliedContent = useRef(draft ? undefined : content);
  // Not while saving: the record may then contain the new values for a moment, and lose them again when saving fails.
  useEffect(() => {
    if (!submitting && appliedContent.current !== content) {
      updateRecord();
      appliedContent.current = content;
    }
  }, [content, submitting]);

  const handleSubmit = useCallback(() => {
    const save = form.handleSubmit(
      values => onSubmit(castObject<Values>(withoutNulls(values))),
      (errors: FieldErrors) =>
        console.info('[BaseFormContainer] Following fields are invalid', JSON.stringify(listErrors(errors))),
    );
    whileSaving(async () => {
      wasSubmitted.current = true;
      const found = await findMissing?.(castObject<Values>(getValues()));
      for (const [name, value] of Object.entries(found ?? {})) {
        form.setValue(name, value);
      }
      await save();
    }).catch((failure: unknown) => console.error('[BaseFormContainer] Submitting failed', describeFailure(failure)));
  }, [form, getValues, findMissing, onSubmit]);

  return (
    // Fields read the form's state with `useFormState`. Provided here, each change of it would re-render all of them.
    <FormProvider {...form} formState={firstState}>
      {typeof children === 'function' ? (
        <Content render={children} handleSubmit={handleSubmit} submitting={submitting} hasChanges={hasChanges} />
      ) : (
        children
      )}
    </FormProvider>
  );
};
