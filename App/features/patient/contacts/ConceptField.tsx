/*
 * Wraps a searchable options field for reference concepts in a label, which also serves as the
 * placeholder and the title of the list. Concepts are searched and shown by their description,
 * while the caller works with whole concept objects.
 */
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { OptionsInputField } from '#/ui/forms/OptionsInputField';

interface Props {
  label: string;
  required?: boolean;
  concepts: readonly ReferenceDataConcept[];
  value?: ReferenceDataConcept;
  /**
   * Called with undefined when the field reports something other than a concept object, so callers
   * must accept a cleared choice.
   */
  onSelect: (concept?: ReferenceDataConcept) => void;
  testID: string;
}

/** A choice from a reference list, sorted alphabetically. */
export const ConceptField = ({ label, required, concepts, value, onSelect, testID }: Props) => (
  <InputWithLabel label={label} required={required}>
    <OptionsInputField<ReferenceDataConcept>
      testID={testID}
      marginTop={false}
      optionsListTitle={label}
      placeholder={label}
      searchable
      list={ArrayUtil.sortByNestedProperties(concepts, ['description'])}
      mapSearchResults={({ description }) => description}
      value={value && [value.description]}
      onPressOptionItem={choice => onSelect(typeof choice === 'object' ? choice : undefined)}
    />
  </InputWithLabel>
);
