/*
 * Opens the shared picker and form screens with sample parameters, and shows what they hand back.
 * Each button navigates with a set of callbacks; these end in report, which writes the outcome as
 * text at the top. Two option fields at the bottom show the same kind of choice from within a
 * field.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useState } from 'react';
import { Text } from 'react-native';

import type {
  BristolOptionListParams,
  CalendarParams,
  CodingTypePickerParams,
  OptionPickerParams,
  TextAreaFormParams,
  UploadFileParams,
} from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { IconType } from '#/foundation/theme/IconType';
import { Button } from '#/ui/components/Button';
import { OptionsInputField } from '#/ui/forms/OptionsInputField';
import { useStyles } from '#/ui/styles/useStyles';
import { SAMPLE_PATIENT_ID } from '#/ui/gallery/galleryStore';
import { Sample } from '#/ui/gallery/Sample';

/**
 * Two acts share the name "Toilet", so only their kind tells them apart in the list.
 */
const acts = [
  { id: 1, name: 'Toilet', kind: 'Volledig' },
  { id: 2, name: 'Toilet', kind: 'Gedeeltelijk' },
  { id: 3, name: 'Wondzorg', kind: 'Eenvoudig' },
  { id: 4, name: 'Insuline-injectie', kind: 'Op voorschrift' },
];
type Act = (typeof acts)[0];

const codings = [
  { code: 'A', display: 'Linkeronderbeen' },
  { code: 'B', display: 'Rechteronderbeen' },
  { code: 'C', display: 'Hiel' },
];

/**
 * The cast lets the request consist of an id alone; its other fields are absent at run time.
 */
const woundCare: Intervention = {
  resourceId: 'woundCare',
  status: InterventionStatus.PLANNED,
  code: { code: 'WZ', description: 'Wondzorg', nameCode: 'WZ', tarificationCode: '424255' },
  interventionRequest: { resourceId: 'prescription' } as InterventionRequest,
  woundConditionDescription: 'Brandwonde - Been',
};

/**
 * Yields "Type 1" to "Type 7"; the preselected "Type 4" has to match one of these exactly.
 */
const stoolTypes = Array.from({ length: 7 }, (_, index) => `Type ${index + 1}`);

export const ScreenSamples = () => {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { text } = useStyles();
  const [result, setResult] = useState('');
  const [act, setAct] = useState<string>();
  // JSON.stringify returns undefined for undefined, which becomes "nothing", while null is shown
  // as "null". Strings keep their quotes.
  const report = (value: unknown) => setResult(JSON.stringify(value) ?? 'nothing');

  // The navigator is untyped here, so the type argument given by each caller is what checks the
  // parameters.
  const open = <Params extends object>(name: string, params: Params) => navigation.navigate(name, params);

  // The slice picks only the act with id 3 as priority, and the filter removes that same act from
  // the normal list, so it is not offered twice. Changing the order of the acts would break this
  // pairing.
  const openActs = () =>
    open<OptionPickerParams<Act>>(Screens.OPTION_LIST, {
      title: 'Interventies',
      patientResourceId: SAMPLE_PATIENT_ID,
      priorityList: acts.slice(2, 3),
      list: acts.filter(({ id }) => id !== 3),
      searchable: true,
      canSelectMultiple: true,
      translateItems: false,
      mapSearchResults: ({ name }) => name,
      getDescription: ({ kind }) => kind,
      // Only the act with id 4 gets an icon; undefined leaves the others without.
      getIcon: ({ id }) => (id === 4 ? { icon: IconType.PRESCRIPTION } : undefined),
      onConfirm: report,
    });
  // The preselected item is the first coding, whose display is also the initial search query. An
  // empty choice is allowed, as hasToSelect is false.
  const openCodings = () =>
    open<CodingTypePickerParams>(Screens.CODING_TYPE_LIST, {
      title: 'Locatie',
      list: codings,
      selected: codings.slice(0, 1),
      searchable: true,
      freeText: true,
      searchQuery: 'Linkeronderbeen',
      hasToSelect: false,
      onPress: report,
    });
  // One set of parameters serves both text buttons; the flag decides only how saving ends.
  const openText = (isRefused: boolean) =>
    open<TextAreaFormParams>(Screens.TEXT_AREA_FORM, {
      patientResourceId: SAMPLE_PATIENT_ID,
      form: 'sample',
      header: 'Notitie',
      placeholder: 'Schrijf hier...',
      initialValue: 'Sleutel bij de buren',
      onSave: async saved => {
        await new Promise(resolve => setTimeout(resolve, 300));
        // Throwing after the wait rejects the promise given to the screen, as a failed request
        // would. The report is then skipped, so the result above keeps its earlier text.
        if (isRefused) {
          throw new Error('refused');
        }
        report(saved);
      },
    });

  const openUpload = () =>
    open<UploadFileParams>(Screens.UPLOAD_FILE, {
      patientResourceId: SAMPLE_PATIENT_ID,
      allowUploadWoundFile: true,
      interventions: [woundCare],
      // Reduces the attachments to their file names, which keeps the shown result readable.
      onSave: ({ type, title, note }, attachments) =>
        report({ type, title, note, files: attachments.map(({ fileName }) => fileName) }),
    });

  return (
    <>
      <Text testID="gallery.result" style={text.value}>
        {result}
      </Text>
      <Button
        title="Calendar"
        onPress={() =>
          open<CalendarParams>(Screens.CALENDAR, { selectedDate: new Date(2024, 1, 29), onDateSelected: report })
        }
      />
      <Button title="Options" onPress={openActs} />
      <Button title="Codings" onPress={openCodings} />
      <Button title="Text" onPress={() => openText(false)} />
      <Button title="Upload" onPress={openUpload} />
      <Button title="Refused text" onPress={() => openText(true)} />
      <Button
        title="Stool scale"
        onPress={() =>
          open<BristolOptionListParams<string>>(Screens.BRISTOL_OPTION_LIST, {
            list: stoolTypes,
            selected: 'Type 4',
            mapSearchResults: type => type,
            // Reports first and then closes the screen itself; the handlers of the other buttons
            // don't navigate.
            onPress: type => {
              report(type);
              navigation.goBack();
            },
          })
        }
      />
      <Sample label="a field that opens the option screen">
        <OptionsInputField<string>
          testID="gallery.options"
          placeholder="Kies een interventie"
          optionsListTitle="Interventies"
          value={act ? [act] : []}
          list={['Toilet', 'Wondzorg']}
          mapSearchResults={name => name}
          onPressOptionItem={setAct}
        />
      </Sample>
      <Sample label="disabled">
        <OptionsInputField<string> disabled value={['Toilet']} mapSearchResults={name => name} />
      </Sample>
    </>
  );
};
