/*
 * Shows the choice of an exceptional event as a collapsible section of the visit form. The header
 * opens and closes it, the field is bound to the form by its name, and it is disabled once the
 * visit is closed.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { exceptionTranslationKeys, VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { CollapsibleSectionHeader } from '#/ui/components/CollapsibleSectionHeader';
import { DropDownFormField } from '#/ui/forms/DropDownFormField';
import { TestIds } from '#/ui/testIds/TestIds';
import { useFormVisit } from './useFormVisit';

const { EXCEPTIONS_DROPDOWN, EXCEPTIONS_SECTION, HEADER } = TestIds.visitDetailTab;

export const VisitExceptionsSection = () => {
  const { t } = useTranslation();
  const visit = useFormVisit();
  // The header sets this to the opposite of `isShown`, not of itself. On an executed visit with an
  // event, a press stores false but `isShown` stays true; with `NONE`, the same press hides the
  // field.
  const [isExpanded, setIsExpanded] = useState(true);
  // An event on an executed visit always stays visible.
  const isShown =
    isExpanded || (VisitUtil.isVisitExecuted(visit) && visit.exceptionalEventType !== VisitExceptions.NONE);

  return (
    <>
      <CollapsibleSectionHeader
        testID={EXCEPTIONS_SECTION + HEADER}
        label={t('visitTabScreen.exceptions')}
        isExpanded={isShown}
        expandOrCollapseHeader={() => setIsExpanded(!isShown)}
      />
      {isShown && (
        <View style={styles.content}>
          <DropDownFormField<VisitExceptions>
            name="exceptionalEventType"
            testID={EXCEPTIONS_DROPDOWN}
            items={Object.values(VisitExceptions).map(value => ({ value, label: t(exceptionTranslationKeys[value]) }))}
            disabled={VisitUtil.isVisitClosed(visit)}
          />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({ content: { padding: LayoutConstants.SPACING.M } });
