import { useState } from 'react';

import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Header } from '#/ui/components/Header';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { SaveHeader } from '#/ui/components/SaveHeader';
import { SAMPLE_PATIENT_ID } from '#/ui/gallery/galleryStore';
import { Sample } from '#/ui/gallery/Sample';

const { ICON_SIZE } = LayoutConstants;
const doNothing = () => undefined;

export const HeaderSamples = () => {
  const [count, setCount] = useState(0);
  return (
    <>
      <Sample label="brand">
        <LogoHeader canGoBack onBack={doNothing} />
      </Sample>
      <Sample label="title">
        <Header title="Identiteitsvalidatie" />
      </Sample>
      <Sample label="patient">
        <MinimizedPatientHeader patientResourceId={SAMPLE_PATIENT_ID} onLeftIconToggle={doNothing} />
      </Sample>
      <Sample label="birthday, changes to discard">
        <MinimizedPatientHeader
          patientResourceId={SAMPLE_PATIENT_ID}
          onLeftIconToggle={doNothing}
          visitDate="2025-02-11"
          shouldTriggerDiscardChangesAlert
        />
      </Sample>
      <Sample label="patient, with an icon">
        <MinimizedPatientHeader
          patientResourceId={SAMPLE_PATIENT_ID}
          onLeftIconToggle={doNothing}
          right={
            <PressableIcon icon={IconType.TASK} size={ICON_SIZE.SMALL} color={Colors.red500} onPress={doNothing} />
          }
        />
      </Sample>
      <Sample label="save, once in three seconds">
        <SaveHeader headerText={`Bewaard: ${count}`} onSave={() => setCount(count + 1)} />
      </Sample>
    </>
  );
};
