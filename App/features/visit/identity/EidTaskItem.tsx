/*
 * Shows the reading of the identity card within the visit: the result, if there is one to tell,
 * above the button that starts a reading. The form's current validation decides the text, and the
 * visit's status decides whether a missing reading is mentioned and whether the button still
 * works.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { Visit } from '#/foundation/records/Visit';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { IdentityValidationIcon } from '#/ui/components/IdentityValidationIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ReadIdButton } from './ReadIdButton';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  /** The current values of the visit form. */
  visit: Visit;
}

/** Reading the identity card as a task of the visit, for tenants that don't ask for it before the visit is executed. */
export const EidTaskItem = ({ visit }: Props) => {
  const { t } = useTranslation();
  const { container, item, text } = useStyles();
  // With a reading the text names the kind of validation. Without one, an executed visit says that
  // no card was read, while a planned visit shows just the button.
  const isRead = IdentityValidationUtil.isEidRead(visit.identityValidation);
  // A closed visit is greyed out and its button disabled, but the result stays visible.
  const isClosed = VisitUtil.isVisitClosed(visit);

  return (
    <View testID={TestIds.eidTaskItem.EID_TASK} style={[container.bottomBorder, isClosed && item.disabled]}>
      {(isRead || VisitUtil.isVisitExecuted(visit)) && (
        <View style={[container.flex, styles.reading]}>
          <Text testID={TestIds.eidTaskItem.LABEL} style={text.value}>
            {t(
              isRead
                ? IdentityValidationUtil.getIdentityValidationTypeTranslationKey(visit.identityValidation)
                : 'visitTabScreen.noEidRead',
            )}
          </Text>
          <IdentityValidationIcon testID={TestIds.eidTaskItem.ICON} visit={visit} size={ICON_SIZE.XS} />
        </View>
      )}
      <ReadIdButton visit={visit} disabled={isClosed} />
    </View>
  );
};

const styles = StyleSheet.create({ reading: { paddingHorizontal: SPACING.M, paddingTop: SPACING.M } });
