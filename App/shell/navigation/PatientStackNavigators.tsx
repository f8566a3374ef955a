import { Screens } from '#/core/navigation/Screens';
import { PatientStackProvider } from '#/features/context/PatientContext';
import { createStack } from './createStack';

const moreStack = createStack(Screens.MORE_STACK_NAVIGATOR);
const administrativeStack = createStack(Screens.ADMINISTRATIVE_STACK_NAVIGATOR);

/** The tab "More", beside the worklist. */
export const MoreStackNavigator = () => <PatientStackProvider>{moreStack}</PatientStackProvider>;

/** The search tab of users without a worklist. */
export const AdministrativeStackNavigator = () => <PatientStackProvider>{administrativeStack}</PatientStackProvider>;
