/*
 * Builds the content of one wound's file. Each part becomes a section object with a header, its
 * rows and, where the rows come from a load, a placeholder; the access rights then decide which of
 * them are handed to FileSections for display. The wound itself is a plain prop, while the care
 * plan, anamnesis, antecedents and journal come in as loads that the caller starts. A change to
 * the wound is not made here: the pencil only calls back to the caller.
 */
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import {
  DISPLAY_JOURNAL,
  DISPLAY_MEDICAL_CONDITION,
  DISPLAY_QUESTIONNAIRE,
  UPDATE_WOUND_CONDITION,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { Condition } from '#/foundation/records/Condition';
import type { WoundJournalEntry } from '#/foundation/records/JournalEntry';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { CarePlanUtil } from '#/foundation/util/CarePlanUtil';
import { SectionHeader } from '#/ui/components/SectionHeader';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { FileSections, SectionPlaceholder, type FileSection } from '#/features/carefile/FileSections';
import { QuestionnaireResponseItemComponent } from '#/features/carefile/QuestionnaireResponseItemComponent';
import { useAntecedentsSection } from '#/features/carefile/useAntecedentsSection';
import { WoundCareTreatmentItem } from '#/features/visit/interventions/WoundCareTreatmentItem';
import { WoundCareDescription } from './WoundCareDescription';
import { WoundCareFileSections } from './WoundCareFileSections';
import { WoundEvaluationDetails } from './WoundEvaluationDetails';

const { SPACING } = LayoutConstants;
const { DESCRIPTION, TREATMENTS, ANAMNESE, ANTECEDENTS, EVALUATION } = WoundCareFileSections;
const ids = TestIds.woundCareFileScreen;
/**
 * Appends the section name to the shared prefix, so the five headers get five different test ids,
 * for example the prefix followed by "treatments".
 */
const headerId = (name: WoundCareFileSections) => `${ids.SECTION_HEADER}${name}`;

interface Props {
  patientResourceId: string;
  woundCondition: WoundCondition;
  /**
   * The loads are passed whole instead of as bare data, because SectionPlaceholder needs the load
   * itself as its source while the rows read only its data.
   */
  carePlan: FocusedLoad<CarePlan>;
  gordon: FocusedLoad<QuestionnaireItem[]>;
  antecedents: FocusedLoad<Condition[]>;
  woundJournal: FocusedLoad<WoundJournalEntry[]>;
  onEdit: () => void;
}

export const WoundCareDetails = ({
  patientResourceId,
  woundCondition,
  carePlan,
  gordon,
  antecedents,
  woundJournal,
  onEdit,
}: Props) => {
  const { t } = useTranslation();
  const { accessRights } = useContext(PatientContext);
  // Controls only the pencil in the description header. Without this right the description still
  // shows, but the header gets no icon action.
  const canEdit = AccessRightUtil.hasAccess(accessRights, UPDATE_WOUND_CONDITION);

  // Has no placeholder, unlike the sections below: the wound is a required prop, so there is
  // always exactly one row.
  const description: FileSection = {
    name: DESCRIPTION,
    header: (
      <SectionHeader
        testID={headerId(DESCRIPTION)}
        label={t('woundCareFileScreen.description.title')}
        icon={IconType.PENCIL}
        iconAction={canEdit ? onEdit : undefined}
      />
    ),
    rows: [<WoundCareDescription key={DESCRIPTION} testID={ids.DESCRIPTION} woundCondition={woundCondition} />],
  };
  // Rows are keyed by position, so they should hold no state that has to follow an activity when
  // the order changes. The outer padding goes to the first and last row; a single treatment has
  // index 0 and length - 1 = 0, so it gets both.
  const treatments: FileSection = {
    name: TREATMENTS,
    header: <SectionHeader testID={headerId(TREATMENTS)} label={t('carePlanScreen.carePlanDetail.treatments.title')} />,
    rows: CarePlanUtil.getTreatments(carePlan.data).map((activity, index, { length }) => (
      <View key={index} style={[styles.treatment, index === 0 && styles.first, index === length - 1 && styles.last]}>
        <WoundCareTreatmentItem testId={TREATMENTS} activity={activity} />
      </View>
    )),
    placeholder: (
      <SectionPlaceholder
        source={carePlan}
        label={t('carePlanScreen.carePlanDetail.treatments.listEmpty')}
        testID={ids.TREATMENTS_LIST_EMPTY}
      />
    ),
  };
  // Until the load has data the rows are an empty array, which leaves the section to its
  // placeholder. The linkId serves as the key, so it must be unique among the items. With three
  // items, index 0 is marked first and index 2 last.
  const anamnesis: FileSection = {
    name: ANAMNESE,
    header: <SectionHeader testID={headerId(ANAMNESE)} label={t('patientRecord.anamnese.title')} />,
    rows: (gordon.data ?? []).map((item, index, { length }) => (
      <QuestionnaireResponseItemComponent
        key={item.linkId}
        testID={TestIds.patientRecord.ANAMNESE}
        item={item}
        isFirstItem={index === 0}
        isLastItem={index === length - 1}
      />
    )),
    placeholder: (
      <SectionPlaceholder
        source={gordon}
        label={t('patientRecord.anamnese.listEmpty')}
        testID={ids.ANAMNESE_LIST_EMPTY}
      />
    ),
  };
  // Keeps the order in which the journal delivers the entries. The patient's id goes along with
  // each entry because the evaluation needs it to refer to its photos.
  const evaluations: FileSection = {
    name: EVALUATION,
    header: <SectionHeader testID={headerId(EVALUATION)} label={t('woundCareFileScreen.evaluation.title')} />,
    rows: (woundJournal.data ?? []).map(entry => (
      <WoundEvaluationDetails
        key={entry.id}
        testID={ids.EVALUATIONS}
        patientId={patientResourceId}
        journalEntry={entry}
      />
    )),
    placeholder: (
      <SectionPlaceholder
        source={woundJournal}
        label={t('woundCareFileScreen.evaluation.listEmpty')}
        testID={ids.EVALUATIONS_LIST_EMPTY}
      />
    ),
  };
  // This section comes from a hook, so it has to be built on every render, whatever the access
  // rights are. Calling it only for users who may see it would change the order of hooks between
  // renders.
  const history = useAntecedentsSection({
    antecedents,
    headerTestID: headerId(ANTECEDENTS),
    emptyTestID: ids.ANTECEDENTS_LIST_EMPTY,
  });

  // Description and treatments ask for no right of their own; the other three each carry the list
  // for their kind of data. DISPLAY_JOURNAL is also the list that useWoundJournal gives to its
  // load, so change both together, or the section and its data follow different rights.
  const sections = AccessRightUtil.hasAccessList(
    [
      { item: description, checkList: [] },
      { item: treatments, checkList: [] },
      { item: anamnesis, checkList: DISPLAY_QUESTIONNAIRE },
      { item: history, checkList: DISPLAY_MEDICAL_CONDITION },
      { item: evaluations, checkList: DISPLAY_JOURNAL },
    ],
    accessRights,
  );
  return <FileSections sections={sections} />;
};

const styles = StyleSheet.create({
  treatment: { paddingHorizontal: SPACING.M },
  first: { paddingTop: SPACING.S },
  last: { paddingBottom: SPACING.S },
});
