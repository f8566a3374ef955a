import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { WORKLIST_ITEM_TYPES, type WorkListItem as Item } from '#/foundation/util/WorkListUtil';
import { Button } from '#/ui/components/Button';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { useStyles } from '#/ui/styles/useStyles';
import { DaypartSection } from '#/features/worklist/summaryList/DaypartSection';
import { useRows, type ListedVisit } from '#/features/worklist/summaryList/useRows';
import { WorkListItem } from '#/features/worklist/summaryList/WorkListItem';

interface Props {
  /** The visits, with the parts of the day as headers. */
  dayPartVisits: Item[];
  onBack: () => void;
  onVisitSummarySelected: (visit: ListedVisit) => void;
  onAdd: () => void;
}

export const SelectVisitSummary = ({ dayPartVisits, onBack, onVisitSummarySelected, onAdd }: Props) => {
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  return (
    <View style={container.container}>
      <LogoHeader canGoBack showEidConnection onBack={onBack} />
      <TitleWithActions headerText={t('visitForm.selectVisitHeader')} />
      <View style={flexContainer}>
        <RecyclingList
          data={useRows(dayPartVisits)}
          keyExtractor={({ key }) => key}
          getItemType={({ type }) => type}
          bounces={false}
          decelerationRate="fast"
          renderItem={({ item }) =>
            item.type === WORKLIST_ITEM_TYPES.SECTIONHEADER ? (
              <DaypartSection description={item.description} />
            ) : (
              <WorkListItem visit={item.visit} onPress={onVisitSummarySelected} />
            )
          }
        />
      </View>
      <ButtonBar>
        <Button
          styleType="flexible"
          containerStyle={flexContainer}
          title={t('visitForm.createNewVisit')}
          iconRight={IconType.ADD}
          onPress={onAdd}
        />
      </ButtonBar>
    </View>
  );
};
