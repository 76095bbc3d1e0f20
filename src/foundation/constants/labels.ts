/** Default label for Zebra printers, and thermal paper sizes. */

export const ZebraPrinterTemplate = `^XA
^CI28
^CF0,25
^FO20,0^FD@client^FS
^CF0,20
^FO20,25^FD@address1^FS
^FO20,50^FD@address2^FS
^FO15,70^GB580,3,3^FS
^CF0,25
^FO20,80^FD@cust^FS
^CF0,20
^FO20,105^FD@addr1cust^FS
^FO15,130^GB580,3,3^FS
^CF0,25
^FO220,140^FD@doc^FS
^CFA,20
^FO160,165^FD@id_doc^FS
^CFA,15
@item_row
^FO20,@ditem1^FDTotal: @grandtotal^FS
^FO20,@ditem2^FDRounding Adj.: @rounding^FS
^FO20,@ditem3^FDAmount Due: @dueamount^FS
^FO20,@ditem4^FD@doc Date: @docdate^FS
^FO20,@ditem5^FDPrinted At: @printedat^FS
^FO20,@ditem6^FDPrinted By: @printedby^FS
^XZ`;

/** One document line, inserted at "@item_row". */
export const ZebraPrinterTemplateItem = `^FX @itemname
^FO20,@item1^FD@itemname^FS
^FO20,@item2^FD@price^FS
^FO450,@item3^FD@subtotal^FS
`;

export const ZEBRA_PRINTER = 'ZebraPrinter';

export const PRINTER_80MM = '80mm';
/** 58 mm, despite its name. */
export const PRINTER_55MM = '58mm';
export const PRINTER_110MM = '110mm';
