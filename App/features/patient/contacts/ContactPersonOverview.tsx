import { StyleSheet } from 'react-native';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { EmptySection } from '#/features/patient/EmptySection';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import type { TranslationKey } from '#/localisation/i18n';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { ContactPersonItem } from './ContactPersonItem';

interface Props {
  patientResourceId: string;
  contactPersons?: ContactPerson[];
  /** What stands in place of people when the server knows of none. */
  emptyText: TranslationKey;
  loading: boolean;
  /** What could not be loaded; then nobody can say that there is none. */
  failure?: string;
  onRetry: () => void;
}

/** The people of one kind around a patient, as rows of a page that scrolls by itself. They stay while they are read again. */
export const ContactPersonOverview = ({
  patientResourceId,
  contactPersons = [],
  emptyText,
  loading,
  failure,
  onRetry,
}: Props) => {
  if (contactPersons.length > 0) {
    return contactPersons.map(person => (
      <ContactPersonItem
        key={person.localId ?? person.resourceId}
        patientResourceId={patientResourceId}
        contactPerson={person}
      />
    ));
  }
  if (loading) {
    return <Spinner style={styles.spinner} />;
  }
  return failure ? <LoadFailed inline message={failure} onRetry={onRetry} /> : <EmptySection text={emptyText} />;
};

const styles = StyleSheet.create({ spinner: { padding: LayoutConstants.SPACING.L } });
