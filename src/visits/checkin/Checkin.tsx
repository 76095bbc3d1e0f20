import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { EmptyState } from '@/widgets/EmptyState';
import { useTexts } from '@/widgets/useTexts';
import { NewVisit } from './NewVisit';
import { SavedVisit } from './SavedVisit';

declare module '@/navigation/params' {
  interface ScreenParams {
    Checkin: {
      /** The saved visit to edit. Without it, the screen shows the current or a new visit. */
      checkin?: { readonly check_in_id: string };
      from?: string;
    };
  }
}

export const Checkin = () => {
  const texts = useTexts();
  const checkin = useScreen<'Checkin'>().getParam('checkin');
  if (!checkin) return <NewVisit />;
  const visit = companyDB().get('check_in_table', checkin.check_in_id);
  // The visit may have been transferred while the screen opened.
  return visit ? <SavedVisit visit={visit} /> : <EmptyState text={texts.no_record} />;
};
