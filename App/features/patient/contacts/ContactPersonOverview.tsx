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
  /** Shown when the server answers that there are none. */
  emptyText: TranslationKey;
  loading: boolean;
  /** The error message, if loading failed. */
  failure?: string;
  onRetry: () => void;
}

/** Contact persons of one kind, as rows without a scroll view of their own. They stay visible while they reload. */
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
