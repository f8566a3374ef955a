import { Screens } from '#/core/navigation/Screens';
import { BristolOptionList } from '#/ui/screens/BristolOptionList';
import { Calendar } from '#/ui/screens/Calendar';
import { CodingTypePicker } from '#/ui/screens/CodingTypePicker';
import { OptionPicker } from '#/ui/screens/OptionPicker';
import { TextAreaForm } from '#/ui/screens/TextAreaForm';
import type { ScreenTable } from './ScreenTable';

/** What the fields of forms open; every stack with a form has them. */
export const pickerScreens: ScreenTable = {
  [Screens.OPTION_LIST]: OptionPicker,
  [Screens.CODING_TYPE_LIST]: CodingTypePicker,
  [Screens.BRISTOL_OPTION_LIST]: BristolOptionList,
};

export const pickerModals: ScreenTable = {
  [Screens.CALENDAR]: Calendar,
  [Screens.TEXT_AREA_FORM]: TextAreaForm,
};
