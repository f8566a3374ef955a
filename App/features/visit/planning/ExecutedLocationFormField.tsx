import { useCallback, useEffect, useEffectEvent } from 'react';
import { useFormContext, useFormState, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { useAppDispatch } from '#/core/store/hooks';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Patient } from '#/foundation/records/Patient';
import type { TranslationKey } from '#/localisation/i18n';
import { Button } from '#/ui/components/Button';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { Dropdown } from '#/ui/forms/Dropdown';
import { useFormField } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { useExecutedLocations } from '#/features/visit/careAddress/useExecutedLocations';
import { describeOption, getOptionKey, listOptions } from './locationOptions';

/** Loads where the patient stays on the date of the form. */
const useAutomaticLocation = () => {
  const dispatch = useAppDispatch();
  const patient = useWatch({ name: 'patient' }) as Patient;
  const date = useWatch({ name: 'date' }) as string;
  const load = useCallback(
    async (signal: AbortSignal) => {
      const found = await dispatch(ExecutedLocationService.findAutomaticLocation({ patient, date }, signal));
      if (!found) {
        throw new Error('The automatic location could not be read');
      }
      return found;
    },
    // The patient object is replaced on every refresh, but her addresses change only with her version.
    // oxlint-disable-next-line react/exhaustive-deps
    [dispatch, patient.resourceId, patient.version, date],
  );
  return useFocusedLoad(load, { worksOffline: true });
};

interface Props {
  name: string;
  label: TranslationKey;
  required?: boolean;
  testID?: string;
}

/** The care address of a planned visit. While empty, it is filled in with where the patient stays on that date. */
export const ExecutedLocationFormField = ({ name, label, required, testID = '' }: Props) => {
  const { t } = useTranslation();
  const { inputField } = useStyles();
  const { value, setValue, error } = useFormField<ExecutedLocation>(name);
  const { getFieldState, resetField } = useFormContext();
  const formState = useFormState({ name });
  const patient = useWatch({ name: 'patient' }) as Patient;
  const automatic = useAutomaticLocation();
  const others = useExecutedLocations(patient.resourceId, true);
  const options = listOptions(automatic.data, others.executedLocations ?? []);

  const fillIn = useEffectEvent((location: ExecutedLocation) => {
    if (!value) {
      // Not `setValue`: the nurse hasn't changed anything.
      resetField(name, { defaultValue: location });
    }
  });
  useEffect(() => {
    if (automatic.data) {
      fillIn(automatic.data);
    }
  }, [automatic.data]);

  return (
    <>
      <Dropdown<ExecutedLocation>
        testID={testID}
        labelTestID={`${testID}_label`}
        label={label}
        required={required}
        items={options.map(location => ({ label: describeOption(location), value: location }))}
        value={value}
        transformValue={getOptionKey}
        // The visit's own location may be missing from the options: a temporary stay is one only on its own days.
        placeholder={value && describeOption(value)}
        onPress={setValue}
        error={error}
        inputStyle={value && inputField.text}
        // Errors of fields inside the location have no message here, so only the border shows them.
        dropdownContainerStyle={getFieldState(name, formState).invalid && inputField.error}
      />
      {!value && automatic.status === 'failed' && (
        <Button
          title={t('refresh')}
          actionType="secondary"
          onPress={() => {
            automatic.reload();
            others.reload();
          }}
        />
      )}
    </>
  );
};
