import { useEffect, useEffectEvent } from 'react';

import { useAppSelector } from '#/core/store/hooks';
import { selectCardInserted, selectEidData, selectReaderConnected } from '#/data/eid/eidSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Patient } from '#/foundation/records/Patient';

interface Options {
  patient: Patient;
  /** Whether a card that is read now is meant for this form. */
  isAwaited: boolean;
  onCardNumber: (cardNumber: string) => void;
}

/** Hands over the number of the patient's card: when it is read, or when the nurse asks for the one in the reader. */
export function usePatientCard({ patient, isAwaited, onCardNumber }: Options) {
  const hasReader = useAppSelector(selectReaderConnected);
  const isInserted = useAppSelector(selectCardInserted);
  const { ssin, cardNumber } = useAppSelector(selectEidData) ?? {};

  const take = () => {
    // The nurse's own card is often in the reader.
    if (ssin && patient.ssin && ssin !== patient.ssin) {
      showErrorMessage({ errorKey: ErrorMessageKey.FALSE_EID });
    } else if (cardNumber) {
      onCardNumber(cardNumber);
    }
  };
  const takeAwaited = useEffectEvent(() => {
    if (isAwaited) {
      take();
    }
  });
  useEffect(() => {
    if (cardNumber) {
      takeAwaited();
    }
  }, [ssin, cardNumber]);

  /** Absent without a reader: then the number is typed. */
  return { readCard: hasReader ? take : undefined, canReadCard: isAwaited && isInserted && Boolean(cardNumber) };
}
