import { shareFile } from '@/platform/share';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { useTexts } from '@/widgets/useTexts';

/** A header button that shares a PDF; disabled until there is one. */
export const ShareButton = ({ path, onPress }: { path: string | undefined; onPress?: () => unknown }) => {
  const texts = useTexts();
  const share = () => path && shareFile(path, 'application/pdf', 'VTv2');
  return <HeaderIcon name="share" label={texts.share} disabled={!path} onPress={onPress ?? share} />;
};
