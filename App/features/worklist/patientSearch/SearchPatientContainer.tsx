import { useCallback, useState } from 'react';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { quickSearch } from '#/data/patient/patientSearchAsyncThunks';
import type { Patient } from '#/foundation/records/Patient';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { SearchPatient } from './SearchPatient';

/** Finds a patient, to open the file or to pass to the screen that opened this one. */
export const SearchPatientContainer = ({ navigation, route }: ScreenProps<'SearchPatient'>) => {
  const onPressItem = route.params?.onPressItem;
  const dispatch = useAppDispatch();
  const canGoBack = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), DISPLAY_WORKLIST);
  const openForm = useCanOpen()(Screens.PATIENT_FORM);
  const [query, setQuery] = useState('');

  const search = useCallback(async () => {
    const result = await dispatch(quickSearch(query));
    if (!quickSearch.fulfilled.match(result)) {
      throw result.payload;
    }
    return { patients: result.payload, isDeviceOnly: result.meta.isDeviceOnly };
  }, [dispatch, query]);
  // The search bar reports no text that is too short.
  const isSearched = query !== '';
  // A search on this device only is repeated once the server can be asked.
  const { data, isLoading, reload } = useFocusedLoad(isSearched ? search : undefined, { worksOffline: true });

  const openPatient = (patient: Patient) => {
    if (!navigation.isFocused()) {
      // Ignored: a double tap would open the patient twice.
    } else if (onPressItem) {
      onPressItem(patient);
    } else {
      dispatch(addOrUpdatePatient(patient));
      navigation.navigate(Screens.PATIENT_DETAIL, { patientId: patient.resourceId });
    }
  };

  return (
    <SearchPatient
      isSearched={isSearched}
      loading={!data || (isLoading && data.patients.length === 0)}
      searchResults={data?.patients ?? []}
      isDeviceOnly={data?.isDeviceOnly ?? false}
      canGoBack={canGoBack}
      onSearch={(text = '') => setQuery(text)}
      onRetry={reload}
      onPressItem={openPatient}
      onAdd={openForm && (() => openForm())}
    />
  );
};
