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

/** The row of a contact person, which opens her phone numbers. */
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
          // A person who was added offline keeps her `localId` when the server assigns a `resourceId`.
          contactPersonId: localId ?? resourceId ?? '',
        })
      }
    />
  );
};
