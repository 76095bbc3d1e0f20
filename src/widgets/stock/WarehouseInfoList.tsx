import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { PlainText } from '../PlainText';
import { cutName } from '../picker/cutName';
import { type Nothing, PickerList } from '../picker/PickerList';
import { shade } from '../theme';
import { allowedWarehouses, type Warehouse } from './allowedWarehouses';

interface WarehouseInfoListProps {
  /** The code of the selected warehouse. */
  preset?: string;
  /** Called with the selected warehouse, or an empty object when the user clears the selection. */
  onEvent?: (result: string | Warehouse | Nothing) => void;
  onDismiss?: () => void;
  hideBack?: boolean;
  /** Passes the whole warehouse instead of its code. */
  asObject?: boolean;
  /** Uses the cart's colour for the back button. */
  fromCartExtra?: boolean;
}

/** Searches and picks one of the user's warehouses. The parent closes it. */
export const WarehouseInfoList = ({
  preset = '',
  onEvent,
  onDismiss,
  hideBack = false,
  asObject = false,
  fromCartExtra = false,
}: WarehouseInfoListProps) => {
  const [warehouses, setWarehouses] = useState<Warehouse[]>();
  useEffect(() => {
    allowedWarehouses().then(setWarehouses);
  }, []);
  const chosen = warehouses?.find(({ wh_code }) => isSameCode(wh_code, preset));

  return (
    <PickerList
      autoFocus
      rows={warehouses}
      keyOf={({ wh_code }) => wh_code ?? ''}
      textOf={searchText}
      chosen={
        preset === '' ? undefined : (
          <PlainText style={styles.chosenName}>{cutName(chosen?.wh_name ?? '')}</PlainText>
        )
      }
      onEvent={(picked) => onEvent?.(asObject ? picked : (picked.wh_code ?? picked))}
      onDismiss={hideBack ? undefined : onDismiss}
      backColour={fromCartExtra ? shade.accent : undefined}
      renderRow={({ wh_name, wh_code }) => (
        <>
          <PlainText style={styles.name}>{wh_name}</PlainText>
          <PlainText style={styles.code}>{wh_code}</PlainText>
        </>
      )}
    />
  );
};

/** The line break prevents matches that span code and name. */
const searchText = ({ wh_code, wh_name }: Warehouse): string => `${wh_code}\n${wh_name}`;

const styles = StyleSheet.create({
  chosenName: { color: 'white', fontSize: 15 },
  name: { fontSize: 15, color: 'rgba(0,0,0,0.8)' },
  code: { fontSize: 12, color: 'grey' },
});
