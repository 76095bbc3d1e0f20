import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { EmptyState } from '@/widgets/EmptyState';
import { useTexts } from '@/widgets/useTexts';
import { NewVisit } from './NewVisit';
import { SavedVisit } from './SavedVisit';

declare module '@/navigation/params' {
  interface ScreenParams {
    Checkin: {
      /** The saved visit to change; without it, the one that is under way or begins. */
      checkin?: { readonly check_in_id: string };
      from?: string;
    };
  }
}

/** Checking in at a customer and out again. */
export const Checkin = () => {
  const texts = useTexts();
  const checkin = useScreen<'Checkin'>().getParam('checkin');
  if (!checkin) return <NewVisit />;
  const visit = companyDB().get('check_in_table', checkin.check_in_id);
  // It may have gone to the office while it was opened.
  return visit ? <SavedVisit visit={visit} /> : <EmptyState text={texts.no_record} />;
};
