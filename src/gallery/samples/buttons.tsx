/*
 * Shows the pressable controls and small marks in their states: normal, disabled, rejected,
 * chosen, or with a text that is too long. Controls that get their value from outside are wrapped
 * in `Stateful`, which passes the value down and takes the change back, so that they react to a
 * tap. The others get fixed props and the handler `nothing`, so their state stays as written here.
 */
import { Badge } from '@/widgets/Badge';
import { Button } from '@/widgets/Button';
import { CheckButton } from '@/widgets/CheckButton';
import { CheckMark } from '@/widgets/CheckMark';
import { Chip } from '@/widgets/Chip';
import { CountBadge } from '@/widgets/CountBadge';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { IconText } from '@/widgets/IconText';
import { InitialAvatar } from '@/widgets/InitialAvatar';
import { PickerRow } from '@/widgets/picker/PickerRow';
import { RadioButton } from '@/widgets/RadioButton';
import { Resting } from '@/widgets/Resting';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { Stepper } from '@/widgets/Stepper';
import { TagButton } from '@/widgets/TagButton';
import { Toggle } from '@/widgets/Toggle';
import type { Samples } from '../Gallery';
import { Stateful } from '../Stateful';

/**
 * For handlers that a control requires but whose effect doesn't matter here.
 */
const nothing = () => {};
/**
 * At 68 characters, it is too long for one line of the narrowest page at usual text sizes, so it
 * shows whether a control wraps, cuts or overflows.
 */
const LONG = 'Syarikat Perniagaan Runcit Haji Abdul Rahman dan Anak-anak Sdn. Bhd.';

/**
 * Keys with a comma cover several controls in one sample. The order of the keys is the order on
 * the page.
 */
export const buttons: Samples = {
  // The fifth button returns a promise that settles after 2000 ms, which gives the control
  // unfinished work to deal with. The other handlers return at once.
  Button: () => (
    <>
      <Button text="Transfer" onPress={nothing} />
      <Button text="Save" kind="secondary" icon="save" onPress={nothing} />
      <Button text="Delete" kind="danger" icon="delete" onPress={nothing} />
      <Button text="Transfer" disabled onPress={nothing} />
      <Button text="Works for two seconds" onPress={() => new Promise((done) => setTimeout(done, 2000))} />
      <Button text={LONG} icon="person" onPress={nothing} />
    </>
  ),
  IconButton: () => <IconButton name="search" size={26} width={48} onClick={nothing} />,
  HeaderIcon: () => (
    <>
      <HeaderIcon name="share" onPress={nothing} />
      <HeaderIcon name="share" disabled onPress={nothing} />
    </>
  ),
  // The second one has no handler, and its text is far wider than the 48 it is given.
  IconText: () => (
    <>
      <IconText name="share" text="Share" size={20} width={48} onClick={nothing} />
      <IconText name="place" text={LONG} size={20} width={48} />
    </>
  ),
  'CheckButton, CheckMark': () => (
    <>
      <Stateful start={true}>
        {(isOn, change) => <CheckButton text="Ticked" active={isOn} click={() => change(!isOn)} />}
      </Stateful>
      <CheckButton text="Several" block click={nothing} />
      <CheckButton text="Rejected" rejected click={nothing} />
      <CheckButton text={LONG} disabled click={nothing} />
      <CheckMark text="In a row that is tapped as a whole" active />
    </>
  ),
  // These don't share a value: tapping the second one doesn't clear the first, because `active` is
  // fixed.
  RadioButton: () => (
    <>
      <RadioButton text="Chosen" subtitle="With a second line" active click={nothing} />
      <RadioButton text={LONG} click={nothing} />
      <RadioButton text="Not offered" disabled click={nothing} />
    </>
  ),
  PickerRow: () => (
    <>
      <PickerRow text="Choose warehouse" onPress={nothing} />
      <PickerRow text={LONG} subtitle="HQ" onPress={nothing} />
    </>
  ),
  // The button itself isn't disabled, so any difference from a normal button comes from the
  // wrapper.
  Resting: () => (
    <Resting isResting>
      <Button text="Not yet" onPress={nothing} />
    </Resting>
  ),
  // `change` is passed on directly because the handler receives the new value. The samples of
  // CheckButton and TagButton work out `!isOn` themselves.
  Toggle: () => (
    <Stateful start={true}>{(isOn, change) => <Toggle value={isOn} onValueChange={change} />}</Stateful>
  ),
  // The value is the index of a tab, counted from 0: the first sample starts at "Pending", the
  // second at "This week". Four tabs on the narrowest page leave little room for each text.
  SegmentedTabs: () => (
    <>
      <Stateful start={0}>
        {(tab, change) => (
          <SegmentedTabs tabs={['Pending', 'Attended']} currentTab={tab} onTabPress={change} />
        )}
      </Stateful>
      <Stateful start={1}>
        {(tab, change) => (
          <SegmentedTabs
            tabs={['Today', 'This week', 'This month', 'All of them']}
            currentTab={tab}
            onTabPress={change}
          />
        )}
      </Stateful>
    </>
  ),
  // The first one starts at 3 and keeps its changes; the second stays at 0.
  Stepper: () => (
    <>
      <Stateful start={3}>
        {(value, change) => <Stepper label="Quantity" value={value} onChange={change} />}
      </Stateful>
      <Stepper label="Fixed" value={0} disabled onChange={nothing} />
    </>
  ),
  TagButton: () => (
    <Stateful start={true}>
      {(isOn, change) => <TagButton text="CTN" tapped={isOn} onPress={() => change(!isOn)} />}
    </Stateful>
  ),
  // The name is in lower case, to show which case the initial gets.
  InitialAvatar: () => <InitialAvatar text="aisha" />,
  // `icon` is a function that the chip calls, unlike the ready elements that Badge takes below.
  Chip: () => (
    <>
      <Chip text="12 pieces" />
      <Chip text={LONG} onPress={nothing} icon={() => <Icon name="close" size={16} />} />
    </>
  ),
  'Badge, CountBadge': () => (
    <Badge
      mainViewStyle={{ width: 48, height: 48, alignItems: 'center', justifyContent: 'center' }}
      mainElement={<Icon name="shopping-cart" size={28} />}
      badgeElement={<CountBadge count={12} />}
    />
  ),
};
