import { useContext } from 'react';
import { useFormContext } from 'react-hook-form';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { VisitContext } from '#/features/context/VisitContext';

/** The wounds that were looked at during the visit: values wait in the visit context, photos in the visit form. */
export const useWoundEvaluations = () => {
  const { woundEvaluations, addWoundEvaluation } = useContext(VisitContext);
  const { getValues, setValue } = useFormContext();
  const getDocuments = (): Document[] => (getValues() as Visit).documents ?? [];

  return {
    findWoundEvaluation: (interventionResourceId: string): WoundEvaluation | undefined =>
      woundEvaluations?.find(evaluation => evaluation.interventionResourceId === interventionResourceId),

    findWoundDocument: (interventionResourceId: string): Document | undefined =>
      getDocuments().find(document => document.interventionResourceId === interventionResourceId),

    /** Takes the place of an earlier one of the same act, and so do its photos. */
    putWoundEvaluation: (evaluation: WoundEvaluation): void => {
      addWoundEvaluation(evaluation);
      const documents = getDocuments();
      const changed = DocumentUtil.addOrReplaceWoundDocument(
        DocumentUtil.deleteWoundDocument(documents, evaluation.documentToDelete),
        evaluation.documentToSave,
      );
      if (changed.length > 0 || documents.length > 0) {
        setValue('documents', changed, { shouldDirty: true });
      }
    },
  };
};
