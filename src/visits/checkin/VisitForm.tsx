import { useState } from 'react';
import { View } from 'react-native';
import { withEntered } from '@/documents/fields/udf';
import type { Purpose } from '@/fieldwork/choice';
import { VISIT_LINE_NAMES, VISIT_LINES, type VisitLineName, type VisitTexts } from '@/fieldwork/visitForm';
import { InputBox } from '@/widgets/input/InputBox';
import { useTexts } from '@/widgets/useTexts';
import { askedOnVisits } from '../record/visitFields';
import { FactLine } from './FactLine';
import { VisitFields } from './VisitFields';

interface VisitFormProps {
  texts: VisitTexts;
  job: Purpose | undefined;
  onChange: (change: Partial<VisitTexts>) => void;
}

/** What is written about a visit. */
export const VisitForm = ({ texts: written, job, onChange }: VisitFormProps) => {
  const texts = useTexts();
  const [opened, setOpened] = useState<VisitLineName>();
  const asked = askedOnVisits();
  const names = VISIT_LINE_NAMES.filter((name) => name !== 'optional' || asked === 'one text');
  const suggestion = opened && VISIT_LINES[opened].suggestion;
  return (
    <View>
      {names.map((name) => (
        <FactLine
          key={name}
          icon={VISIT_LINES[name].icon}
          hint={texts[VISIT_LINES[name].title]}
          text={written[name]}
          onPress={() => setOpened(name)}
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
          title={texts[VISIT_LINES[opened].title]}
          value={written[opened]}
          suggestion={suggestion && String(job?.[suggestion] ?? '')}
          onClose={() => setOpened(undefined)}
          save={({ value }) => {
            onChange({ [opened]: value });
            setOpened(undefined);
          }}
        />
      )}
    </View>
  );
};
