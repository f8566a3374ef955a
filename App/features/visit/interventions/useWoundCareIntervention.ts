/*
 * Links acts to the wounds that they treat. A new wound is recorded in its own form, comes back
 * through a callback, is put on the act as two fields, and is then evaluated in a second form. For
 * wound care that wasn't executed, a supervision can be added that takes over the wound and the
 * evaluation. The visit is read from the surrounding form at the moment it is needed, while
 * changes to the acts go through `changeInterventions`.
 */
import { useNavigation } from '@react-navigation/native';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { CREATE_WOUND_CONDITION } from '#/core/accessRights/accessRightLists';
import { Screens } from '#/core/navigation/Screens';
import { selectAdditionalInterventionCodes } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { describeWoundCondition, type WoundCondition } from '#/foundation/records/WoundCondition';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useWoundEvaluations } from '#/features/visit/woundEvaluation/useWoundEvaluations';
import { InterventionFormatter } from './InterventionFormatter';
import { markIntervention } from './interventionStatuses';
import { useInterventions } from './useInterventions';
import { VisitWoundCareService } from './VisitWoundCareService';

/**
 * Partial, so that it can be spread over an act or passed to `markIntervention` along with a
 * status.
 */
const toWoundFields = (wound: WoundCondition): Partial<Intervention> => ({
  woundConditionResourceId: wound.resourceId,
  woundConditionDescription: describeWoundCondition(wound),
});

/** Returns a function that opens the evaluation of an act's wound. Must be used inside the visit form. */
export const useEvaluateWound = () => {
  const navigation = useNavigation();
  const { getValues } = useFormContext();
  const { putWoundEvaluation } = useWoundEvaluations();

  return (act: Intervention, wound?: WoundCondition) => {
    // Read on the call and not while rendering, so that the form's latest values are used.
    // `onSave` hands over this same visit, as read when the evaluation was opened.
    const visit = getValues() as Visit;
    navigation.navigate(Screens.WOUND_EVALUATION_FORM, {
      patientResourceId: visit.patient.resourceId,
      location: InterventionFormatter.formatWoundLocation(act, wound),
      interventionResourceId: act.resourceId ?? '',
      interventionName: act.code.description,
      visit,
      woundConditionResourceId: act.woundConditionResourceId,
      carePlanResourceId: act.carePlanResourceId,
      onSave: evaluation => putWoundEvaluation(evaluation, visit),
    });
  };
};

/** For an act that treats a wound: opens the wound's forms, and adds the supervision that can replace the act. */
export const useWoundCareIntervention = (intervention: Intervention) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { getValues } = useFormContext();
  const { interventions, changeInterventions } = useInterventions();
  const supervisionConcepts = useAppSelector(selectAdditionalInterventionCodes);
  const evaluateWound = useEvaluateWound();
  const { moveWoundEvaluation } = useWoundEvaluations();
  const { carePlanResourceId, woundConditionResourceId } = intervention;
  // An act that has a wound already never asks for another one. This also decides whether a
  // supervision starts with the form for a new wound.
  const canRecordWound = useHasAccess(CREATE_WOUND_CONDITION) && !woundConditionResourceId;

  // The callback travels as a route parameter and gets the saved wound, so what follows a new
  // wound is up to the caller.
  const askForWound = (onSaved: (wound: WoundCondition) => void) =>
    navigation.navigate(Screens.WOUNDCARE_FORM, {
      patientResourceId: (getValues() as Visit).patient.resourceId,
      carePlanId: carePlanResourceId ?? '',
      onSaved,
    });

  /** It gets what she has already recorded of the wound. */
  const addSupervision = (wound?: WoundCondition): Intervention | undefined => {
    // Marking the act and adding the supervision happen in one change, because the supervision is
    // made from the act as it is after the marking. Without a wound, only the status is passed on.
    changeInterventions(present => {
      const linked = markIntervention(
        present,
        intervention,
        InterventionStatus.NOT_EXECUTED,
        wound && toWoundFields(wound),
      );
      // `intervention` comes from the last render and lacks the wound fields that were just added,
      // so the marked copy is looked up in the new list.
      const woundCare = linked.find(({ resourceId }) => resourceId === intervention.resourceId) ?? intervention;
      return VisitWoundCareService.addWoToeIntervention(woundCare, linked, supervisionConcepts, {
        executor: getValues('executor'),
      });
    });
    // The change yields a whole list, so the supervision has to be found in the form again, which
    // relies on the form being updated by now. It is matched by care plan and wound: a wound saved
    // a moment ago counts before the one that the act had.
    const supervision = (getValues() as Visit).interventions.find(other =>
      VisitWoundCareService.isLinkedWoToeIntervention(other, {
        carePlanResourceId,
        woundConditionResourceId: wound?.resourceId ?? woundConditionResourceId,
      }),
    );
    // An evaluation moves from one act's id to another's, so without both ids it isn't moved.
    if (intervention.resourceId && supervision?.resourceId) {
      moveWoundEvaluation(intervention.resourceId, supervision.resourceId);
    }
    return supervision;
  };

  const superviseNewWound = () =>
    askForWound(wound => {
      // The supervision has to exist before the evaluation opens, because the evaluation is
      // entered for the supervision and not for the act that wasn't done. If none is found, no
      // form follows.
      const supervision = addSupervision(wound);
      if (supervision) {
        evaluateWound(supervision, wound);
      }
    });

  return {
    /** The wound must be recorded before the act can be marked as executed. */
    needsWound:
      canRecordWound && VisitUtil.isWoundCareIntervention(intervention.code, true) && Boolean(carePlanResourceId),

    // Calls the function from `useEvaluateWound`, not itself: a property name isn't a variable in
    // its own body.
    evaluateWound: () => evaluateWound(intervention),

    /** Opens the form for a new wound, then its evaluation. `link` is only called once the wound was saved. */
    recordWound: (link: (woundFields: Partial<Intervention>) => void) =>
      askForWound(wound => {
        // The same fields are used twice: `link` stores them, and the copy for the evaluation
        // needs them because `intervention` is still the act from before. Without them, the
        // evaluation would open without the new wound's id.
        const woundFields = toWoundFields(wound);
        link(woundFields);
        evaluateWound({ ...intervention, ...woundFields }, wound);
      }),

    /** For wound care that was marked as not executed. */
    suggestSupervision: () => {
      if (!VisitWoundCareService.canAddWoToeIntervention(intervention, interventions, supervisionConcepts)) {
        return;
      }
      // Declining changes nothing. Agreeing first asks for the wound if one can be recorded, and
      // opens the evaluation after it. Otherwise the supervision is added at once with the act's
      // own wound, and no form opens. The arrow function keeps an argument of `onPress` from being
      // taken for a wound.
      showAlertWithButtons(t('task.addSupervisionOnWoundCareTitle'), t('task.addSupervisionOnWoundCareMessage'), [
        { text: t('no') },
        { text: t('yes'), onPress: canRecordWound ? superviseNewWound : () => addSupervision() },
      ]);
    },
  };
};
