/*
 * Wraps an office page in a screen whose header follows the page's history. OfficePage reports
 * each opened address and whether it can go back; the header then shows either the drawer button
 * and reload or a back button. The start address is kept in state and evaluated again on a company
 * event or a long press on reload, and an empty one shows a notice instead of a page.
 */
import { type ReactNode, useRef, useState } from 'react';
import { View } from 'react-native';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { BackButton } from '@/navigation/BackButton';
import { DrawerButton } from '@/navigation/DrawerButton';
import { useHeader } from '@/navigation/useHeader';
import { EmptyState } from '@/widgets/EmptyState';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { OfficePage } from '@/widgets/officePage/OfficePage';
import type { PageControls, WatchedPage } from '@/widgets/officePage/PageFrame';
import { useEvent } from '@/widgets/useEvent';

const own = {
  en: { no_page: 'Your office has not set up this page yet.' },
  zh: { no_page: '公司后台尚未设置此页面。' },
} as const;

interface ServerPageScreenProps extends WatchedPage {
  title: string;
  /** The first page. Evaluated again when the company's data changes. */
  address: () => string;
  /** Buttons for the current page. */
  actions?: ReactNode;
}

/** A screen for back-office pages. The first one can be reloaded; from any other the header leads back. */
export const ServerPageScreen = ({
  title,
  address,
  actions,
  onAddress,
  ...watched
}: ServerPageScreenProps) => {
  const texts = inCurrentLanguage(own);
  const page = useRef<PageControls>(null);
  // Passing the function itself makes React call it once, for the first render. Later renders with
  // a new address function don't change the page.
  const [start, setStart] = useState(address);
  // Serves as the key of OfficePage. A new number mounts the page afresh even if the address is
  // the same.
  const [round, setRound] = useState(0);
  // Stays false until the first address is reported, which keeps the actions and reload out of the
  // header until there is a page to act on.
  const [isOpen, setOpen] = useState(false);
  const [canGoBack, setCanGoBack] = useState(false);
  // Changes the address without a new round, so an unchanged address leaves the open page as it
  // is.
  useEvent(EVENT_COMPANY, () => setStart(address()));

  const startAnew = () => {
    setStart(address());
    setRound(round + 1);
  };
  useHeader({
    title,
    left: canGoBack ? <BackButton onPress={() => page.current?.goBack()} /> : <DrawerButton />,
    right: isOpen && (
      <>
        {actions}
        {!canGoBack && (
          <HeaderIcon name="refresh" onPress={() => page.current?.reload()} onLongPress={startAnew} />
        )}
      </>
    ),
  });

  // Has to stay below the hooks, which must run in the same order on each render. The event can
  // still supply an address later and bring up the page.
  if (start === '') {
    return (
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <EmptyState icon="web-asset-off" text={texts.no_page} />
      </View>
    );
  }
  return (
    <OfficePage
      {...watched}
      key={round}
      ref={page}
      address={start}
      onHistory={setCanGoBack}
      onAddress={(opened) => {
        // The screen needs this event itself, so onAddress is taken out of the watched props and
        // called from here.
        setOpen(true);
        onAddress?.(opened);
      }}
    />
  );
};
