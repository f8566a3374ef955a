import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';

interface Props {
  label: string;
  value?: string;
  onChange: (text: string) => void;
  multiline?: boolean;
}

export const NoteField = ({ label, value, onChange, multiline = true }: Props) => (
  <InputWithLabel label={label}>
    <TextInputField
      aria-label={label}
      value={value}
      onChangeText={onChange}
      multiline={multiline}
      returnKeyType="done"
      blurOnSubmit={!multiline}
    />
  </InputWithLabel>
);
