/*
 * Opens the upload screen for the visit and puts what was picked there into the form. Files for an
 * act join that act's wound evaluation, while other files become one new document of the visit.
 * The screen is offered only the visit's wound care acts, and it returns its result through
 * `save`.
 */
import { useNavigation } from '@react-navigation/native';
import { useFormContext } from 'react-hook-form';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useWoundEvaluations } from '#/features/visit/woundEvaluation/useWoundEvaluations';

/**
 * Counts documents and not their files. With five documents the screen still opens, with six it is
 * refused.
 */
const MAX_DOCUMENTS = 6;

/** Adds photos and documents to the visit form. They are uploaded once the visit is saved. */
export const useAddDocument = () => {
  const navigation = useNavigation();
  const { getValues, setValue } = useFormContext();
  const { findWoundDocument, findWoundEvaluation, putWoundEvaluation } = useWoundEvaluations();

  const save = (document: Document, picked: Attachment[], intervention?: Intervention) => {
    if (intervention?.resourceId) {
      const interventionResourceId = intervention.resourceId;
      // The files that the act already has come first and are kept: two earlier photos and one new
      // one make three. Passing on only the picked ones would drop the others.
      const attachment = [...(findWoundDocument(interventionResourceId)?.attachment ?? []), ...picked];
      // The order of the fields matters. The empty observations are only a default for an act
      // without an evaluation, and an existing evaluation replaces them. The act's id and the
      // document come last, so that they win over the stored ones.
      putWoundEvaluation({
        observations: [],
        ...findWoundEvaluation(interventionResourceId),
        interventionResourceId,
        documentToSave: { ...document, attachment, interventionResourceId },
      });
    } else if (picked.length > 0) {
      // Files picked together form a single document. If nothing was picked, the form stays as it
      // is.
      const added = DocumentUtil.addCountToTitle({ ...document, attachment: picked });
      // The documents are read now and not when the screen was opened, so that a change made in
      // between isn't lost.
      setValue('documents', [...((getValues() as Visit).documents ?? []), added], { shouldDirty: true });
    }
  };

  return () => {
    const { documents = [], interventions, patient, resourceId } = getValues() as Visit;
    if (documents.length >= MAX_DOCUMENTS) {
      showErrorMessage({ errorKey: ErrorMessageKey.TOO_MANY_DOCUMENTS });
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.ADD_DOCUMENT);
    navigation.navigate(Screens.UPLOAD_FILE, {
      patientResourceId: patient.resourceId,
      visitResourceId: resourceId,
      visitDocuments: documents,
      interventions: interventions.filter(({ code }) => VisitUtil.isWoundCareIntervention(code, true)),
      allowUploadWoundFile: true,
      onSave: save,
    });
  };
};
