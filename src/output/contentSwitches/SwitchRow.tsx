/*
 * Draws a list row with a toggle at its end; it holds no state, so the caller must pass the
 * changed `value` back.
 */
import { ListRow } from '@/widgets/ListRow';
import { Toggle } from '@/widgets/Toggle';

interface SwitchRowProps {
  title: string;
  subtitle?: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

export const SwitchRow = ({ title, subtitle, value, onChange }: SwitchRowProps) => (
  <ListRow
    title={title}
    subtitle={subtitle}
    end={<Toggle aria-label={title} value={value} onValueChange={onChange} />}
  />
);
