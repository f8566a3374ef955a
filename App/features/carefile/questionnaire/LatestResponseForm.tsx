/*
 * Joins the parts of a questionnaire that a nurse fills in: `useNextResponse` holds the response
 * with its loading and saving, `QuestionnaireForm` edits it, and `ResponsePlaceholder` stands in
 * while there is none. What is added here is the check before saving. The open groups and the
 * incomplete question are kept as state, so that a failed check can open the right groups and
 * point the form at the field.
 */
import { useState } from 'react';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { useNextResponse } from '#/features/carefile/useNextResponse';
import { QuestionnaireForm } from './QuestionnaireForm';
import type { OpenGroups } from './QuestionnaireValue';
import { ResponsePlaceholder } from './ResponsePlaceholder';

interface Props {
  patientResourceId: string;
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  title: string;
  loadErrorKey: ErrorMessageKey;
  saveErrorKey: ErrorMessageKey;
  spinnerTestID: string;
}

/** A questionnaire that starts from the patient's last answers and saves them as a new response. */
export const LatestResponseForm = ({
  patientResourceId,
  visitResourceId,
  questionnaire,
  title,
  loadErrorKey,
  saveErrorKey,
  spinnerTestID,
}: Props) => {
  const canEdit = useHasAccess(CREATE_QUESTIONNAIRE);
  const { response, change, status, reload, canSave, save, leave } = useNextResponse({
    patientResourceId,
    visitResourceId,
    questionnaire,
    loadErrorKey,
    saveErrorKey,
  });

  const [openGroups, setOpenGroups] = useState<OpenGroups>([]);
  const [gap, setGap] = useState<QuestionnaireItem>();

  const submit = () => {
    // The path runs from the outermost group to the incomplete question, and is empty when nothing
    // is missing.
    const path = QuestionnaireUtil.findGap(response?.item);
    if (path.length > 0) {
      // The last element is the question itself, so only the groups around it are opened. A path
      // with the ids "A", "B" and "C" opens "A" and "B". Without this the field might not be on
      // screen to take the focus.
      setOpenGroups(path.slice(0, -1).map(({ linkId }) => linkId));
      // The field gets the focus again at each press.
      setGap(undefined);
      // Set in the same handler, both updates would end up in one render, and a second press would
      // change nothing. The timeout lets the render without a gap come first.
      setTimeout(() => setGap(path.at(-1)));
      showErrorMessage({ errorKey: ErrorMessageKey.INVALID_QUESTIONNAIRE });
      return;
    }
    save();
  };

  // For a nurse who can edit, a loaded response counts as a change even before she answers
  // anything. Without that right there is no save handler.
  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={title}
      hasChanges={canEdit && response !== undefined}
      onLeave={leave}
      canSave={canSave}
      onSave={canEdit ? submit : undefined}
      unavailableOffline={false}
    >
      {response ? (
        <QuestionnaireForm
          questionnaire={response}
          onChange={change}
          openGroups={openGroups}
          onOpenGroupsChange={setOpenGroups}
          gap={gap}
        />
      ) : (
        <ResponsePlaceholder
          status={status}
          reload={reload}
          loadErrorKey={loadErrorKey}
          spinnerTestID={spinnerTestID}
        />
      )}
    </QuestionnairePage>
  );
};
