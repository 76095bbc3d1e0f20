/*
 * Lets the user pick a default warehouse, which is stored by its code and shown by its name. After
 * mounting, the stored code and the warehouse list are read, and the page switches between summary
 * and list as in `CashSalesStarter`. Here a choice is stored as soon as it is made, so the save
 * button merely dismisses the page.
 */
import { useEffect, useState } from 'react';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { type CartExtra, getCartExtra } from '@/storage/readers/cartExtras';
import { useTexts } from '@/widgets/useTexts';
import type { StarterProps } from './CashSalesStarter';
import { NameList, Summary } from './Choices';
import { placeOf } from './placeOf';
import { StarterPage } from './StarterPage';

/** Asks for the default warehouse of new documents. */
export const TechnicianStarter = ({ open, onDismiss }: StarterProps) => {
  const texts = useTexts();
  // Undefined until loaded, which differs from an empty list: while loading, an empty code keeps
  // the save button disabled, but a company without warehouses may go on.
  const [warehouses, setWarehouses] = useState<CartExtra['warehouse']>();
  const [code, setCode] = useState('');
  const [isListed, setIsListed] = useState(false);

  // Runs once after mounting, even while the page is closed.
  useEffect(() => {
    setCode(readPreference('warehouse') ?? '');
    getCartExtra().then(({ warehouse }) => setWarehouses(warehouse));
  }, []);
  if (!open) return null;

  const choose = (index: number) => {
    // The index comes from the names shown, which have the same order as `warehouses`.
    const chosen = warehouses?.[index]?.wh_code ?? '';
    storePreference('warehouse', chosen);
    setCode(chosen);
    setIsListed(false);
  };
  // A missing code becomes an empty text instead of being dropped, so positions still match the
  // list.
  const codes = warehouses?.map(({ wh_code }) => wh_code ?? '') ?? [];
  // Undefined while loading or for an unknown code; the summary then shows the code.
  const name = warehouses?.find(({ wh_code }) => wh_code === code)?.wh_name;
  return (
    <StarterPage
      title={isListed ? texts.default_wh : texts.default_wh_msg}
      action={
        isListed
          ? { text: texts.back, isReady: true, onPress: () => setIsListed(false) }
          : // Nothing to choose if the company has no warehouses.
            { text: texts.save, isReady: code !== '' || warehouses?.length === 0, onPress: onDismiss }
      }
    >
      {isListed ? (
        <NameList
          names={warehouses?.map(({ wh_name, wh_code }) => wh_name || wh_code || '') ?? []}
          chosen={placeOf(code, codes)}
          onChoose={choose}
        />
      ) : (
        <Summary
          choices={[{ label: texts.default_wh, chosen: name || code, onPress: () => setIsListed(true) }]}
        />
      )}
    </StarterPage>
  );
};
