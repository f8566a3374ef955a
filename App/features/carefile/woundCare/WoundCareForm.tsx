/*
 * Lays out the inputs for a wound and fills their choices from the reference data in the store. It
 * holds no values and takes no props: each field is tied to the wound only by its name, so the
 * component belongs inside a FormContainer and the names must match the keys of the record.
 */
import { useTranslation } from 'react-i18next';

import { useAppSelector } from '#/core/store/hooks';
import { selectBodySites, selectWoundOrigins, selectWoundTypes } from '#/core/referenceData/referenceDataSelectors';
import { CodingTypeFormField } from '#/ui/forms/CodingTypeFormField';
import { DateFormField } from '#/ui/forms/DateFormField';
import { TextFormField } from '#/ui/forms/TextFormField';

/** The fields of one wound. Its origin and its type can also be free text. */
export const WoundCareForm = () => {
  const { t } = useTranslation();
  const origins = useAppSelector(selectWoundOrigins);
  const types = useAppSelector(selectWoundTypes);
  // Unlike origins and types, these feed a field that doesn't turn hasToSelect off, so the
  // location keeps that field's default.
  const bodySites = useAppSelector(selectBodySites);
  // Date, type and location are marked as required, origin and description are not. The container
  // passes its own validation schemas, so a change to these marks has to be matched there.
  return (
    <>
      <DateFormField name="onsetDate" label={t('carePlanScreen.woundcareInfo.woundDate')} required />
      <CodingTypeFormField
        name="cause"
        label={t('carePlanScreen.woundcareInfo.woundOrigin')}
        list={origins}
        searchable
        hasToSelect={false}
        marginTop={false}
      />
      <CodingTypeFormField
        name="identification"
        label={t('carePlanScreen.woundcareInfo.woundType')}
        list={types}
        searchable
        hasToSelect={false}
        marginTop={false}
        required
      />
      <CodingTypeFormField
        name="location"
        label={t('carePlanScreen.woundcareInfo.woundLocation')}
        list={bodySites}
        searchable
        marginTop={false}
        required
      />
      <TextFormField name="note" label={t('carePlanScreen.woundcareInfo.woundDescription')} multiline clearable />
    </>
  );
};
