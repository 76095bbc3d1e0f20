import type { TextInput } from 'react-native';
import { TextField } from '@/widgets/TextField';

interface MentionsProps {
  text: string;
  /** Offered after an "@". */
  data: readonly { readonly name: string; readonly title: string }[];
  placeholder?: string;
  onChange: (remark: string) => void;
  onRef?: (field: TextInput | null) => void;
  onSubmitEditing?: () => void;
}

export const Mentions = ({ text, placeholder, onChange, onRef, onSubmitEditing }: MentionsProps) => (
  <TextField
    ref={onRef}
    value={text}
    placeholder={placeholder}
    onChangeText={onChange}
    onSubmitEditing={onSubmitEditing}
  />
);
