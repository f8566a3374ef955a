/*
 * Starts the loads of the palliative page and hands them to PalliativeDetails, inside a page frame
 * for the patient. The patient id from the route drives all four loads, and the condition id is
 * added for the meetings. The attention points are also the source of the ReloadedData that
 * surrounds the details.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

import { DISPLAY_MEETING } from '#/core/accessRights/accessRightLists';
import { doPagedCall } from '#/core/http/APIService';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { MeetingAPI } from '#/data/carePlan/MeetingAPI';
import { PatientPage } from '#/ui/components/PatientPage';
import { ReloadedData } from '#/ui/components/ReloadedData';
import { useFileLoad } from '#/features/carefile/useFileLoad';
import { useGordon } from '#/features/carefile/useGordon';
import { useMedicalConditions } from '#/features/carefile/useMedicalConditions';
import { PalliativeDetails } from './PalliativeDetails';
import { useAttentionPoints } from './useAttentionPoints';

/**
 * The callback stays the same function until one of the ids changes, so a mere render doesn't hand
 * useFileLoad a new one. The same signal goes along with the call for each page.
 */
const useMeetings = (patientResourceId: string, conditionId: string) =>
  useFileLoad(
    DISPLAY_MEETING,
    useCallback(
      (signal: AbortSignal) => doPagedCall(page => MeetingAPI.findAll(patientResourceId, conditionId, page, signal)),
      [patientResourceId, conditionId],
    ),
    { worksOffline: true },
  );

export const PalliativeDetailsContainer = ({ navigation, route }: ScreenProps<'PalliativeDetails'>) => {
  const { patientResourceId, conditionId, visitResourceId } = route.params;
  const { t } = useTranslation();
  const attentionPoints = useAttentionPoints(patientResourceId);
  // The hooks in the props below run in each render of this container, whatever ReloadedData
  // shows, because props are evaluated here. They must stay outside conditions and callbacks, as
  // React relies on their order.
  return (
    <PatientPage patientResourceId={patientResourceId} title={t('patientFile.careFile.careElements.palliativeFile')}>
      <ReloadedData source={attentionPoints}>
        <PalliativeDetails
          attentionPoints={attentionPoints}
          meetings={useMeetings(patientResourceId, conditionId)}
          gordon={useGordon(patientResourceId)}
          antecedents={useMedicalConditions(patientResourceId, true)}
          onEditAttentionPoints={() =>
            navigation.navigate(Screens.ATTENTION_POINTS_FORM, { patientResourceId, visitResourceId })
          }
        />
      </ReloadedData>
    </PatientPage>
  );
};
