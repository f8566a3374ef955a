import type { ComponentType } from 'react';

import { Screens } from '#/core/navigation/Screens';
import { BristolOptionList } from '#/ui/screens/BristolOptionList';
import { Calendar } from '#/ui/screens/Calendar';
import { CodingTypePicker } from '#/ui/screens/CodingTypePicker';
import { OptionPicker } from '#/ui/screens/OptionPicker';
import { TextAreaForm } from '#/ui/screens/TextAreaForm';
import { UploadFileContainer } from '#/ui/screens/UploadFileContainer';
import { AccordionSamples } from './samples/AccordionSamples';
import { ActionSheetSamples } from './samples/ActionSheetSamples';
import { AgeSamples } from './samples/AgeSamples';
import { AvatarSamples } from './samples/AvatarSamples';
import { BadgeSamples } from './samples/BadgeSamples';
import { BottomSheetSamples } from './samples/BottomSheetSamples';
import { ButtonSamples } from './samples/ButtonSamples';
import { CardSamples } from './samples/CardSamples';
import { CheckboxFieldSamples } from './samples/CheckboxFieldSamples';
import { CheckboxSamples } from './samples/CheckboxSamples';
import { CodingTypeFieldSamples } from './samples/CodingTypeFieldSamples';
import { CollapsibleSectionHeaderSamples } from './samples/CollapsibleSectionHeaderSamples';
import { DateFieldSamples } from './samples/DateFieldSamples';
import { DatePickerSamples } from './samples/DatePickerSamples';
import { DividerSamples } from './samples/DividerSamples';
import { DropdownSamples } from './samples/DropdownSamples';
import { EidPhotoSamples } from './samples/EidPhotoSamples';
import { FilterToggleSamples } from './samples/FilterToggleSamples';
import { FloatingActionButtonSamples } from './samples/FloatingActionButtonSamples';
import { FormSamples } from './samples/FormSamples';
import { GenderSamples } from './samples/GenderSamples';
import { HeaderSamples } from './samples/HeaderSamples';
import { IconButtonSamples } from './samples/IconButtonSamples';
import { IconSamples } from './samples/IconSamples';
import { IconTileSamples } from './samples/IconTileSamples';
import { IdentityValidationIconSamples } from './samples/IdentityValidationIconSamples';
import { LabelAndValueSamples } from './samples/LabelAndValueSamples';
import { ListEmptyComponentSamples } from './samples/ListEmptyComponentSamples';
import { ListEndSamples } from './samples/ListEndSamples';
import { LoadFailedSamples } from './samples/LoadFailedSamples';
import { MessageSamples } from './samples/MessageSamples';
import { MonthCalendarSamples } from './samples/MonthCalendarSamples';
import { NavigationListItemSamples } from './samples/NavigationListItemSamples';
import { PersonIconCircleSamples } from './samples/PersonIconCircleSamples';
import { PressableIconSamples } from './samples/PressableIconSamples';
import { RecyclingListSamples } from './samples/RecyclingListSamples';
import { ReloadedDataSamples } from './samples/ReloadedDataSamples';
import { ScreenSamples } from './samples/ScreenSamples';
import { SearchBarSamples } from './samples/SearchBarSamples';
import { SectionHeaderSamples } from './samples/SectionHeaderSamples';
import { SingleActionFABSamples } from './samples/SingleActionFABSamples';
import { SpinnerSamples } from './samples/SpinnerSamples';
import { StatusLineSamples } from './samples/StatusLineSamples';
import { TabBarLabelSamples } from './samples/TabBarLabelSamples';
import { TabPagesSamples } from './samples/TabPagesSamples';
import { TextInputFieldSamples } from './samples/TextInputFieldSamples';
import { TextInputMaskFieldSamples } from './samples/TextInputMaskFieldSamples';
import { TitleWithActionsSamples } from './samples/TitleWithActionsSamples';
import { ToggleFieldSamples } from './samples/ToggleFieldSamples';
import { TurningChevronSamples } from './samples/TurningChevronSamples';
import { ValueGraphSamples } from './samples/ValueGraphSamples';
import { SampleForm } from './samples/SampleForm';
import { SampleQuestionnaire } from './samples/SampleQuestionnaire';

/** The samples of each component, in the order of the gallery. */
export const gallerySamples: Record<string, ComponentType> = {
  Accordion: AccordionSamples,
  ActionSheet: ActionSheetSamples,
  Age: AgeSamples,
  Avatar: AvatarSamples,
  Badge: BadgeSamples,
  BottomSheet: BottomSheetSamples,
  Button: ButtonSamples,
  Card: CardSamples,
  Checkbox: CheckboxSamples,
  CheckboxField: CheckboxFieldSamples,
  CodingTypeField: CodingTypeFieldSamples,
  CollapsibleSectionHeader: CollapsibleSectionHeaderSamples,
  DateField: DateFieldSamples,
  DatePicker: DatePickerSamples,
  Divider: DividerSamples,
  Dropdown: DropdownSamples,
  EidPhoto: EidPhotoSamples,
  FilterToggle: FilterToggleSamples,
  FloatingActionButton: FloatingActionButtonSamples,
  Form: FormSamples,
  Gender: GenderSamples,
  Header: HeaderSamples,
  Icon: IconSamples,
  IconButton: IconButtonSamples,
  IconTile: IconTileSamples,
  IdentityValidationIcon: IdentityValidationIconSamples,
  LabelAndValue: LabelAndValueSamples,
  ListEmptyComponent: ListEmptyComponentSamples,
  ListEnd: ListEndSamples,
  LoadFailed: LoadFailedSamples,
  Message: MessageSamples,
  MonthCalendar: MonthCalendarSamples,
  NavigationListItem: NavigationListItemSamples,
  PersonIconCircle: PersonIconCircleSamples,
  PressableIcon: PressableIconSamples,
  RecyclingList: RecyclingListSamples,
  ReloadedData: ReloadedDataSamples,
  Screen: ScreenSamples,
  SearchBar: SearchBarSamples,
  SectionHeader: SectionHeaderSamples,
  SingleActionFAB: SingleActionFABSamples,
  Spinner: SpinnerSamples,
  StatusLine: StatusLineSamples,
  TabBarLabel: TabBarLabelSamples,
  TabPages: TabPagesSamples,
  TextInputField: TextInputFieldSamples,
  TextInputMaskField: TextInputMaskFieldSamples,
  TitleWithActions: TitleWithActionsSamples,
  ToggleField: ToggleFieldSamples,
  TurningChevron: TurningChevronSamples,
  ValueGraph: ValueGraphSamples,
};

/** Screens that samples open, by route name. */
export const galleryScreens: Record<string, ComponentType<never>> = {
  SampleForm,
  SampleQuestionnaire,
  [Screens.BRISTOL_OPTION_LIST]: BristolOptionList,
  [Screens.CALENDAR]: Calendar,
  [Screens.CODING_TYPE_LIST]: CodingTypePicker,
  [Screens.OPTION_LIST]: OptionPicker,
  [Screens.TEXT_AREA_FORM]: TextAreaForm,
  [Screens.UPLOAD_FILE]: UploadFileContainer,
};
