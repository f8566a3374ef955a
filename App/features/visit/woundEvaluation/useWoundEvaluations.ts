import { useContext } from 'react';
import { useFormContext } from 'react-hook-form';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { isBlank } from '#/foundation/util/TextUtil';
import { VisitContext } from '#/features/context/VisitContext';

/** The wounds that were looked at during the visit: values wait in the visit context, photos in the visit form. */
export const useWoundEvaluations = () => {
  const { woundEvaluations, addWoundEvaluation } = useContext(VisitContext);
  const { getValues, setValue } = useFormContext();
  const getDocuments = (): Document[] => (getValues() as Visit).documents ?? [];

  const findWoundEvaluation = (interventionResourceId: string): WoundEvaluation | undefined =>
    woundEvaluations?.find(evaluation => evaluation.interventionResourceId === interventionResourceId);

  const findWoundDocument = (interventionResourceId: string): Document | undefined =>
    getDocuments().find(document => document.interventionResourceId === interventionResourceId);

  /** Takes the place of an earlier one of the same act, and so do its photos. */
  const putWoundEvaluation = (evaluation: WoundEvaluation): void => {
    addWoundEvaluation(evaluation);
    const documents = getDocuments();
    const changed = DocumentUtil.addOrReplaceWoundDocument(
      DocumentUtil.deleteWoundDocument(documents, evaluation.documentToDelete),
      evaluation.documentToSave,
    );
    if (changed.length > 0 || documents.length > 0) {
      setValue('documents', changed, { shouldDirty: true });
    }
  };

  return {
    findWoundEvaluation,
    findWoundDocument,
    putWoundEvaluation,

    /** To another act for the same wound, whose own values stay. What the server has already isn't moved. */
    moveWoundEvaluation: (from: string, interventionResourceId: string): void => {
      const moved = findWoundEvaluation(from)?.observations ?? [];
      const document = findWoundDocument(from);
      const photos = document && isBlank(document.resourceId) ? document : undefined;
      if (moved.length === 0 && !photos) {
        return;
      }
      const own = findWoundEvaluation(interventionResourceId)?.observations ?? [];
      const added = moved.filter(({ codeText }) => !own.some(other => other.codeText === codeText));
      const ownDocument = findWoundDocument(interventionResourceId);
      putWoundEvaluation({ interventionResourceId: from, observations: [], documentToDelete: photos });
      putWoundEvaluation({
        interventionResourceId,
        observations: [...own, ...added.map(observation => ({ ...observation, interventionResourceId }))],
        documentToSave: photos && {
          ...(ownDocument ?? photos),
          interventionResourceId,
          attachment: [...(ownDocument?.attachment ?? []), ...photos.attachment],
        },
      });
    },
  };
};
