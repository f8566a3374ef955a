/*
 * A questionnaire page with a single question. The answer is kept here and decides whether there
 * are changes and whether saving is possible; useSaving supplies both the save and the leave
 * handler.
 */
import { useState } from 'react';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useSaving } from '#/ui/forms/useSaving';
import { SAMPLE_PATIENT_ID } from '#/ui/gallery/galleryStore';

const SAVING_TIME = 500;

export const SampleQuestionnaire = () => {
  // An empty string means unanswered, so clearing the text also withdraws the unsaved change.
  const [answer, setAnswer] = useState('');
  const { save, leave } = useSaving();
  // Stands in for a request: each call creates a new promise that resolves after SAVING_TIME and
  // never rejects.
  const send = () => new Promise(resolve => setTimeout(resolve, SAVING_TIME));
  return (
    <QuestionnairePage
      patientResourceId={SAMPLE_PATIENT_ID}
      title="Vragenlijst"
      hasChanges={answer !== ''}
      onLeave={leave}
      canSave={answer !== ''}
      onSave={() => save({ answers: answer, send, errorKey: ErrorMessageKey.DEFAULT })}
    >
      <FieldScrollView>
        <InputWithLabel label="Hoe slaapt de patiënt?">
          <TextInputField aria-label="Hoe slaapt de patiënt?" value={answer} onChangeText={setAnswer} />
        </InputWithLabel>
      </FieldScrollView>
    </QuestionnairePage>
  );
};
