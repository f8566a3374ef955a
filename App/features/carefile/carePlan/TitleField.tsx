/*
 * Lets the nurse pick a title from a searchable value set or type one, and stores both as one
 * `CodeableConcept`. The text goes into `codeText`, and `code` is filled only when the chosen
 * option has a code. On each render the stored text is matched with the codings known on the
 * phone, which decides what is shown and whether the text is also passed as the search query.
 * `isValidTitle` lets a form apply the same length limit that triggers the error here.
 */
import { useTranslation } from 'react-i18next';

import { ReferenceDataService } from '#/core/referenceData/ReferenceDataService';
import { useAppDispatch } from '#/core/store/hooks';
import type { ValueSet } from '#/foundation/codes/ValueSet';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import type { CodingType } from '#/foundation/records/CodingType';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { FormUtil } from '#/foundation/util/FormUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { CardItem } from '#/ui/components/CardItem';
import { CodingTypeOptionsInputField } from '#/ui/forms/CodingTypeOptionsInputField';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';

interface Props {
  label: string;
  value?: CodeableConcept;
  onChange: (value: CodeableConcept) => void;
  valueSet: ValueSet;
  /** The codes of the value set that are stored on this phone. */
  knownCodings?: readonly CodingType[];
  /** Shown in the header of the list screen. */
  patientResourceId?: string;
  testID: string;
}

/**
 * A missing title counts as length 0, and a title of exactly `TEXT_LIMIT` characters still passes.
 */
const isTooLong = (title = '') => title.length > TEXT_LIMIT;

/**
 * A blank title is invalid here, but the field below shows no error for it, only for one that is
 * too long.
 */
export const isValidTitle = (title?: string): boolean => isNotBlank(title) && !isTooLong(title);

/** The title of a problem or a goal: an entry of the reference list, or free text. */
export const TitleField = ({
  label,
  value,
  onChange,
  valueSet,
  knownCodings = [],
  patientResourceId,
  testID,
}: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const title = value?.codeText;
  // Matches the exact display text, not the code, so typed text that equals a known display is
  // shown as that coding.
  const known = knownCodings.find(({ display }) => display === title);
  // The input takes codings, so free text is wrapped in one that has a display but no code.
  const typed = isNotBlank(title) ? { display: title } : undefined;
  const shown = known ?? typed;

  // Spreading `value` first keeps the concept's other fields. `code` is overwritten each time:
  // typing free text after choosing a listed entry sets it to undefined, so the old code can't
  // stay attached to the new text.
  const choose = (coding: CodingType = {}) =>
    onChange({
      ...value,
      codeText: FormUtil.onChangeText(coding.display),
      code: coding.code ? [coding] : undefined,
    });

  return (
    <>
      <InputWithLabel label={label} required>
        <CodingTypeOptionsInputField
          testID={testID}
          label={label}
          patientResourceId={patientResourceId}
          value={shown && [shown]}
          placeholder={t('goalFormScreen.notRelated')}
          searchable
          freeText
          disableClearable
          error={isTooLong(title) ? t('form.validation.string.maxLength', { limit: TEXT_LIMIT }) : undefined}
          marginTop={false}
          searchQuery={known ? undefined : typed?.display}
          onSearch={text => dispatch(ReferenceDataService.searchValueSets(valueSet, text))}
          onPressOptionItem={choose}
        />
      </InputWithLabel>
      <CardItem onPress={() => showAlertWithButtons(t('source.text'), t('source.info'), [{ text: t('ok') }])}>
        {t('source.text')}
      </CardItem>
    </>
  );
};
