/*
 * Lets the nurse change the duration of a prescribed treatment through an icon that opens a
 * dialog. Saving closes the dialog, waits for the connection check and sends the whole request to
 * the server. The saved answer is then put into the visit form, so the form holds what the server
 * returned instead of what was typed. A failure is shown and leaves the form's interventions as
 * they are.
 */
import { useState } from 'react';
import { useFormContext } from 'react-hook-form';

import { isConflictError } from '#/core/http/transportErrors';
import { useAppDispatch } from '#/core/store/hooks';
import { updateInterventionRequest } from '#/data/intervention/interventionRequestAsyncThunks';
import { findVisitById } from '#/data/workList/workListAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useConnection } from '#/ui/components/useConnection';
import { TestIds } from '#/ui/testIds/TestIds';
import { DurationInputModal } from './DurationInputModal';
import { interventionIconStyle } from './interventionIconStyle';
import { useInterventions } from './useInterventions';

/**
 * Counted in the unit of the request, whichever that is.
 */
const MAX_DURATION = 150;

interface Props {
  intervention: Intervention;
  interventionRequest: InterventionRequest;
  patientResourceId: string;
  /** The row's test id. */
  testID: string;
}

/** The duration of a prescribed treatment. It is saved at once, not with the visit, so it needs a connection. */
export const EditInterventionRequestDuration = ({
  intervention,
  interventionRequest,
  patientResourceId,
  testID,
}: Props) => {
  const colors = useColors();
  const dispatch = useAppDispatch();
  const { doWhenOnline } = useConnection();
  const { getValues } = useFormContext();
  const { changeInterventions } = useInterventions();
  const [isOpen, setIsOpen] = useState(false);
  // A request without a unit is shown in minutes. The default serves the dialog only and isn't
  // sent along.
  const { duration, durationUnit = 'MINUTE' } = interventionRequest;

  const send = async (chosen?: number) => {
    try {
      // Copies the request, because the original belongs to the form and must stay unchanged if
      // saving fails. An undefined duration clears the earlier one.
      const changed = { ...interventionRequest, duration: chosen };
      const request = { patientId: patientResourceId, interventionRequest: changed };
      // A rejected thunk doesn't throw by itself: unwrap turns the rejection into an exception,
      // without which the catch below would miss it.
      const saved = await dispatch(updateInterventionRequest(request)).unwrap();
      if (saved) {
        // Works on the list as it is after the wait, so changes made to other interventions in the
        // meantime are kept. Only the one with the same resourceId gets the saved request.
        changeInterventions(present =>
          present.map(other =>
            other.resourceId === intervention.resourceId ? { ...other, interventionRequest: saved } : other,
          ),
        );
      }
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.PRESCRIPTIONS, failure);
      // Other failures need no refetch: the version at hand can be sent again.
      if (isConflictError(failure)) {
        // Somebody else has changed the prescription: the next attempt needs its newest version.
        await dispatch(findVisitById({ visitResourceId: getValues('resourceId') as string }));
      }
    }
  };
  // The dialog closes before the connection is checked, so the choice is gone if sending fails and
  // has to be made again.
  const save = (chosen?: number) => {
    setIsOpen(false);
    doWhenOnline(() => void whileSaving(() => send(chosen)));
  };

  return (
    <>
      <PressableIcon
        testID={`${testID}_${TestIds.task.OPTION}${IconType.HOURGLASS}`}
        icon={IconType.HOURGLASS}
        size={LayoutConstants.ICON_SIZE.SMALL}
        color={duration ? colors.woundCare : colors.disabled}
        onPress={() => setIsOpen(true)}
        style={interventionIconStyle}
      />
      {isOpen && (
        <DurationInputModal
          title="visitTabScreen.fillInDuration"
          value={duration}
          max={MAX_DURATION}
          timeUnit={durationUnit}
          onSave={save}
          onCancel={() => setIsOpen(false)}
        />
      )}
    </>
  );
};
