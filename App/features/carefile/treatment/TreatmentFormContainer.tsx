/*
 * Opens a form for a new treatment straight away, or first loads the care plan to find the
 * treatment that has to be changed. The form then writes through one change object, which serves
 * both saving and deleting. Both go through `leaveAfter`, which leaves the screen after a
 * successful write and otherwise shows a message and stays, so that the input isn't lost. Deleting
 * takes a detour through the action sheet and a confirmation.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { describeFailure } from '#/core/http/transportErrors';
import type { ScreenProps } from '#/core/navigation/routes';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { contentOf, createTreatmentChange, findTreatment, TreatmentGone } from '#/data/carePlan/createTreatmentChange';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import { activityValidation, defaultActivity, type Activity } from '#/foundation/records/Activity';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { ActionSheet } from '#/ui/components/ActionSheet';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { Spinner } from '#/ui/components/Spinner';
import { useConnection } from '#/ui/components/useConnection';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { TestIds } from '#/ui/testIds/TestIds';
import { describeMedication } from './describeMedication';
import { TreatmentForm } from './TreatmentForm';

type Props = ScreenProps<'TreatmentForm'>;

const ids = TestIds.treatmentForm;

/**
 * The failure is logged in each case, but a treatment that no longer exists gets a message of its
 * own, as the general one about updating wouldn't tell the nurse why her change failed.
 */
const showFailure = (failure: unknown) => {
  console.error('[TreatmentFormContainer] The care plan could not be changed', describeFailure(failure));
  if (failure instanceof TreatmentGone) {
    showErrorMessage({ errorKey: ErrorMessageKey.TREATMENT_GONE });
  } else {
    showErrorResponseMessage(ErrorMessageKey.UPDATE_CAREPLAN, failure);
  }
};

interface FormProps extends Props {
  /** The treatment as it was loaded; absent for a new one. */
  treatment?: Activity;
}

/**
 * Serves both cases: without a `treatment` it starts from the default activity and has no button
 * for actions, so a treatment that was never saved can't be deleted.
 */
const Form = ({ route, treatment }: FormProps) => {
  const { patientResourceId, carePlanResourceId, index } = route.params;
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  const leave = useLeave();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Created in the initial state, so that later renders keep the same change object for saving and
  // deleting. The index is compared with undefined because 0 is valid: a plain truth test would
  // take the first treatment of a plan for a new one.
  const [change] = useState(() =>
    createTreatmentChange(
      patientResourceId,
      carePlanResourceId,
      treatment && index !== undefined ? { treatment, index } : undefined,
    ),
  );

  // Receives a write that is already under way. A failed write is handled here and not passed on,
  // so the callers need no handling of their own. `leave` must come after the await, or the screen
  // would close before the outcome is known.
  const leaveAfter = async (write: Promise<void>) => {
    try {
      await write;
      leave();
    } catch (failure) {
      showFailure(failure);
    }
  };
  // The removal starts inside the callback, so nothing is sent before `whileSaving` runs it.
  const remove = () => void whileSaving(() => leaveAfter(change.remove()));
  // "No" has no action. The connection is only checked once she has confirmed, since it may change
  // while the question is open.
  const askToDelete = () =>
    showAlertWithButtons('', t('treatmentFormScreen.delete.confirmation'), [
      { text: t('no') },
      { text: t('yes'), onPress: () => doWhenOnline(remove), style: 'destructive' },
    ]);

  // The name of the form's `place` contains the content of the loaded treatment, so the same
  // treatment with other content gets another name. A new one is named by its care plan only, as
  // "treatment." and the id. On submitting, the loaded treatment goes along to
  // `describeMedication` to tell what has changed.
  return (
    <>
      <FormContainer<Activity>
        patientResourceId={patientResourceId}
        title={t('treatmentFormScreen.title')}
        defaultValues={treatment ?? defaultActivity()}
        place={{ form: ['treatment', carePlanResourceId, ...(treatment ? contentOf(treatment) : [])].join('.') }}
        schema={activityValidation}
        unavailableOffline
        leftButton={
          treatment && {
            testID: ids.ACTIONS,
            title: t('actionsButton'),
            styleType: 'flexible',
            iconRight: IconType.CHEVRON_DOWN,
            containerStyle: { backgroundColor: Colors.petrol100 },
            onPress: () => setIsSheetOpen(true),
          }
        }
        onSubmit={values => leaveAfter(change.save(describeMedication(values, treatment)))}
      >
        <TreatmentForm patientResourceId={patientResourceId} />
      </FormContainer>
      <ActionSheet
        testID={`${ids.ACTIONS}_bottomSheet`}
        title={t('actions')}
        isVisible={isSheetOpen}
        onClose={() => setIsSheetOpen(false)}
        options={[
          {
            testID: ids.DELETE,
            label: t('treatmentFormScreen.delete.button'),
            icon: IconType.DELETE,
            onPress: askToDelete,
          },
        ]}
      />
    </>
  );
};

/**
 * Takes an index that is certainly there, and shows progress, failure or absence on a page with
 * the same title until there is a treatment to edit.
 */
const LoadedForm = ({ index, ...props }: Props & { index: number }) => {
  const { patientResourceId, carePlanResourceId, treatment } = props.route.params;
  const { t } = useTranslation();
  const load = useCallback(
    async (signal: AbortSignal) => {
      const { activities = [] } = await CarePlanAPI.findById(patientResourceId, carePlanResourceId, signal);
      // With a treatment in the route, its place is looked up in the activities just loaded,
      // because the index may have shifted since. Without one the index is used as it is; past the
      // end it gives undefined, and no form opens.
      return activities[treatment ? findTreatment(activities, { treatment, index }) : index];
    },
    [patientResourceId, carePlanResourceId, treatment, index],
  );
  const { status, data, reload } = useFocusedLoad(load, { isForm: true });
  // Tested before the status, so as long as there is data the form stays mounted with what was
  // typed, whatever the status says.
  if (data) {
    return <Form {...props} treatment={data} />;
  }
  return (
    <PatientPage patientResourceId={patientResourceId} title={t('treatmentFormScreen.title')}>
      {status === 'loading' && <Spinner testID={ids.SPINNER} />}
      {status === 'failed' && (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.CAREPLAN_DETAIL)} onRetry={reload} />
      )}
      {status === 'empty' && (
        <ListEmptyComponent icon={IconType.ALERT} label={getErrorMessage(ErrorMessageKey.TREATMENT_GONE)} />
      )}
    </PatientPage>
  );
};

/** Adds, changes or deletes a treatment of a care plan. */
export const TreatmentFormContainer = (props: Props) => {
  // Compared with undefined for the sake of index 0, the first treatment, which has to be loaded
  // like the others.
  const { index } = props.route.params;
  return index === undefined ? <Form {...props} /> : <LoadedForm {...props} index={index} />;
};
