/*
 * Runs the form that adds or changes a wound. The route decides the mode: without a wound it
 * creates, with one it updates. The form's values come from the stored wound or from a default
 * request, and on submit the changed wound goes through save, which checks the connection and
 * calls send. A failed attempt yields undefined and doesn't leave the form; a successful one
 * leaves it and tells the opener.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch } from '#/core/store/hooks';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { createWoundCondition, updateWoundCondition } from '#/data/condition/woundConditionAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import {
  defaultWoundConditionCreateRequest,
  woundConditionCreateRequestValidation,
  woundConditionUpdateRequestValidation,
  type WoundCondition,
} from '#/foundation/records/WoundCondition';
import { useConnection } from '#/ui/components/useConnection';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { WoundCareForm } from './WoundCareForm';

/** Without these, the form would count a field that the record lacks as changed on the first render. */
const EMPTY_FIELDS = { cause: undefined, identification: undefined, location: undefined, note: undefined };

/** Adds a wound, also offline, or changes one online. */
export const WoundCareFormContainer = ({ navigation, route }: ScreenProps<'WoundCareForm'>) => {
  const { patientResourceId, carePlanId, woundCondition, onSaved } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { checkOnline } = useConnection();
  const leave = useLeave();
  // Taken from the route and not from the stored state, so loading a newer version after a failure
  // never switches the mode.
  const isNew = !woundCondition;
  const [stored, setStored] = useState(woundCondition);
  // The memo keeps the same object until the stored wound or an id changes, so an ordinary render
  // gives the form no new defaults. The record is spread last and wins: one that has only a
  // location keeps it, while cause, identification and note stay present as undefined.
  const values = useMemo(
    () => ({
      ...EMPTY_FIELDS,
      ...(stored ?? defaultWoundConditionCreateRequest(carePlanId, patientResourceId)),
    }),
    [stored, carePlanId, patientResourceId],
  );

  // Needs unwrap, because a dispatched thunk resolves even when it was rejected, and the catch
  // would then never run. The error message is shown here, so save only has to stop on undefined.
  const send = async (changed: WoundCondition): Promise<WoundCondition | undefined> => {
    try {
      return await dispatch(isNew ? createWoundCondition(changed) : updateWoundCondition(changed)).unwrap();
    } catch (failure) {
      showErrorResponseMessage(isNew ? ErrorMessageKey.CREATE_WOUNDCARE : ErrorMessageKey.UPDATE_WOUNDCARE, failure);
      if (woundCondition?.resourceId) {
        // Usually a colleague saved first: the next attempt starts from her version.
        void WoundConditionAPI.findById(patientResourceId, woundCondition.resourceId).then(setStored, () => undefined);
      }
      return undefined;
    }
  };

  // Only a change needs a connection; a new wound is dispatched without the check.
  const save = async (changed: WoundCondition) => {
    if (!isNew && !checkOnline()) {
      return undefined;
    }
    const saved = await send(changed);
    if (!saved) {
      return undefined;
    }
    // The result is kept because it decides about the navigation below: a user who has already
    // left the form isn't pulled back to the wound's file. The opener's onSaved runs in both
    // cases.
    const wasOpen = leave();
    onSaved?.(saved);
    if (!isNew && wasOpen) {
      // The wound's file is open below this form and still shows the old data.
      navigation.navigate(
        Screens.WOUNDCARE_DETAILS,
        { patientResourceId, carePlanResourceId: carePlanId, woundCondition: saved },
        { pop: true },
      );
    }
    return saved;
  };

  // A wound that exists is identified by its own id. A new one has none yet, so its place is built
  // from the care plan: id 12 gives "wound.12".
  return (
    <FormContainer<WoundCondition>
      patientResourceId={patientResourceId}
      title={t('woundCareFileScreen.title')}
      defaultValues={values}
      place={{ form: woundCondition?.resourceId ?? `wound.${carePlanId}` }}
      schema={isNew ? woundConditionCreateRequestValidation : woundConditionUpdateRequestValidation}
      onSubmit={save}
    >
      <WoundCareForm />
    </FormContainer>
  );
};
