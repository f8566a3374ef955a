import { useContext } from 'react';
import { useFormContext } from 'react-hook-form';

import { useAppStore } from '#/core/store/hooks';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { selectAllObservations } from '#/data/observation/observationSelectors';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitContext } from '#/features/context/VisitContext';
import { keepVisitChanges } from '#/features/visit/keepVisitChanges';

/** The wound evaluations of the open visit. Until it is saved, its form has their photos, the context the rest. */
export const useWoundEvaluations = () => {
  const { woundEvaluations, addWoundEvaluation } = useContext(VisitContext);
  const { getValues, setValue } = useFormContext();
  const { getState } = useAppStore();
  const getDocuments = (): Document[] => (getValues() as Visit).documents ?? [];

  const findWoundEvaluation = (interventionResourceId: string): WoundEvaluation | undefined =>
    woundEvaluations?.find(evaluation => evaluation.interventionResourceId === interventionResourceId);

  const findWoundDocument = (interventionResourceId: string): Document | undefined =>
    getDocuments().find(document => document.interventionResourceId === interventionResourceId);

  /**
   * Replaces an earlier evaluation of the same act, and its photos. `opened` is the visit to which these belong: what a
   * colleague has added since stays.
   */
  const putWoundEvaluation = (evaluation: WoundEvaluation, opened = getValues() as Visit): void => {
    addWoundEvaluation(evaluation);
    const changed = DocumentUtil.addOrReplaceWoundDocument(
      DocumentUtil.deleteWoundDocument(opened.documents ?? [], evaluation.documentToDelete),
      evaluation.documentToSave,
    );
    const { documents = [] } = keepVisitChanges({ ...opened, documents: changed }, opened, getValues() as Visit);
    if (documents.length > 0 || getDocuments().length > 0) {
      setValue('documents', documents, { shouldDirty: true });
    }
  };

  return {
    findWoundEvaluation,
    findWoundDocument,
    putWoundEvaluation,

    /** Moves everything to another act for the same wound, except for what she has also entered there. */
    moveWoundEvaluation: (from: string, interventionResourceId: string): void => {
      const stored = selectAllObservations(getState()).filter(other => other.interventionResourceId === from);
      const entered = findWoundEvaluation(from)?.observations;
      const moved = ObservationUtil.mergeStoredAndCurrentVisitObservations(entered, stored);
      const document = findWoundDocument(from);
      const ownDocument = findWoundDocument(interventionResourceId);
      // Stored files can't change to another document: new ones join them.
      const areStored = [document, ownDocument].map(each => isNotBlank(each?.resourceId));
      const photos = areStored.every(Boolean) ? undefined : document;
      if (moved.length === 0 && !photos) {
        return;
      }
      const own = findWoundEvaluation(interventionResourceId)?.observations ?? [];
      const added = moved.filter(({ codeText }) => !own.some(other => other.codeText === codeText));
      putWoundEvaluation({ interventionResourceId: from, observations: [], documentToDelete: photos });
      putWoundEvaluation({
        interventionResourceId,
        observations: [...own, ...added.map(observation => ({ ...observation, interventionResourceId }))],
        documentToDelete: photos && ownDocument,
        documentToSave: photos && {
          ...(areStored[0] ? photos : (ownDocument ?? photos)),
          interventionResourceId,
          attachment: [...(ownDocument?.attachment ?? []), ...photos.attachment],
        },
      });
    },
  };
};
