import { shareFile } from '@/platform/share';
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** For a header: shares a PDF. Without one yet it does nothing. */
export const ShareButton = ({ path, onPress }: { path: string | undefined; onPress?: () => unknown }) => {
  const texts = useTexts();
  const share = () => path && shareFile(path, 'application/pdf', 'VTv2');
  return (
    <IconButton
      name="share"
      aria-label={texts.share}
      disabled={!path}
      size={24}
      width={TOUCH}
      color={path ? shade.ink : shade.line}
      onClick={onPress ?? share}
    />
  );
};
