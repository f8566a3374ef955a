/*
 * Guides the nurse through three steps: an introduction, a form for each act without a
 * prescription, and a summary. The acts arrive in the route parameters and those without a
 * prescription are set apart once, at the start. Each saved form adds a proposal, and the number
 * of proposals decides which act comes next and when the summary is reached. Finishing, or
 * skipping from the first step, combines the proposals with the full list of acts, passes the
 * result to the caller's setInterventions and closes the screen.
 */
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import type { ScreenProps } from '#/core/navigation/routes';
import { InterventionRequestAPI } from '#/data/intervention/InterventionRequestAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import {
  defaultProposedInterventionRequest,
  mapPrescriptionProposalFormToRequest,
  proposedInterventionRequestValidation,
  type PrescriptionProposal,
} from '#/foundation/records/PrescriptionProposal';
import { IconType } from '#/foundation/theme/IconType';
import { Transformer } from '#/foundation/util/Transformer';
import { Button } from '#/ui/components/Button';
import { Header } from '#/ui/components/Header';
import { BaseFormContainer } from '#/ui/forms/BaseFormContainer';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { StepPager } from '#/ui/wizard/StepPager';
import { Steps } from '#/ui/wizard/Steps';
import { useActiveStepScrollHandler } from '#/ui/wizard/useActiveStepScrollHandler';
import { PatientContext } from '#/features/context/PatientContext';
import { VisitContext } from '#/features/context/VisitContext';
import { enrichInterventions } from './enrichInterventions';
import { SuggestPrescriptionProposalStep } from './SuggestPrescriptionProposalStep';
import { SuggestPrescriptionProposalStepContent } from './SuggestPrescriptionProposalStepContent';

const ids = TestIds.suggestPrescriptionProposals;
const { INTRO, CREATION, SUMMARY } = SuggestPrescriptionProposalStep;

interface ProposalFormProps {
  patientResourceId: string;
  intervention: InterventionConcept;
  /**
   * Also runs when saving leads to the next act, so the parent decides what follows, not the form.
   */
  onSubmit: (proposal: PrescriptionProposal) => Promise<void>;
}

/**
 * Serves one act during its lifetime. The parent gives it a new key for the next act, which mounts
 * a new form with empty state.
 */
const ProposalForm = ({ patientResourceId, intervention, onSubmit }: ProposalFormProps) => {
  const { t } = useTranslation();
  const { flexContainer } = useStyles();
  // Computed once per mount, so that a render of the parent doesn't produce new default values
  // while the nurse is typing. A changed act has no effect here without a new key.
  const [defaultValues] = useState(() => defaultProposedInterventionRequest(patientResourceId, intervention));
  return (
    <BaseFormContainer<PrescriptionProposal>
      defaultValues={defaultValues}
      schema={proposedInterventionRequestValidation}
      onSubmit={onSubmit}
    >
      {({ handleSubmit, submitting }) => (
        <>
          <FieldScrollView>
            <SuggestPrescriptionProposalStepContent
              step={CREATION}
              currentIntervention={intervention}
              interventions={[intervention]}
            />
          </FieldScrollView>
          <ButtonBar>
            <Button
              testID={ids.savePrescriptionButton}
              title={t('suggestPrescriptionProposals.savePrescriptionButton')}
              styleType="flexible"
              containerStyle={flexContainer}
              iconRight={IconType.SAVE}
              loading={submitting}
              onPress={handleSubmit}
            />
          </ButtonBar>
        </>
      )}
    </BaseFormContainer>
  );
};

/** Proposes prescriptions for the acts that lack one, before they are added to a visit. */
export const SuggestPrescriptionProposalsContainer = ({
  navigation,
  route,
}: ScreenProps<'SuggestPrescriptionProposalsContainer'>) => {
  // The last parameter is the visit being planned, if there is one. The outcome goes back through
  // setInterventions, as this screen doesn't save the visit itself.
  const { interventions, setInterventions, carePlans, visit: newVisit } = route.params;
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  const { visit: openVisit } = useContext(VisitContext);
  const { patientResourceId: selectedPatientId } = useContext(PatientContext);
  // A visit that is being planned takes precedence over one that is open elsewhere.
  const visit = newVisit ?? openVisit;
  // The patient of the visit goes before the selected one, so that the proposals belong to the
  // same patient as the visit.
  const patientResourceId = visit?.patient?.resourceId ?? selectedPatientId ?? '';
  // Fixed at the first render, because position counts through this list. If it shrank while
  // proposals were being added, acts would be passed over.
  const [pending] = useState(() => interventions.filter(({ interventionRequest }) => !interventionRequest));
  // Grows in the order of pending: while acts are left, its length is the index of the act to
  // handle next.
  const [proposals, setProposals] = useState<InterventionRequest[]>([]);
  // Steps are counted from 1: the buttons below belong to steps 1 and 3, and the form brings its
  // own for step 2.
  const { activeStep, onPressNextStep, ...pager } = useActiveStepScrollHandler();
  // Proposals are made from the second step on.
  const goBack = useFormGuard(() => activeStep > 1, navigation.goBack);
  // Stays at the last one after it is saved, so that the form doesn't disappear while its page slides away.
  const position = Math.min(proposals.length, pending.length - 1);
  // With three acts pending, 0, 1, 2 and 3 proposals give positions 0, 1, 2 and again 2. With none
  // pending the position is -1, so this is undefined and no form is rendered.
  const currentIntervention = pending[position];

  // A failure changes neither the proposals nor the step, so the same form stays and can be
  // submitted again. The error isn't thrown on, so the promise given to the form resolves in both
  // cases.
  const create = async (values: PrescriptionProposal) => {
    try {
      const request = mapPrescriptionProposalFormToRequest(values);
      const proposal = await InterventionRequestAPI.createPrescriptionProposal(request);
      setProposals([...proposals, proposal]);
      // The state set above isn't visible in this closure yet, hence the + 1. With three acts
      // pending, the second save gives 1 + 1 = 2 and the step stays, now with the form of the
      // third act; the third save gives 2 + 1 = 3 and opens the summary.
      if (proposals.length + 1 >= pending.length) {
        onPressNextStep();
      }
    } catch (failure) {
      console.error('[SuggestPrescriptionProposalsContainer] No proposal created', describeFailure(failure));
      showErrorResponseMessage(ErrorMessageKey.CREATE_PRESCRIPTION_PROPOSAL, failure);
    }
  };

  // Shared by the skip button of the first step and the save button of the last.
  const finish = () => {
    // A second press while the screen is closing would add everything twice.
    if (!navigation.isFocused()) {
      return;
    }
    // Without a visit there is nothing to attach the acts to, so the screen closes without passing
    // anything on. What is tracked depends on whether there are proposals, not on which button was
    // pressed.
    if (visit) {
      MatomoTracker.trackEvent(
        AnalyticsCategories.PRESCRIPTION_PROPOSAL,
        proposals.length > 0 ? AnalyticsActions.ADD_NEW_PRESCRIPTION_PROPOSALS : AnalyticsActions.SKIP_SUGGESTION_FLOW,
      );
      // Takes the full list, not just pending, so acts that already had a prescription are passed
      // on as well. Proposals are matched by code: if two pending acts share a code, both get the
      // last proposal made for it.
      const chosen = enrichInterventions(interventions, proposals);
      setInterventions(Transformer.transformInterventions(chosen, visit, carePlans));
    }
    navigation.goBack();
  };

  // The form has position as its key, so each next act gets a new form, while the last one stays
  // mounted after it is saved. The counts differ on purpose: with five acts of which two lack a
  // prescription, the introduction and summary speak of 2 and the save button of 5.
  return (
    <View style={container.container}>
      <Header isModal title={t('suggestPrescriptionProposals.title')} onBack={goBack} />
      <Steps
        scrollXPosition={pager.scrollXPosition}
        activeStep={activeStep}
        steps={[
          t('suggestPrescriptionProposals.introTitle'),
          t('suggestPrescriptionProposals.createTitle'),
          t('suggestPrescriptionProposals.summaryTitle'),
        ]}
      />
      <StepPager {...pager} activeStep={activeStep}>
        <SuggestPrescriptionProposalStepContent step={INTRO} interventions={pending} />
        {currentIntervention && (
          <ProposalForm
            key={position}
            patientResourceId={patientResourceId}
            intervention={currentIntervention}
            onSubmit={create}
          />
        )}
        <SuggestPrescriptionProposalStepContent step={SUMMARY} interventions={pending} />
      </StepPager>
      {activeStep === 1 && (
        <ButtonBar>
          <Button
            testID={ids.skipButton}
            title={t('suggestPrescriptionProposals.skipButton')}
            actionType="warning"
            styleType="flexible"
            containerStyle={{ minWidth: '30%' }}
            onPress={finish}
          />
          <Button
            testID={ids.nextButton}
            title={t('suggestPrescriptionProposals.nextButton')}
            styleType="flexible"
            containerStyle={flexContainer}
            iconRight={IconType.CHEVRON_RIGHT}
            onPress={onPressNextStep}
          />
        </ButtonBar>
      )}
      {activeStep === 3 && (
        <ButtonBar>
          <Button
            testID={ids.saveButton}
            title={t('suggestPrescriptionProposals.saveButton', { count: interventions.length })}
            styleType="flexible"
            containerStyle={flexContainer}
            iconRight={IconType.SAVE}
            onPress={finish}
          />
        </ButtonBar>
      )}
    </View>
  );
};
