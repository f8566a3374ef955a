import { Screens } from '#/core/navigation/Screens';
import { PatientsOfStack } from '#/features/context/PatientContext';
import { createStack } from './createStack';

const moreStack = createStack(Screens.MORE_STACK_NAVIGATOR);
const administrativeStack = createStack(Screens.ADMINISTRATIVE_STACK_NAVIGATOR);

/** The tab "More", beside the worklist. */
export const MoreStackNavigator = () => <PatientsOfStack>{moreStack}</PatientsOfStack>;

/** The search tab of users without a worklist. */
export const AdministrativeStackNavigator = () => <PatientsOfStack>{administrativeStack}</PatientsOfStack>;
