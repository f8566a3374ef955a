/*
 * Passes the typed text to the server search and hands the chosen result's practitioner to the
 * form. It keeps no state of its own. Just the `content` of the returned page is offered, so
 * further pages aren't fetched here.
 */
import { useTranslation } from 'react-i18next';

import { CareTeamMemberAPI, type CareProviderSearchResult } from '#/data/contactPerson/ContactPersonAPI';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { OptionsInputField } from '#/ui/forms/OptionsInputField';

interface Props {
  onSelect: (practitioner: CareProviderSearchResult['practitioner']) => void;
}

/** Searches for a care provider on the server, whose data then fill the form. */
export const PractitionerSearchField = ({ onSelect }: Props) => {
  const { t } = useTranslation();
  return (
    <InputWithLabel>
      <OptionsInputField<CareProviderSearchResult>
        marginTop={false}
        placeholder={t('contactPersonFormScreen.searchPlaceholder')}
        disableClearable
        searchable
        onSearch={async text => (await CareTeamMemberAPI.search(text)).page.content}
        mapSearchResults={PractitionerFormatter.formatNameAndNihii}
        onPressOptionItem={choice => {
          // The field's choice isn't necessarily a search result, so anything that isn't an object
          // is ignored and the form keeps its data.
          if (typeof choice === 'object') {
            onSelect(choice.practitioner);
          }
        }}
      />
    </InputWithLabel>
  );
};
