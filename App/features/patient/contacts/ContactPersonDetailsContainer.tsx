/*
 * Shows one contact person with both phone numbers, and offers editing to nurses with the right
 * for that kind of contact. The route supplies only ids; the person is read from the store and the
 * rights come from PatientContext. Editing opens the contact person form with the record shown
 * here.
 */
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { UPDATE_CARE_TEAM_MEMBER, UPDATE_RELATED_PERSONS } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectContactPerson } from '#/data/contactPerson/contactPersonSelectors';
import { isCareTeamMember } from '#/data/contactPerson/ContactPersonUtil';
import { PatientContext } from '#/features/context/PatientContext';
import { EditHeader } from '#/ui/components/EditHeader';
import { PatientPage } from '#/ui/components/PatientPage';
import { useStyles } from '#/ui/styles/useStyles';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { PhoneDetailInfoLine } from '#/features/patient/PhoneDetailInfoLine';
import { ContactPersonItem } from './ContactPersonItem';

/** The phone numbers of a patient's contact person. */
export const ContactPersonDetailsContainer = ({ navigation, route }: ScreenProps<'ContactPersonDetails'>) => {
  const { patientResourceId, contactPersonId } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const { accessRights } = useContext(PatientContext);
  // Subscribes to the store rather than taking a copy from the route, so a change to this contact
  // is shown on return from the form.
  const contactPerson = useAppSelector(state =>
    selectContactPerson(state, { patientId: patientResourceId, contactPersonId }),
  );
  const goBack = () => navigation.goBack();
  // The person may be absent from the store, for instance after being removed. From here on
  // `contactPerson` is defined, which the rights check and the form rely on.
  if (!contactPerson) {
    return <EmptyNotFoundContent messageKey="patientDetailScreen.patientNotFound" onBackButtonToggle={goBack} />;
  }

  // Care team members and private contacts have separate update rights, so a nurse may be able to
  // edit one kind and not the other.
  const canEdit = AccessRightUtil.hasAccess(
    accessRights,
    isCareTeamMember(contactPerson) ? UPDATE_CARE_TEAM_MEMBER : UPDATE_RELATED_PERSONS,
  );
  // Hands over the whole record, so the form can start from the current values.
  const edit = () => navigation.navigate(Screens.CONTACT_PERSON_FORM, { patientResourceId, contactPerson });
  // Without the right to edit, the header receives no handler. The phone lines are rendered even
  // for blank numbers, as PhoneDetailInfoLine then leaves out the call icons.
  return (
    <PatientPage patientResourceId={patientResourceId}>
      <EditHeader headerText={t('contactPersonDetailScreen.title')} onPress={canEdit ? edit : undefined} />
      <ScrollView contentContainerStyle={container.column}>
        <ContactPersonItem patientResourceId={patientResourceId} contactPerson={contactPerson} disabled />
        <PhoneDetailInfoLine
          label={t('contactPersonDetailScreen.phone')}
          value={contactPerson.telephone}
          showAnonymousCallIcon
          testID="telephone"
        />
        <PhoneDetailInfoLine
          label={t('contactPersonDetailScreen.cellPhone')}
          value={contactPerson.cellphone}
          showAnonymousCallIcon
          testID="cellphone"
        />
      </ScrollView>
    </PatientPage>
  );
};
