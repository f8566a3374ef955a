import { useNavigation } from '@react-navigation/native';
import { Screens } from '#/core/navigation/Screens';
import { selectRelationshipDescription } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { PersonItem } from '#/features/patient/PersonItem';

interface Props {
  patientResourceId: string;
  contactPerson: ContactPerson;
  disabled?: boolean;
}

/** Opens the person's phone numbers. */
export const ContactPersonItem = ({ patientResourceId, contactPerson, disabled }: Props) => {
  const navigation = useNavigation();
  const relationship = useAppSelector(state => selectRelationshipDescription(state)(contactPerson));
  const { firstName, lastName, resourceId, localId } = contactPerson;
  return (
    <PersonItem
      lastName={lastName}
      firstName={firstName}
      relationship={relationship}
      disabled={disabled}
      onPress={() =>
        navigation.navigate(Screens.CONTACT_PERSON_DETAIL, {
          patientResourceId,
          // Who was added on this device keeps her own id when the server gives her another.
          contactPersonId: localId ?? resourceId ?? '',
        })
      }
    />
  );
};
