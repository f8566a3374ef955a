import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Patient } from '#/foundation/records/Patient';
import { useLocalEidReader } from './useLocalEidReader';

interface Options {
  patient: Patient;
  /** Whether the form is ready for the card. */
  isAwaited: boolean;
  onCardNumber: (cardNumber: string) => void;
}

/** Reads the number of the patient's card when it is inserted, or when the nurse presses the button. */
export function usePatientCard({ patient, isAwaited, onCardNumber }: Options) {
  const { cardInserted, reading, readEidCard, renderLoading } = useLocalEidReader({
    isAwaited,
    onRead({ ssin, cardNumber }) {
      // The nurse's own card is often in the reader.
      if (patient.ssin && ssin !== patient.ssin) {
        showErrorMessage({ errorKey: ErrorMessageKey.FALSE_EID });
      } else if (cardNumber) {
        onCardNumber(cardNumber);
      }
    },
  });
  return {
    readCard: () => void readEidCard(),
    canReadCard: isAwaited && cardInserted && !reading,
    renderLoading,
  };
}
