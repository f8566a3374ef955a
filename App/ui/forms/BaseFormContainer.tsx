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
import { castObject } from '#/foundation/util/castObject';
import { i18n } from '#/localisation/i18n';
import { keepChanges } from './keepChanges';
import { isPlainRecord, withoutFields } from './withoutFields';

export interface FormState {
  /** Starts a submit; ignored while one is running. */
  handleSubmit: () => void;
  /** Some field is invalid. */
  showFieldErrors: boolean;
  submitting: boolean;
  isDirty: boolean;
}

export type FormContent = ReactNode | ((form: FormState) => ReactNode);

/** A form as it was left, and the record that it was filled in from. */
export interface FormDraft<Values> {
  values: Values;
  record: Values;
}

export interface BaseFormContainerProps<Values extends object> {
  /** A record that is loaded anew replaces the fields that the nurse didn't touch. */
  defaultValues?: object;
  /** Opens the form as it was left. What the record has become since then comes in as ever. */
  draft?: FormDraft<Values>;
  /** Gives the form as it is now. */
  draftRef?: Ref<() => FormDraft<Values>>;
  /** Makes the rules, at the first check of all: a large schema takes long. Give the same function each time. */
  schema?: () => ObjectSchema<FieldValues>;
  /** The fields whose changes `onDataChanged` hears of; all of them when there are none. */
  watchFields?: readonly string[];
  /** False drops what was typed when `defaultValues` changes. */
  keepValuesOnReset?: boolean;
  /** At Save: what is still being read counts as missing otherwise, and the nurse would have to press again. */
  findMissing?: (values: Values) => Promise<Partial<Values>>;
  /** Reports its own failures. */
  onSubmit: (values: Values) => Promise<unknown>;
  onDataChanged?: (values: Values) => void;
  children?: FormContent;
}

const KEEP_STATE = { keepFieldsRef: true, keepErrors: true, keepIsSubmitted: true, keepSubmitCount: true };

const withoutNulls = <Value,>(values: Value): Value => withoutFields(values, field => field === null);

/** Of all forms so far, by the function that makes their rules. */
const madeRules = new Map<() => ObjectSchema<FieldValues>, Resolver>();
// The messages are in them.
i18n.on('languageChanged', () => madeRules.clear());

const createResolver =
  (schema: () => ObjectSchema<FieldValues>): Resolver =>
  (values, context, options) => {
    const validate = madeRules.get(schema) ?? yupResolver(schema());
    madeRules.set(schema, validate);
    return validate(withoutNulls(values), context, options);
  };

/** Names and rules only: a message may quote what was typed. */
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
  const { subscribe, control } = useFormContext();
  return useSyncExternalStore(
    callback => subscribe({ formState: { errors: true }, callback }),
    () => Object.keys(control._formState.errors).length > 0,
  );
};

interface ContentProps extends Pick<FormState, 'handleSubmit' | 'submitting'> {
  render: (form: FormState) => ReactNode;
}

const Content = memo(function Content({ render, handleSubmit, submitting }: ContentProps) {
  const formState = useFormState();
  const hasErrors = useHasErrors();
  return render({
    handleSubmit,
    submitting,
    showFieldErrors: hasErrors && !submitting,
    // Read on demand: content that doesn't ask isn't drawn again when the first letter is typed.
    get isDirty() {
      return formState.isDirty;
    },
  });
});

/** Owns a form's values, rules and submit. Elements below it bind to fields by name. */
export const BaseFormContainer = <Values extends object>({
  defaultValues,
  draft,
  draftRef,
  schema,
  watchFields = [],
  keepValuesOnReset = true,
  findMissing,
  onSubmit,
  onDataChanged,
  children,
}: BaseFormContainerProps<Values>) => {
  const form = useForm<FieldValues>({
    defaultValues: (draft?.values ?? defaultValues) as FieldValues,
    resolver: useMemo(() => schema && createResolver(schema), [schema]),
    // Below, all fields are checked at each change: a rule may span several.
    reValidateMode: 'onSubmit',
  });
  const { subscribe, trigger, reset, getValues } = form;
  const [firstState] = useState(form.formState);
  const [submitting, setSubmitting] = useState(false);
  const isRunning = useRef(false);
  const wasSubmitted = useRef(false);
  const isFollowing = useRef(false);
  const former = useRef(draft?.record ?? defaultValues ?? {});
  const content = JSON.stringify(defaultValues);

  const handleChange = useEffectEvent((values: FieldValues, name?: string) => {
    if (wasSubmitted.current) {
      void trigger();
    }
    // What a newer record brings isn't the nurse's change.
    if (isFollowing.current) {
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

  // The first reset below writes into the lists and records that the form holds.
  const copyValues = () => withoutFields(getValues(), () => false);
  useImperativeHandle(draftRef, () => () => ({
    values: castObject<Values>(copyValues()),
    record: castObject<Values>(former.current),
  }));

  const followRecord = useEffectEvent(() => {
    const next = defaultValues ?? {};
    const current = copyValues();
    const values = keepValuesOnReset ? keepChanges(current, former.current, next) : next;
    former.current = next;
    isFollowing.current = true;
    reset(next, { ...KEEP_STATE, keepErrors: keepValuesOnReset });
    // A second step, so that what differs from the new record counts as changed.
    if (values !== next) {
      reset(values, { ...KEEP_STATE, keepDefaultValues: true });
    }
    isFollowing.current = false;
  });
  const followed = useRef(draft ? undefined : content);
  // While the form is being saved, the record may already hold what was entered, and lose it again when that fails.
  useEffect(() => {
    if (!submitting && followed.current !== content) {
      followRecord();
      followed.current = content;
    }
  }, [content, submitting]);

  const handleSubmit = useCallback(() => {
    if (isRunning.current) {
      return;
    }
    isRunning.current = true;
    wasSubmitted.current = true;
    setSubmitting(true);
    const fillIn = async () => {
      const found = await findMissing?.(castObject<Values>(getValues()));
      for (const [name, value] of Object.entries(found ?? {})) {
        // She may have chosen one meanwhile.
        if (!getValues(name)) {
          form.setValue(name, value);
        }
      }
    };
    const save = form.handleSubmit(
      values => onSubmit(castObject<Values>(withoutNulls(values))),
      (errors: FieldErrors) =>
        console.info('[BaseFormContainer] Following fields are invalid', JSON.stringify(listErrors(errors))),
    );
    fillIn()
      .then(() => save())
      .catch((failure: unknown) => console.error('[BaseFormContainer] Submitting failed', describeFailure(failure)))
      .finally(() => {
        isRunning.current = false;
        setSubmitting(false);
      });
  }, [form, getValues, findMissing, onSubmit]);

  return (
    // Who needs the form's state asks `useFormState`: given here, each change of it would draw all elements again.
    <FormProvider {...form} formState={firstState}>
      {typeof children === 'function' ? (
        <Content render={children} handleSubmit={handleSubmit} submitting={submitting} />
      ) : (
        children
      )}
    </FormProvider>
  );
};
