/*
 * Shows the headers used at the top of screens, each in its own labelled sample. The patient
 * headers get only the id of the sample patient, and one of them also gets a visit date. Just the
 * save header changes state here: each save it lets through raises a counter that is shown in its
 * own text.
 */
import { useState } from 'react';

import { EditHeader } from '#/ui/components/EditHeader';
import { Header } from '#/ui/components/Header';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { SaveHeader } from '#/ui/components/SaveHeader';
import { SAMPLE_PATIENT_ID } from '#/ui/gallery/galleryStore';
import { Sample } from '#/ui/gallery/Sample';

/**
 * Fills the callbacks of headers whose presses have no effect worth showing here.
 */
const doNothing = () => undefined;

export const HeaderSamples = () => {
  // Makes the number of accepted saves visible: after two of them the header reads "Bewaard: 2".
  const [count, setCount] = useState(0);
  return (
    <>
      <Sample label="brand">
        <LogoHeader canGoBack onBack={doNothing} showEidConnection />
      </Sample>
      <Sample label="title">
        <Header title="Identiteitsvalidatie" />
      </Sample>
      <Sample label="patient">
        <MinimizedPatientHeader patientResourceId={SAMPLE_PATIENT_ID} onLeftIconToggle={doNothing} />
      </Sample>
      <Sample label="birthday">
        <MinimizedPatientHeader
          patientResourceId={SAMPLE_PATIENT_ID}
          onLeftIconToggle={doNothing}
          visitDate="2025-02-11"
        />
      </Sample>
      <Sample label="patient, with reminders">
        <MinimizedPatientHeader patientResourceId={SAMPLE_PATIENT_ID} onLeftIconToggle={doNothing} disableReminders />
      </Sample>
      <Sample label="save, once in three seconds">
        <SaveHeader headerText={`Bewaard: ${count}`} onSave={() => setCount(count + 1)} />
      </Sample>
      <Sample label="edits">
        <EditHeader headerText="Contactpersoon" onPress={doNothing} />
      </Sample>
    </>
  );
};
