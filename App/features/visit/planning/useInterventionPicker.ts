/*
 * Prepares the list of acts while the form is in focus, so that the picker can open with a list
 * that is loaded or on its way. `choices` holds the promise of that list: the focus effect fills
 * it, a change of date clears it, and `load` awaits it when the picker asks. Searches go to the
 * service separately. Both results pass through `addProposals`, which adds the draft prescriptions
 * seen on this visit, and the confirmed choice goes to `onConfirm`.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useFormContext, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import type { OptionPickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch } from '#/core/store/hooks';
import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { useStyles } from '#/ui/styles/useStyles';
import { enrichInterventions } from '#/features/carefile/prescriptionProposal/enrichInterventions';
import { InterventionConceptService } from '#/features/visit/interventions/InterventionConceptService';
import { InterventionFormatter } from '#/features/visit/interventions/InterventionFormatter';

const { ACTIVE, DRAFT } = InterventionRequestStatus;

/**
 * Resolves to undefined when no list could be obtained. An empty list is a valid answer.
 */
type Choices = Promise<InterventionConcept[] | undefined>;

/** Returns the function that opens the list of care acts for the visit form. */
export const useInterventionPicker = (onConfirm: (chosen: InterventionConcept[]) => void) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text: textStyles } = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { getValues } = useFormContext();
  const date = useWatch({ name: 'date' }) as string;
  // A promise rather than a list, so that `load` can wait for a request that is still running
  // instead of sending a second one.
  const choices = useRef<Choices>(undefined);

  // Changes with the date, and thereby restarts both effects below. Without `text` it fetches the
  // full list.
  const find = useCallback(
    (text?: string, signal?: AbortSignal): Choices => {
      const { patient } = getValues() as Visit;
      const { ON_EXECUTE_VISIT_MOBILE } = InterventionScope;
      return dispatch(
        InterventionConceptService.findInterventionsForPatient(
          patient.resourceId,
          ON_EXECUTE_VISIT_MOBILE,
          date,
          text,
          signal,
        ),
      );
    },
    [dispatch, getValues, date],
  );
  // Another day has other prescriptions.
  useEffect(
    () => () => {
      // This cleanup runs before that of the focus effect, which then no longer finds its own
      // request here and aborts it. The list of the former day can't be shown for the new one.
      choices.current = undefined;
    },
    [find],
  );
  // Refetches on focus: an act may have been prescribed on the screen that was open.
  useFocusEffect(
    useCallback(() => {
      let isLatest = true;
      const request = new AbortController();
      const found = find(undefined, request.signal);
      // The previous list is used until the new one has loaded.
      choices.current ??= found;
      void found.then(list => {
        // A failed refetch leaves the previous list in place, and a request that was overtaken by
        // a newer one can't overwrite it.
        if (list && isLatest) {
          choices.current = found;
        }
      });
      return () => {
        // Set even if the request goes on: when it is already in `choices`, it needs no further
        // assignment.
        isLatest = false;
        // The list of acts may be waiting for this one.
        if (choices.current !== found) {
          request.abort();
        }
      };
    }, [find]),
  );

  /** The prescriptions that were proposed on this visit. When their act is removed and added again, it comes with them. */
  const proposals = useRef<Record<string, InterventionRequest>>({});
  const interventions = useWatch({ name: 'interventions' }) as Intervention[] | undefined;
  useEffect(() => {
    for (const { code, interventionRequest } of interventions ?? []) {
      // Acts are remembered as soon as they appear with a draft, and stay remembered after they
      // have been removed from the form.
      if (interventionRequest?.status === DRAFT) {
        // The first draft for an act code is kept; later ones with the same code don't replace it.
        proposals.current[code.code] ??= { ...interventionRequest, code };
      }
    }
  }, [interventions]);
  const addProposals = (found: InterventionConcept[]) => enrichInterventions(found, Object.values(proposals.current));

  const getIcon = ({ interventionRequest }: InterventionConcept) => {
    // Acts without a prescription, or with one in another status, get no icon.
    switch (interventionRequest?.status) {
      case ACTIVE:
        return { icon: IconType.PRESCRIPTION, color: colors.highlightIcon };
      case DRAFT:
        return { icon: IconType.PRESCRIPTION, color: colors.secondaryIcon };
      default:
        return undefined;
    }
  };

  const load = async () => {
    let list = await choices.current;
    if (!list) {
      // Reached when nothing was requested yet or the request failed. Storing the new promise lets
      // the next opening reuse it. It has no abort signal, so losing focus doesn't stop it.
      choices.current = find();
      list = await choices.current;
    }
    if (!list) {
      // The service reports failure as undefined; throwing turns that into a rejected promise for
      // the picker.
      throw new Error('The care acts could not be loaded');
    }
    // Added on each load and not stored in `choices`, so drafts that appeared after the fetch are
    // included.
    return addProposals(list);
  };

  // Reads the patient when pressed, not when rendered.
  return () => {
    const params: OptionPickerParams<InterventionConcept> = {
      patientResourceId: (getValues() as Visit).patient.resourceId,
      load,
      translateItems: false,
      title: t('visitForm.addInterventions'),
      canSelectMultiple: true,
      mapSearchResults: InterventionFormatter.formatOption,
      // One act may have been prescribed for several wounds, or with several medicines.
      getDescription: ({ woundCondition, interventionRequest }) =>
        InterventionFormatter.formatDescriptions({
          woundConditionDescription: woundCondition?.location?.codeText,
          interventionRequest,
        })
          .filter(isNotBlank)
          .join('\n') || undefined,
      getIcon,
      descriptionStyle: textStyles.medication,
      searchable: true,
      onSearch: async text => {
        // The result isn't stored in `choices`, so a search never replaces the full list.
        const found = await find(text);
        if (!found) {
          throw new Error('The care acts could not be searched');
        }
        return addProposals(found);
      },
      onConfirm,
    };
    navigation.navigate(Screens.OPTION_LIST, params);
  };
};
