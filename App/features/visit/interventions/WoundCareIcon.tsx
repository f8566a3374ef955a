/*
 * Shows the icon that opens the wound of an act, coloured by whether anything was recorded for it.
 * `useHasEvaluation` combines three sources: the documents in the visit form, the evaluation held
 * by `useWoundEvaluations`, and the observations in the store. Focus on the screen triggers a
 * request for the observations, while the icon itself only reads what the store has. It must be
 * rendered inside the visit form, because it watches a field of it.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useWatch } from 'react-hook-form';

import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { findObservationsByIntervention } from '#/data/observation/observationAsyncThunks';
import { selectWoundObservations } from '#/data/observation/observationSelectors';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { TestIds } from '#/ui/testIds/TestIds';
import { useWoundEvaluations } from '#/features/visit/woundEvaluation/useWoundEvaluations';
import { interventionIconStyle } from './interventionIconStyle';

interface Props {
  intervention: Intervention;
  patientResourceId: string;
  onPress: () => void;
  /** The row's test id. */
  testID: string;
}

const useHasEvaluation = (intervention: Intervention, patientId: string): boolean => {
  const { resourceId: interventionResourceId = '', carePlanResourceId, woundConditionResourceId } = intervention;
  const dispatch = useAppDispatch();
  const canPerformOnline = useCanPerformOnline();
  const stored = useAppSelector(state => selectWoundObservations(state, patientId, interventionResourceId));
  const documents = (useWatch({ name: 'documents' }) ?? []) as Document[];
  const evaluation = useWoundEvaluations().findWoundEvaluation(interventionResourceId);
  // Without its own id, a care plan and a wound, an act has nothing to look up.
  const isLinked = Boolean(interventionResourceId && carePlanResourceId && woundConditionResourceId);

  // The effect runs on focus, and again when the callback changes while the screen has focus.
  // Without `useCallback` that would be after every render, with a new request each time.
  useFocusEffect(
    useCallback(() => {
      // When the connection returns, `canPerformOnline` changes the callback, so the skipped
      // request is still made.
      if (!isLinked || !canPerformOnline) {
        return undefined;
      }
      const request = new AbortController();
      void dispatch(
        findObservationsByIntervention({
          patientId,
          interventionResourceId,
          set: ObservationSet.WOUND,
          abortSignal: request.signal,
        }),
      );
      // Runs on blur, on unmount and before the effect runs again, so that a request for a former
      // act or patient doesn't go on.
      return () => request.abort();
    }, [dispatch, patientId, interventionResourceId, isLinked, canPerformOnline]),
  );

  // A photo counts only for a linked act, whereas values count for an act without a wound too.
  const hasDocument =
    isLinked && documents.some(document => document.interventionResourceId === interventionResourceId);
  // An evaluation in the form counts as soon as it exists. Stored observations need at least one
  // with a value.
  const hasValues = evaluation !== undefined || stored.some(({ value }) => ObservationUtil.hasValue(value));
  return hasDocument || hasValues;
};

/** Opens the wound that the act treats. Coloured once the wound has an evaluation or a photo. */
export const WoundCareIcon = ({ intervention, patientResourceId, onPress, testID }: Props) => {
  const colors = useColors();
  const hasEvaluation = useHasEvaluation(intervention, patientResourceId);
  return (
    <PressableIcon
      testID={`${testID}_${TestIds.task.OPTION}${IconType.WOUNDCARE}`}
      icon={IconType.WOUNDCARE}
      size={LayoutConstants.ICON_SIZE.SMALL}
      color={hasEvaluation ? colors.woundCare : colors.disabled}
      onPress={onPress}
      style={interventionIconStyle}
    />
  );
};
