import { ListRow } from './ListRow';
import { ToggleMark } from './Toggle';

interface SwitchRowProps {
  title: string;
  subtitle?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

/** A row with a switch; a tap anywhere in the row toggles it. */
export const SwitchRow = ({ title, subtitle, value, onChange, disabled }: SwitchRowProps) => (
  <ListRow
    title={title}
    subtitle={subtitle}
    isOn={value}
    disabled={disabled}
    onPress={() => onChange(!value)}
    end={<ToggleMark value={value} disabled={disabled} />}
  />
);
