/*
 * Turns four loads of patient data into the sections of one page: attention points, meetings,
 * anamnesis and antecedents. A section combines a header, rows made from the loaded data and a
 * placeholder that receives the whole load. The sections are then filtered by the access rights
 * from the patient context, and what is left goes to FileSections. Nothing is fetched or stored
 * here: the loads come in as props, and a wish to edit goes out through a callback.
 */
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';

import {
  CREATE_QUESTIONNAIRE,
  DISPLAY_MEDICAL_CONDITION,
  DISPLAY_MEETING,
  DISPLAY_QUESTIONNAIRE,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import type { Condition } from '#/foundation/records/Condition';
import type { Meeting } from '#/foundation/records/Meeting';
import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { IconType } from '#/foundation/theme/IconType';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { SectionHeader } from '#/ui/components/SectionHeader';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { FileSections, SectionPlaceholder, type FileSection } from '#/features/carefile/FileSections';
import { QuestionnaireResponseItemComponent } from '#/features/carefile/QuestionnaireResponseItemComponent';
import { useAntecedentsSection } from '#/features/carefile/useAntecedentsSection';
import { MeetingsList } from './MeetingsList';
import { PalliativeFileSections } from './PalliativeFileSections';

const ids = TestIds.palliativeFile;

interface Props {
  /**
   * The type allows loaded data to be undefined, hence the optional chaining where its rows are
   * made.
   */
  attentionPoints: FocusedLoad<QuestionnaireResponse | undefined>;
  meetings: FocusedLoad<Meeting[]>;
  gordon: FocusedLoad<QuestionnaireItem[]>;
  antecedents: FocusedLoad<Condition[]>;
  onEditAttentionPoints: () => void;
}

/**
 * A lone item is both first and last; of three items, index 0 is the first and index 2 the last.
 * The answers of a section share one testID, which its placeholder carries too.
 */
const renderAnswers = (items: QuestionnaireItem[], testID: string) =>
  items.map((item, index) => (
    <QuestionnaireResponseItemComponent
      key={item.linkId}
      testID={testID}
      item={item}
      isFirstItem={index === 0}
      isLastItem={index === items.length - 1}
    />
  ));

export const PalliativeDetails = ({ attentionPoints, meetings, gordon, antecedents, onEditAttentionPoints }: Props) => {
  const { t } = useTranslation();
  const { accessRights } = useContext(PatientContext);
  // Without this right the header gets the pencil but no callback.
  const canEdit = AccessRightUtil.hasAccess(accessRights, CREATE_QUESTIONNAIRE);

  const points: FileSection = {
    name: PalliativeFileSections.ATTENTION_POINTS,
    header: (
      <SectionHeader
        label={t('patientRecord.attentionPoints.title')}
        icon={IconType.PENCIL}
        iconAction={canEdit ? onEditAttentionPoints : undefined}
      />
    ),
    rows: renderAnswers(QuestionnaireUtil.getValuesOfQuestionnaire(attentionPoints.data?.item), ids.ATTENTION_POINTS),
    placeholder: (
      <SectionPlaceholder
        source={attentionPoints}
        label={t('patientRecord.attentionPoints.listEmpty')}
        testID={ids.ATTENTION_POINTS}
      />
    ),
  };
  // The list as a whole is one row, whereas each answer in the other sections is a row of its own.
  // Until the status is ready there are no rows.
  const meetingsSection: FileSection = {
    name: PalliativeFileSections.MEETINGS,
    header: <SectionHeader label={t('patientRecord.meetings.title')} />,
    rows: meetings.status === 'ready' ? [<MeetingsList key="meetings" meetings={meetings.data} />] : [],
    placeholder: (
      <SectionPlaceholder source={meetings} label={t('patientRecord.meetings.listEmpty')} testID={ids.MEETINGS} />
    ),
  };
  const anamnesis: FileSection = {
    name: PalliativeFileSections.ANAMNESE,
    header: <SectionHeader label={t('patientRecord.anamnese.title')} />,
    rows: renderAnswers(gordon.data ?? [], ids.ANAMNESE),
    placeholder: (
      <SectionPlaceholder source={gordon} label={t('patientRecord.anamnese.listEmpty')} testID={ids.ANAMNESE} />
    ),
  };
  // As a hook this must run in every render, so it can't be made to depend on the access check
  // below.
  const history = useAntecedentsSection({ antecedents, emptyTestID: ids.ANTECEDENTS });

  // Attention points and anamnesis are checked against the same list, so one can't be shown
  // without the other.
  const sections = AccessRightUtil.hasAccessList(
    [
      { item: points, checkList: DISPLAY_QUESTIONNAIRE },
      { item: meetingsSection, checkList: DISPLAY_MEETING },
      { item: anamnesis, checkList: DISPLAY_QUESTIONNAIRE },
      { item: history, checkList: DISPLAY_MEDICAL_CONDITION },
    ],
    accessRights,
  );
  return <FileSections sections={sections} />;
};
