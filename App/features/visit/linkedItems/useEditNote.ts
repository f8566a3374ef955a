/*
 * Opens the text screen for the visit's note and puts the result back into the form. The note is
 * read when the screen opens and once more on saving, so that the typed text can be joined with a
 * note that arrived in between. Only the form changes here.
 */
import { useNavigation } from '@react-navigation/native';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import type { Visit } from '#/foundation/records/Visit';
import { isBlank, joinTexts } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

export const useEditNote = () => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { getValues, setValue } = useFormContext();

  return () => {
    const visit = getValues() as Visit;
    // The note can be `null` after it was cleared, which is why it gets a fallback both as the
    // initial value and when the texts are joined.
    const { note, patient, resourceId } = visit;
    // Decided before she types, so that the event on saving tells a first note from a changed one.
    const isNew = isBlank(note);
    navigation.navigate(Screens.TEXT_AREA_FORM, {
      patientResourceId: patient.resourceId,
      form: 'note',
      visitResourceId: resourceId,
      header: t('patientNotesForm.title'),
      placeholder: t('patientNotesForm.placeholder'),
      initialValue: note ?? undefined,
      canEdit: VisitUtil.canSaveToday(visit),
      onSave: typed => {
        // The visit may have been reloaded with a colleague's note while the nurse was writing.
        const text = joinTexts(typed, note ?? '', (getValues() as Visit).note ?? '');
        MatomoTracker.trackEvent(
          AnalyticsCategories.VISIT_DETAIL,
          isNew ? AnalyticsActions.ADD_NOTES : AnalyticsActions.UPDATE_NOTES,
        );
        // Not `undefined`: react-hook-form would return the default value, which is the stored note.
        setValue('note', isBlank(text) ? null : text, { shouldDirty: true });
      },
    });
  };
};
