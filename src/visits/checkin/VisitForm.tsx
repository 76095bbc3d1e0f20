import { useState } from 'react';
import { View } from 'react-native';
import { withEntered } from '@/documents/fields/udf';
import type { Purpose } from '@/fieldwork/choice';
import type { VisitTexts } from '@/fieldwork/visit';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { InputBox } from '@/widgets/input/InputBox';
import { useTexts } from '@/widgets/useTexts';
import { askedOnVisits } from '../record/visitFields';
import { FactLine } from './FactLine';
import { VisitFields } from './VisitFields';

interface Line {
  readonly name: Exclude<keyof VisitTexts, 'fields'>;
  readonly icon: string;
  readonly title: TextKey;
  /** What the job says of it already. */
  readonly suggestion?: string;
}

const LINES: readonly Line[] = [
  { name: 'person', icon: 'people', title: 'person_to_meet', suggestion: 'site_in_charge' },
  { name: 'remark', icon: 'description', title: 'remark' },
  { name: 'phone', icon: 'phone', title: 'phone', suggestion: 'site_in_charge_contact' },
];

const OPTIONAL: Line = { name: 'optional', icon: 'add', title: 'optional' };

interface VisitFormProps {
  texts: VisitTexts;
  job: Purpose | undefined;
  onChange: (change: Partial<VisitTexts>) => void;
}

/** What is written about a visit. */
export const VisitForm = ({ texts: written, job, onChange }: VisitFormProps) => {
  const texts = useTexts();
  const [opened, setOpened] = useState<Line>();
  const asked = askedOnVisits();
  const lines = asked === 'one text' ? [...LINES, OPTIONAL] : LINES;
  return (
    <View>
      {lines.map((line) => (
        <FactLine
          key={line.name}
          icon={line.icon}
          hint={texts[line.title]}
          text={written[line.name]}
          onPress={() => setOpened(line)}
        />
      ))}
      {typeof asked === 'object' && (
        <VisitFields
          groups={asked}
          fields={written.fields}
          onEntered={(entered) => onChange({ fields: withEntered(written.fields, entered) })}
        />
      )}
      {opened && (
        <InputBox
          show
          title={texts[opened.title]}
          value={written[opened.name]}
          suggestion={opened.suggestion && String(job?.[opened.suggestion] ?? '')}
          onClose={() => setOpened(undefined)}
          save={({ value }) => {
            onChange({ [opened.name]: value });
            setOpened(undefined);
          }}
        />
      )}
    </View>
  );
};
