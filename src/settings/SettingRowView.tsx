/*
 * Draws one row of the settings, choosing the widget by the property that the row has: a heading,
 * the secure login, a switch, or a line that opens or offers something. Switches are stored as
 * preferences here, unless `TURNS` has a function for them. Opening is left to the parent through
 * `onOpen`, while choices are offered directly.
 */
import type { TextKey } from '@/foundation/texts/UiTexts';
import { restartApp } from '@/platform/restart';
import { withoutDownloads } from '@/server/sync/work';
import { readPreference, type SwitchName, storePreference } from '@/storage/access/userPreferences';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { SectionTitle } from '@/widgets/SectionTitle';
import { SwitchRow } from '@/widgets/SwitchRow';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { offerChoice } from './displayChoices';
import { SecureLoginRow } from './lock/SecureLoginRow';
import type { RowTarget, SettingRow } from './settingRows';
import { shareLocation } from './shareLocation';

interface SettingRowViewProps {
  /**
   * Rows with `downloads` are excluded by type, so the caller has to draw them itself.
   */
  row: Exclude<SettingRow, { readonly downloads: unknown }>;
  onOpen: (opened: RowTarget) => void;
  /** Called after a switch was changed. */
  onTurn: () => void;
}

/** The text size is only read when the app starts. */
const fixFont = async (isOn: boolean): Promise<void> => {
  // Must be stored before the restart, because the new start reads it.
  storePreference('fixedFont', isOn);
  await withoutDownloads(restartApp);
};

/** Switches with an effect other than being stored. */
const TURNS: { readonly [name in SwitchName]?: (isOn: boolean) => Promise<void> } = {
  fixedFont: fixFont,
  sharesLocation: shareLocation,
};

export const SettingRowView = ({ row, onOpen, onTurn }: SettingRowViewProps) => {
  // Hooks must run in the same order on each render, so this stays above the early returns.
  const texts = useTexts();
  if ('heading' in row) return <SectionTitle text={texts[row.heading]} />;
  if ('locks' in row) return <SecureLoginRow />;

  // Titles are either keys of the texts or functions, which are called again on each render.
  const say = (text: TextKey | (() => string)): string => (typeof text === 'function' ? text() : texts[text]);
  const title = say(row.title);
  const subtitle = row.subtitle && say(row.subtitle);
  if ('turns' in row) {
    const name = row.turns;
    const change = async (value: boolean) => {
      // A function in `TURNS` replaces the plain storing, so it has to store the value itself, as
      // `fixFont` does. `onTurn` waits for it and isn't called if it fails.
      const turn = TURNS[name];
      if (turn) await turn(value);
      else storePreference(name, value);
      onTurn();
    };
    // A preference that was never set is shown as off. The value is read while rendering and not
    // held in state here, so a change is picked up by the next render.
    return (
      <SwitchRow title={title} subtitle={subtitle} value={readPreference(name) ?? false} onChange={change} />
    );
  }
  // The reset row is the only one drawn in the danger colour.
  const isReset = 'opens' in row && row.opens === 'reset';
  return (
    <ListRow
      title={title}
      subtitle={subtitle}
      danger={isReset}
      end={
        <Icon
          name={('opens' in row && row.icon) || 'chevron-right'}
          size={24}
          color={isReset ? shade.danger : shade.quiet}
        />
      }
      onPress={() => ('opens' in row ? onOpen(row.opens) : offerChoice(row.offers))}
    />
  );
};
