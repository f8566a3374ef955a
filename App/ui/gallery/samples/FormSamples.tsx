/*
 * Offers buttons that navigate to the sample form, with or without a patient, and to the sample
 * questionnaire. The target names must match routes registered in the navigator, as the loose
 * param list lets any string compile.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';

import { Button } from '#/ui/components/Button';
import { SAMPLE_PATIENT_ID } from '#/ui/gallery/galleryStore';

export const FormSamples = () => {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  return (
    <>
      <Button title="Open form" onPress={() => navigation.navigate('SampleForm')} />
      <Button
        title="Open form of a patient"
        onPress={() => navigation.navigate('SampleForm', { patientResourceId: SAMPLE_PATIENT_ID })}
      />
      <Button title="Open questionnaire" onPress={() => navigation.navigate('SampleQuestionnaire')} />
    </>
  );
};
