/*
 * Draws the fields for a private contact or a care team member, depending on the chosen type. The
 * form keeps no values itself: each input reports a partial change through `onUpdate`, and the
 * owner passes the new `value` back in. Refs link the text fields, so that submitting one moves
 * the focus to the next. A practitioner found by searching fills several fields in a single
 * update.
 */
import { useRef, type ComponentRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextInput } from 'react-native';

import { selectRelationships, selectSpecialities } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import {
  isUsableRelationship,
  type ContactPersonFormValue,
  type ContactPersonOption,
} from '#/data/contactPerson/ContactPersonFormValue';
import { ContactPersonType } from '#/foundation/codes/ContactPersonType';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField, type TextInputFieldProps } from '#/ui/forms/TextInputField';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConceptField } from './ConceptField';
import { PractitionerSearchField } from './PractitionerSearchField';
import { RizivInputField } from './RizivInputField';

const ids = TestIds.contactPersonForm;

interface Props {
  /**
   * The owner must merge each change into this value; an input whose change is ignored would keep
   * showing the old text.
   */
  value: ContactPersonFormValue;
  /**
   * The types to choose from. With one option or none the dropdown is disabled, so a single option
   * has to be selected already in `value` for the fields to appear.
   */
  contactPersonOptions: ContactPersonOption[];
  /**
   * Used only by the RIZIV field, which exists only for care team members.
   */
  practitionerRoles: readonly PractitionerRole[];
  /** Receives only what the nurse has changed. */
  onUpdate: (changes: Partial<ContactPersonFormValue>) => void;
}

interface TextProps extends TextInputFieldProps {
  label: string;
  required?: boolean;
}

/**
 * The label is repeated as `aria-label`, so the input itself carries its name. The remaining
 * props, including a `ref`, go to the text field, and since they are spread last they take
 * precedence.
 */
const LabelledText = ({ label, required, ...props }: TextProps) => (
  <InputWithLabel label={label} required={required}>
    <TextInputField aria-label={label} {...props} />
  </InputWithLabel>
);

/** Asks for the type of contact first, and then for the fields of that type. */
export const ContactPersonForm = ({ value, contactPersonOptions, practitionerRoles, onUpdate: update }: Props) => {
  const { t } = useTranslation();
  // Holds the relationships of all types; they are narrowed to the chosen type with
  // `isUsableRelationship` before being offered.
  const relationships = useAppSelector(selectRelationships);
  const specialities = useAppSelector(selectSpecialities);
  // These refs are empty until their fields are mounted, which is why focusing goes through `?.`.
  // The order is last name, first name, RIZIV number for the care team only, telephone, cellphone.
  // A field added in between has to be linked on both sides.
  const firstName = useRef<ComponentRef<typeof TextInput>>(null);
  const riziv = useRef<ComponentRef<typeof TextInput>>(null);
  const telephone = useRef<ComponentRef<typeof TextInput>>(null);
  const cellphone = useRef<ComponentRef<typeof TextInput>>(null);

  // Undefined until an option is chosen, and then only the dropdown is shown.
  const type = value.contactPersonOption?.type;
  // Decides between speciality, practitioner search and RIZIV number on one side and relationship
  // on the other. It also decides where the focus goes after the first name: for a private contact
  // it skips to the telephone.
  const isCareTeam = type === ContactPersonType.CARE_TEAM;

  // Choosing another type reports only `contactPersonOption`, so fields entered for the previous
  // type are left for the owner of the value to deal with. A practitioner who is found replaces
  // all name and phone fields, with an empty string for whatever is missing. If a cellphone had
  // been typed and the practitioner has none, it is cleared, so details of two people aren't
  // mixed. The cellphone is the last field and passes the focus to no other.
  return (
    <FieldScrollView>
      <Dropdown<ContactPersonType>
        label="contactPersonFormScreen.type"
        required
        showEmptyLabel
        disabled={contactPersonOptions.length <= 1}
        items={ArrayUtil.sortByNestedProperties(
          contactPersonOptions.map(option => ({ label: t(option.translation), value: option.type })),
          ['label'],
        )}
        value={type}
        onPress={chosen => update({ contactPersonOption: contactPersonOptions.find(option => option.type === chosen) })}
      />
      {type && (
        <>
          {isCareTeam ? (
            <>
              <ConceptField
                testID={ids.SPECIALITY_OPTION}
                label={t('contactPersonFormScreen.speciality')}
                concepts={specialities}
                value={value.speciality}
                onSelect={speciality => update({ speciality })}
              />
              <PractitionerSearchField
                onSelect={({ nihii, ...found }) =>
                  update({
                    nihii,
                    firstName: found.firstName ?? '',
                    lastName: found.lastName ?? '',
                    telephone: found.telephone ?? '',
                    cellphone: found.cellphone ?? '',
                  })
                }
              />
            </>
          ) : (
            <ConceptField
              testID={ids.RELATIONSHIP_OPTION}
              label={t('contactPersonFormScreen.relation')}
              required
              concepts={relationships.filter(isUsableRelationship(type))}
              value={value.relation}
              onSelect={relation => update({ relation })}
            />
          )}
          <LabelledText
            testID={ids.LAST_NAME_INPUT}
            label={t('createPatientForm.lastName')}
            required
            value={value.lastName}
            onChangeText={lastName => update({ lastName })}
            onSubmitEditing={() => firstName.current?.focus()}
          />
          <LabelledText
            ref={firstName}
            testID={ids.FIRST_NAME_INPUT}
            label={t('createPatientForm.firstName')}
            required
            value={value.firstName}
            onChangeText={text => update({ firstName: text })}
            onSubmitEditing={() => (isCareTeam ? riziv : telephone).current?.focus()}
          />
          {isCareTeam && (
            <RizivInputField
              inputRef={riziv}
              riziv={value.nihii}
              practitionerRoles={practitionerRoles}
              onChangeText={nihii => update({ nihii })}
              onSubmitEditing={() => telephone.current?.focus()}
            />
          )}
          <LabelledText
            ref={telephone}
            testID={ids.PHONE_INPUT}
            label={t('contactPersonFormScreen.telephone')}
            keyboardType="phone-pad"
            value={value.telephone}
            onChangeText={text => update({ telephone: text })}
            onSubmitEditing={() => cellphone.current?.focus()}
          />
          <LabelledText
            ref={cellphone}
            testID={ids.CELLPHONE_INPUT}
            label={t('contactPersonFormScreen.cellphone')}
            keyboardType="phone-pad"
            value={value.cellphone}
            onChangeText={text => update({ cellphone: text })}
          />
        </>
      )}
    </FieldScrollView>
  );
};
