/*
 * Lists the ways to open or add an anamnesis as navigation rows, and leaves all navigation to its
 * callbacks. Two of the rows are conditional: the free text row needs an existing response, and
 * the upload row needs the CREATE_QUESTIONNAIRE right. All rows are marked as unavailable offline.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import type { QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { useHasAccess } from '#/features/context/useHasAccess';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const ids = TestIds.anamnesis;

interface Props {
  loading: boolean;
  /** The latest text; without it the row is hidden. */
  anamnesisFreeText?: QuestionnaireResponse;
  onGordonPressed: () => void;
  /**
   * Receives the response that the row was drawn for, so the caller needs no check for a missing
   * one.
   */
  onFreeTextPressed: (anamnesisFreeText: QuestionnaireResponse) => void;
  onUploadDocumentPressed: () => void;
}

export const AnamnesisSelector = ({
  loading,
  anamnesisFreeText,
  onGordonPressed,
  onFreeTextPressed,
  onUploadDocumentPressed,
}: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  // Hides only the upload row. The other rows stay for users without this right, who can still
  // open them.
  const canCreate = useHasAccess(CREATE_QUESTIONNAIRE);
  // Replaces the whole list and not just one row, because until loading ends it isn't known
  // whether the free text row belongs in it.
  if (loading) {
    return <ListEmptyComponent loading />;
  }
  return (
    <ScrollView contentContainerStyle={container.column}>
      <NavigationListItem
        testID={ids.GORDON}
        title={t('anamnesisScreen.gordon')}
        unavailableOffline
        onPress={onGordonPressed}
      />
      {anamnesisFreeText && (
        <NavigationListItem
          testID={ids.FREE_TEXT}
          title={t('anamnesisScreen.freeText')}
          unavailableOffline
          onPress={() => onFreeTextPressed(anamnesisFreeText)}
        />
      )}
      {canCreate && (
        <NavigationListItem
          testID={ids.UPLOAD_DOCUMENT}
          title={t('anamnesisScreen.uploadDocument')}
          unavailableOffline
          onPress={onUploadDocumentPressed}
        />
      )}
    </ScrollView>
  );
};
