/**
 * Default templates for documents without one from the back office. "@name" marks a value. Replace every
 * occurrence, and longer names ("@address1") before those they start with ("@address").
 */

const pageStart = (style: string): string => `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<title>PDF</title>
<style>
body { margin: 0; font-family: Helvetica, Arial, sans-serif; font-size: 14px; }
table { width: 100%; border-collapse: collapse; page-break-inside: auto; }
thead { display: table-header-group; }
tfoot { display: table-footer-group; }
td, th { padding: 0; text-align: left; vertical-align: top; }
p { margin: 0; }
hr { border: 0; border-top: 1px solid #000; }
.center { text-align: center; }
.right { padding-left: 8px; text-align: right; white-space: nowrap; }
${style}
</style>
</head>
<body>`;

const pageEnd = `</body>
</html>`;

/** For any document. The outer row contains the whole body and must be splittable, unlike the rows inside. */
export const PDF_HTML = `${pageStart('td tr { page-break-inside: avoid; }')}
<table>
<thead><tr><td>@header</td></tr></thead>
<tbody><tr><td>@body</td></tr></tbody>
<tfoot><tr><td>@footer</td></tr></tfoot>
</table>
${pageEnd}`;

const invoiceStyle = `tr { page-break-inside: avoid; }
.label { font-size: 12px; }
.company { font-size: 20px; font-weight: bold; }
.company small { font-size: 12px; font-weight: normal; }
.title { padding: 8px 0; border-top: 1px solid #000; font-size: 18px; font-weight: bold; text-align: center; }
.reference { margin: 16px 0; }
.lines th { padding: 6px 4px; border-top: 1px solid #000; border-bottom: 1px solid #000; }
.lines td { padding: 6px 4px 0; }
.lines td:nth-child(4) { white-space: nowrap; }
.spaceUnder > td { padding-bottom: 8px; }
.closing { margin-top: 16px; border-top: 1px solid #000; }
.closing td { padding-top: 8px; }
.signature { padding-top: 64px !important; }`;

export const PDF_INVOICE = `${pageStart(invoiceStyle)}
<table>
<tr>
<td style="width: 166px"><img src="data:image/png;base64,@base64" alt="" style="width: 150px"></td>
<td>
<p class="company">@client <small>@sub_client</small></p>
<p>@address @city @state @zipcode</p>
<p>Tel: @phone Fax: @fax</p>
<p>E-mail: @email Website: @website</p>
</td>
</tr>
</table>
<p class="title">@doctype_caps</p>
<p class="label">Billing Address</p>
<p><b>@cust_name</b></p>
@cust_address
<p>Attn: @person_incharge</p>
<p>Tel: @cust_tel</p>
<p>Fax: @cust_fax</p>
<table class="reference">
<tr class="label"><td>Account</td><td>Currency</td><td>Agent</td><td>@doc_type No.</td><td>Date</td></tr>
<tr><td>@cust_code</td><td>RM</td><td>@staff_code</td><td>@invoice_code</td><td>@invoice_date</td></tr>
</table>
<table class="lines">
<thead>
<tr>
<th style="width: 2%">No</th>
<th style="width: 20%">Item Code</th>
<th style="width: 43%">Description</th>
<th style="width: 5%">Qty</th>
<th style="width: 10%" class="center">Price/Unit</th>
<th style="width: 5%" class="center">Discount</th>
<th style="width: 10%" class="right">Total Price</th>
</tr>
</thead>
<tbody>@product_row</tbody>
</table>
<table class="closing">
<tr><td>RINGGIT MALAYSIA: @in_word</td><td class="right">Total Payable</td><td class="right"><b>@total</b></td></tr>
<tr><td colspan="3">Payment Terms: @term</td></tr>
<tr><td colspan="3" class="signature">Authorized Signature<br>@client</td></tr>
</table>
${pageEnd}`;

const receiptStyle = `body { font-size: 16px; font-weight: 500; }
tr { page-break-inside: avoid; }
.letterhead { display: block; width: 100%; height: 62px; object-fit: contain; }
.head td { padding-top: 8px; }
.address { font-size: 13px; }
.payment { min-height: 400px; margin-top: 16px; }
.payment th { padding: 6px 4px; border-top: 1px solid #000; border-bottom: 1px solid #000; }
.payment td { padding: 6px 4px; }
.document { width: 30%; }
.date { width: 15%; }
.amount { width: 15%; }
.balance { width: 20%; }
.ko { width: 15%; }
.amount, .balance, .ko { text-align: right; }`;

export const PDF_PAYMENT = `${pageStart(receiptStyle)}
<img class="letterhead" src="data:image/png;base64,@base64" alt="">
<table class="head">
<tr><td style="width: 60%">@cust_name</td><td>Receipt No :</td><td><b>@or_id</b></td></tr>
<tr><td class="address">@address1 @address2 @address3 @address4</td><td>Date : </td><td>@date</td></tr>
<tr><td></td><td>Cheque No :</td><td>@cheque</td></tr>
<tr><td></td><td>Receive In : </td><td>@bank</td></tr>
</table>
<div class="payment">
<table>
<thead><tr><th>A/C</th><th>Description</th><th class="right">Amount (RM)</th></tr></thead>
<tbody><tr><td>@cust_name @cust_code</td><td>@description</td><td class="right">@amount</td></tr></tbody>
</table>
@ko_table
</div>
<hr>
<table>
<tr><td>RINGIT MALAYSIA @in_word</td><td class="right">Total :</td><td class="right"><b>@amount</b></td></tr>
</table>
<table class="head">
<tr>
<td><p>N.B</p><p>Validity of This Receipt</p><p>Subject to Clearing Cheque</p></td>
<td class="right">This is a computer-generated document. No signature is required.</td>
</tr>
</table>
${pageEnd}`;

/** Inserted at "@ko_table" of the receipt. */
export const PDF_PAYMENT_KO = `<p style="margin-top: 16px"><i>Knocked-Off Documents</i></p>
<table>
<thead>
<tr>
<th class="document">Document</th>
<th class="date">Date</th>
<th class="amount">Amount(RM)</th>
<th class="balance">Balance(RM)</th>
<th class="ko">KO.Amt.(RM)</th>
</tr>
</thead>
<tbody>@inv_row</tbody>
</table>`;

export const Star_Base64 =
  '<img width="20" height="20" src="data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAACgAAAAoBAMAAAB+0KVeAAAAMFBMVEX/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swD/swBhBRP0AAAAEHRSTlMAESIzRFVmd4iZqrvM3e7/dpUBFQAAAPJJREFUeNpjYCAdsDhgEeScgEVQ7iEWwfivWAT3/8YUY/r/XwFDkP3//wIMQd7//y9gCNr///8ZQ3D+//8/MQTf////D12M9T8QBCA5RsnFNa0GJHg8LcRFCeyw9f/RwC+IA1EB2Ll+qGJPIGaeRxb7A/UsJ7IgPFTzEWLf4I5ivg8T+2uAcKo0THAjSghDxFDDGar/L7IYM0y7AWqwI/kGCrhhghuQBOVhgh+RBP2B/KdxQOILalz8EmBcjxoj9///A4Y663tkNwETwkIQLYWcINj+P4Uw4v4nIFz0SwDCYFyPcBMvPBpZEalEkAEbk2wAAGHY4LlYE9f/AAAAAElFTkSuQmCC">';
