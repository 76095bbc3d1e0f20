/*
 * Shows one date as a section whose header opens a calendar. Choosing a day reports a partial
 * change that holds only `field`, then collapses the section.
 */
import { memo, useState } from 'react';
import { getFormattedDate, shownDate } from '@/foundation/helper/dateTexts';
import { readDate } from '@/foundation/helper/readDate';
import { DayCalendar } from '@/widgets/calendar/DayCalendar';
import type { DocumentExtras } from './documentExtras';
import { Section } from './Section';

interface DaySectionProps {
  title: string;
  field: 'order_date' | 'delivery_date';
  date: string;
  onChange: (change: Partial<DocumentExtras>) => void;
}

/** One of the document's dates. Choosing another day keeps the time. */
export const DaySection = memo(({ title, field, date, onChange }: DaySectionProps) => {
  const [isOpen, setIsOpen] = useState(false);
  const choose = (day: Date) => {
    // Replaces the first ten characters and keeps the rest: in "2026-04-01 09:30" the tail "
    // 09:30" is appended to the new day. A date without a time adds nothing.
    onChange({ [field]: getFormattedDate(day) + date.slice('YYYY-MM-DD'.length) });
    setIsOpen(false);
  };
  return (
    <Section title={title} value={shownDate(date, true)} onToggle={() => setIsOpen(!isOpen)}>
      {isOpen && <DayCalendar label={title} day={readDate(date, 'local')} onDay={choose} />}
    </Section>
  );
});
