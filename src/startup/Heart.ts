import { DESTROY } from '@/foundation/constants/values';
import { mergeRuns } from '@/foundation/helper/mergeRuns';
import { type FlagName, flags } from '@/foundation/state/flags';
import { RedirectState } from '@/foundation/state/RedirectState';
import { withCompanyDB } from '@/storage/files/activeStore';
import { applySwitch } from './applyModuleSwitches';
import { StartupSettings } from './StartupSettings';
import { VersionUpdate } from './VersionUpdate';

/** Applies the stored settings and updates them for the current user. */
export const Heart = {
  /** Applies the stored settings. Await this after a login or a switch of company, before a screen opens. */
  refresh: mergeRuns(async () => {
    await StartupSettings.run();
  }),

  /** Clears most flags on logout; the next refresh sets them again. */
  resetGlobal: (): void => {
    for (const name of Object.keys(flags)) if (/app_/i.test(name)) delete flags[name as FlagName];
  },

  /** Clears values passed between screens. */
  destroy: (): void => {
    const state = RedirectState.getInstance();
    state.set_redirection(DESTROY);
    state.set_consignmentType(DESTROY);
    state.set_editconsignment(DESTROY);
  },

  deliveryModuleRefresh: (): Promise<void> =>
    withCompanyDB((db) => {
      const row = db.get('setting_table', 'app_delivery_status');
      if (row) applySwitch(row, 'refresh');
    }, undefined),

  VersionUpdate,
};
