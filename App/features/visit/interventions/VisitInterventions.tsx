/*
 * Renders the acts of the visit form, preceded by a header and one item that marks all of them,
 * and followed by the eID task where the tenant setting calls for it. The acts come from
 * `useInterventions` and go once, as a whole list, through `useInterventionValidation`; each row
 * then gets its own messages out of that shared result. The only state kept here is which act has
 * its treatment opened.
 */
import { memo, useState } from 'react';
import { useFormContext, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { useAppSelector } from '#/core/store/hooks';
import { selectVisitNewValidationFlow } from '#/core/tenant/tenantInfoSelectors';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { TestIds } from '#/ui/testIds/TestIds';
import { EidTaskItem } from '#/features/visit/identity/EidTaskItem';
import { useFormVisit } from '#/features/visit/useFormVisit';
import { InterventionItem } from './InterventionItem';
import { InterventionValidationUtil } from './InterventionValidationUtil';
import { PerformAllInterventionItem } from './PerformAllInterventionItem';
import { useInterventions } from './useInterventions';
import { useInterventionValidation } from './useInterventionValidation';

const { HEADER, INTERVENTIONS_SECTION } = TestIds.visitDetailTab;

// A component of its own, because it renders on every change of the form. The list of acts doesn't have to.
const EidTask = () => <EidTaskItem visit={useFormVisit()} />;

/** The care acts of the visit, to be marked one by one or all together. Must be rendered inside the visit form. */
export const VisitInterventions = memo(function VisitInterventions() {
  const { t } = useTranslation();
  const { getValues } = useFormContext();
  const { interventions } = useInterventions();
  // One validation covers the whole list. It is undefined until there is a first result, so
  // `getMessages` has to cope with that.
  const validation = useInterventionValidation(interventions);
  // Holds the `resourceId` of a single act, so opening one treatment closes the one that was open.
  const [activeTreatment, setActiveTreatment] = useState<string>();
  // Watched, so that closing the visit disables the rows at once. The patient's id below is only
  // read with `getValues`, which doesn't cause a render when it changes.
  const [status, time] = useWatch({ name: ['status', 'time'] }) as [VisitStatus, string | undefined];
  const disabled = VisitUtil.isVisitClosed({ status });
  const hasEidTask = !useAppSelector(selectVisitNewValidationFlow);
  const patientResourceId = getValues('patient.resourceId') as string;
  const getMessages = (intervention: Intervention) => InterventionValidationUtil.getMessages(validation, intervention);

  return (
    <>
      <SectionHeader
        testID={INTERVENTIONS_SECTION + HEADER}
        // With the planned hour: the patient may have several visits a day.
        label={[t('visitTabScreen.interventionsAndTasks'), time].filter(Boolean).join(' - ')}
      />
      <PerformAllInterventionItem patientResourceId={patientResourceId} getMessages={getMessages} disabled={disabled} />
      {interventions.map((intervention, index) => {
        const { resourceId } = intervention;
        // Without the check on undefined, each act that has no `resourceId` would count as active
        // from the start, because `activeTreatment` is undefined then too.
        const isActive = resourceId !== undefined && resourceId === activeTreatment;
        // Pressing the active act passes undefined, which closes it again. An act without
        // `resourceId` is keyed by its position.
        return (
          <InterventionItem
            key={resourceId ?? index}
            intervention={intervention}
            index={index}
            patientResourceId={patientResourceId}
            validationMessages={getMessages(intervention)}
            disabled={disabled}
            isActiveTreatment={isActive}
            onActivateTreatment={() => setActiveTreatment(isActive ? undefined : resourceId)}
          />
        );
      })}
      {hasEidTask && <EidTask />}
    </>
  );
});
