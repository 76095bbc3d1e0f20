import { CaptionHost } from '../CreateImage';
import { LoadingHost } from '../LoadingView';

/** What the shared controls draw outside the screens. Mounted once, by the root view. */
export const WidgetHost = () => (
  <>
    <CaptionHost />
    <LoadingHost />
  </>
);
