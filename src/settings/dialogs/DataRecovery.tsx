/*
 * Compares, for each data set in `RECOVERIES`, the number of records on the device with the number
 * the server reports, and offers a repair where the device has fewer. `Comparison` owns the state:
 * it counts locally, fetches the server's counts on mounting and on retry, and lets one repair run
 * at a time. `Row` shows the two figures and `Fix` picks the matching symbol or button. A repair
 * doesn't fetch the server's counts again.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { numberFormat } from '@/foundation/helper/numbers';
import { notify, offerToRetry } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { Texts } from '@/foundation/texts/UiTexts';
import { type DataCount, getDataCount } from '@/server/pages/account';
import { RECOVERIES, type Recovery, recover } from '@/server/sync/recovery';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, TOUCH, type } from '@/widgets/theme';

interface DataRecoveryProps {
  willModalOpen: boolean;
  onClose: () => void;
  lang: Texts;
}

const own = ownTexts({
  en: {
    unknown: 'The office did not say how many records it has. Try again later.',
    failed: 'The missing data could not be downloaded. Check your connection, then try again.',
    empty: 'None on this phone yet. Download it in Settings.',
  },
  zh: {
    unknown: '公司后台没有提供资料数量，请稍后再试。',
    failed: '缺少的资料未能下载。请检查网络，然后重试。',
    empty: '手机上还没有这类资料，请先在“设置”中下载。',
  },
});

/**
 * Lower than any real count, so comparisons need no special case: an unknown figure never makes
 * the local one look too small, and no repair is offered for it.
 */
const UNKNOWN = -1;

/**
 * `here` and `inCloud` are record counts, and `inCloud` may be `UNKNOWN`. `isAsking` concerns the
 * server's counts, not a repair.
 */
interface RowProps {
  lang: Texts;
  set: Recovery;
  here: number;
  inCloud: number;
  isAsking: boolean;
  /** The data set being repaired. */
  running: Recovery | undefined;
  onFix: (set: Recovery) => void;
}

/**
 * The order of the tests matters. With 120 records in the cloud, 120 here gives the check mark, 95
 * gives the repair button and 0 gives a notice to download the data first. Because the first test
 * comes before the one for zero, 0 of 0 counts as complete.
 */
const Fix = ({ set, lang, here, inCloud, running, onFix }: RowProps) => {
  const name = `${lang.fix}: ${lang[set.label]}`;
  if (here >= inCloud) return <Icon name="check" size={24} color={shade.good} />;
  if (running === set) return <ActivityIndicator size="small" color={shade.quiet} />;
  if (here === 0) {
    return (
      <IconButton
        name="remove-circle-outline"
        aria-label={name}
        size={24}
        width={TOUCH}
        color={shade.danger}
        onClick={() => notify(own('empty'), { tone: 'info' })}
      />
    );
  }
  // While another set is being repaired, this button stays visible but is grey and disabled.
  return (
    <IconButton
      name="build"
      aria-label={name}
      size={24}
      width={TOUCH}
      color={running ? shade.line : shade.accent}
      disabled={running !== undefined}
      onClick={() => onFix(set)}
    />
  );
};

/**
 * Takes the props as one object so that it can pass them on to `Fix` whole. While the counts are
 * being fetched, a spinner replaces only the cloud figure.
 */
const Row = (props: RowProps) => {
  const { lang, set, here, inCloud, isAsking } = props;
  return (
    <View style={styles.row}>
      <PlainText numberOfLines={2} style={styles.name}>
        {lang[set.label]}
      </PlainText>
      <PlainText style={[styles.figure, here < inCloud && styles.fewer]}>{numberFormat(here)}</PlainText>
      <View style={styles.cell}>
        {isAsking ? (
          <ActivityIndicator size="small" color={shade.quiet} />
        ) : (
          <PlainText style={styles.figure}>{inCloud === UNKNOWN ? '-' : numberFormat(inCloud)}</PlainText>
        )}
      </View>
      <View style={styles.fix}>
        <Fix {...props} />
      </View>
    </View>
  );
};

const Comparison = ({ onClose, lang }: Omit<DataRecoveryProps, 'willModalOpen'>) => {
  // The counts have the order of `RECOVERIES`, and the rows below find theirs by position.
  const here = useStored((db) => RECOVERIES.map((set) => set.count(db)), []);
  /** `null` if the office didn't reply. */
  const [cloud, setCloud] = useState<DataCount | null>();
  const [running, setRunning] = useState<Recovery>();

  const ask = () => {
    // Back to undefined, which means "asking": the spinners return and the retry block disappears
    // until the reply is in.
    setCloud(undefined);
    // Whatever isn't an object becomes `null`. The check for a value comes first because `typeof
    // null` is also 'object'.
    getDataCount().then((counts) => setCloud(counts && typeof counts === 'object' ? counts : null));
  };
  useEffect(ask, []);

  // `running` is cleared before the retry is offered, so the repair buttons aren't blocked while
  // the question is open. A retry calls this method again with the same set.
  const fix = async (set: Recovery): Promise<void> => {
    setRunning(set);
    const isDone = await recover(set);
    setRunning(undefined);
    if (!isDone) await offerToRetry(own('failed'), () => fix(set));
  };
  // Converts the reply, since a count may arrive as text: '120' becomes 120. A missing count, a
  // missing reply and text that isn't a number all become `UNKNOWN`.
  const inCloud = (set: Recovery): number => {
    const count = Number(cloud?.[set.inCloud] ?? UNKNOWN);
    return Number.isNaN(count) ? UNKNOWN : count;
  };

  return (
    <ScreenModal open ignoresBack onClose={onClose} title={lang.data_recover}>
      <ScrollView>
        <View style={styles.row}>
          <View style={styles.name} />
          <PlainText style={styles.column}>{lang.in_device}</PlainText>
          <PlainText style={styles.column}>{lang.in_cloud}</PlainText>
          <PlainText style={[styles.column, styles.fix]}>{lang.fix}</PlainText>
        </View>
        {RECOVERIES.map((set, place) => (
          <Row
            key={set.fix}
            lang={lang}
            set={set}
            here={here?.[place] ?? 0}
            inCloud={inCloud(set)}
            isAsking={cloud === undefined}
            running={running}
            onFix={fix}
          />
        ))}
        {cloud === null && (
          <View style={styles.unknown}>
            <PlainText role="alert" style={styles.fewer}>
              {own('unknown')}
            </PlainText>
            <Button kind="secondary" text={lang.retry} onPress={ask} />
          </View>
        )}
      </ScrollView>
    </ScreenModal>
  );
};

/** Compares the data on this device with the office's and downloads what is missing. */
export const DataRecovery = ({ willModalOpen, ...others }: DataRecoveryProps) =>
  willModalOpen ? <Comparison {...others} /> : null;

/**
 * Shared by the headings, figures and cells so that they line up.
 */
const COLUMN = 80;

/**
 * The last heading combines `column` with `fix`; the later style wins, so it is 64 wide and
 * centred like the buttons below it.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  name: { ...type.body, flex: 1, color: shade.ink },
  column: { ...type.small, width: COLUMN, fontWeight: '600', textAlign: 'right', color: shade.quiet },
  cell: { width: COLUMN, alignItems: 'flex-end' },
  figure: { ...type.body, width: COLUMN, textAlign: 'right', color: shade.ink },
  fewer: { color: shade.danger },
  fix: { width: 64, alignItems: 'center', textAlign: 'center' },
  unknown: { padding: space.m, gap: space.m, alignItems: 'center' },
});
