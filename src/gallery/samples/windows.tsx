/*
 * Shows the app's windows and messages. Most windows stay mounted behind an "Open" button, with
 * their flag held by `withOpenButton`, and every way out of them leads to `close`. The last sample
 * works differently: its buttons call functions that open a message or the loading view, so there
 * is no flag to hold. What the user enters or answers there is dropped.
 */
import { askToRemove, choose, notify, offerToRetry, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { AutoSyncPreferences } from '@/settings/dialogs/AutoSyncPreferences';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Button } from '@/widgets/Button';
import { InputBox } from '@/widgets/input/InputBox';
import { QuickInputModal } from '@/widgets/input/QuickInputModal';
import { LoadingView } from '@/widgets/LoadingView';
import { PlainText } from '@/widgets/PlainText';
import { QrShareModal } from '@/widgets/QrShareModal';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchModal, TransparentSearch } from '@/widgets/SearchModal';
import { WarehouseChoose } from '@/widgets/stock/WarehouseChoose';
import type { Samples } from '../Gallery';
import { withOpenButton } from '../withOpenButton';

/**
 * Stands in for callbacks that shouldn't close the window, such as a search or a change of
 * warehouse.
 */
const nothing = () => {};

/**
 * Shows the loading view for two seconds. The timer ends it, as no real work is running that could
 * do so.
 */
const work = () => {
  LoadingView.show({ title: 'Download', message: 'Products', button: 'Please wait' });
  // `dismiss` is passed without its object, so it must not depend on `this`.
  setTimeout(LoadingView.dismiss, 2000);
};

/**
 * InputBox is mounted only while open, with `show` always set, so each opening starts again from
 * "To the back door". The other windows get `open` or `willModalOpen` and can keep their state
 * between openings. In the last sample, `void` marks promises whose answer nobody waits for, and
 * the work given to `offerToRetry` succeeds at once.
 */
export const windows: Samples = {
  ScreenModal: withOpenButton((isOpen, close) => (
    <ScreenModal open={isOpen} title="Extras" onClose={close}>
      <PlainText>Anything</PlainText>
    </ScreenModal>
  )),
  BottomSheet: withOpenButton((isOpen, close) => (
    <BottomSheet open={isOpen} title="Options" onClose={close}>
      <PlainText>Anything</PlainText>
    </BottomSheet>
  )),
  SearchModal: withOpenButton((isOpen, close) => (
    <SearchModal open={isOpen} onDismiss={close}>
      <TransparentSearch onSearch={nothing} />
    </SearchModal>
  )),
  InputBox: withOpenButton((isOpen, close) =>
    isOpen ? (
      <InputBox
        show
        title="Remark"
        value="To the back door"
        suggestion="As usual"
        onClose={close}
        save={close}
      />
    ) : null,
  ),
  QuickInputModal: withOpenButton((isOpen, close) => (
    <QuickInputModal open={isOpen} placeholder="A name" onDismiss={close} onSubmit={close} />
  )),
  WarehouseChoose: withOpenButton((isOpen, close) => (
    <WarehouseChoose
      open={isOpen}
      warehouseList={[]}
      selected=""
      onChange={nothing}
      onReset={nothing}
      onClose={close}
    />
  )),
  AutoSyncPreferences: withOpenButton((isOpen, close) => (
    <AutoSyncPreferences willModalOpen={isOpen} lang={currentLanguage.language()} onBackClick={close} />
  )),
  QrShareModal: withOpenButton((isOpen, close) => (
    <QrShareModal
      open={isOpen}
      data="https://office.example.com/order/1001"
      hideLogo
      language={currentLanguage.language()}
      onClose={close}
    />
  )),
  'tell, notify, ask, choose, LoadingView': () => (
    <>
      <Button kind="secondary" text="tell" onPress={() => void tell('Something to know')} />
      <Button kind="secondary" text="tell danger" onPress={() => void tell('It failed', 'danger')} />
      <Button
        kind="secondary"
        text="offerToRetry"
        onPress={() => void offerToRetry('It failed', async () => {})}
      />
      <Button kind="secondary" text="notify" onPress={() => notify('It is saved')} />
      <Button kind="secondary" text="notify bad" onPress={() => notify('It failed', { tone: 'bad' })} />
      <Button
        kind="secondary"
        text="ask"
        onPress={() => void askToRemove('Delete it for good?', { yes: 'Delete', no: 'Keep' })}
      />
      <Button
        kind="secondary"
        text="choose"
        onPress={() => void choose('Unit', [{ text: 'CTN' }, { text: 'PKT', isCurrent: true }])}
      />
      <Button kind="secondary" text="Loading" onPress={work} />
    </>
  ),
};
