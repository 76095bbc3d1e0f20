/*
 * Shows the visit's text lines and, depending on the company's setup, either one extra line or a
 * set of custom fields. Tapping a line opens a single input box shared by the lines, and opened
 * tells which one it edits. Values belong to the parent: changes go up through onChange as partial
 * objects and return as props.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { type UdfFields, withEntered } from '@/documents/fields/udf';
import type { Purpose } from '@/fieldwork/visitChoice';
import { VISIT_LINE_NAMES, VISIT_LINES, type VisitLineName, type VisitTexts } from '@/fieldwork/visitForm';
import { InputBox } from '@/widgets/input/InputBox';
import { useEntered } from '@/widgets/useEntered';
import { useTexts } from '@/widgets/useTexts';
import type { MissingPart } from '../record/isComplete';
import { askedOnVisits } from '../record/visitFields';
import { FactLine } from './FactLine';
import { VisitFields } from './VisitFields';

interface VisitFormProps {
  texts: VisitTexts;
  job: Purpose | undefined;
  /** Opens the text line, or scrolls to the field. */
  missing?: MissingPart;
  /** Receives the missing field's offset from the top of the form. */
  onReveal: (top: number) => void;
  onChange: (change: Partial<VisitTexts>) => void;
}

export const VisitForm = ({ texts: written, job, missing, onReveal, onChange }: VisitFormProps) => {
  const texts = useTexts();
  const [opened, setOpened] = useState<VisitLineName>();
  // Depends on the whole object, so a new check that finds the same line opens it again after the
  // user has closed it.
  useEffect(() => {
    if (missing?.line) setOpened(missing.line);
  }, [missing]);
  const asked = askedOnVisits();
  // The 'optional' line and the custom fields exclude each other: it needs asked to be 'one text',
  // while the fields need an object.
  const names = VISIT_LINE_NAMES.filter((name) => name !== 'optional' || asked === 'one text');
  // Names the property of the job that is offered as a suggestion. Without a job the suggestion
  // becomes an empty string.
  const suggestion = opened && VISIT_LINES[opened].suggestion;
  const fields = useEntered(written.fields);
  // The new list goes to the local state and to the parent alike, so the next entry builds on this
  // one.
  const enter = (entered: UdfFields) => {
    const changed = withEntered(fields.value, entered);
    fields.enter(changed);
    onChange({ fields: changed });
  };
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
          fields={fields.value}
          missing={missing}
          onReveal={onReveal}
          onEntered={enter}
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
