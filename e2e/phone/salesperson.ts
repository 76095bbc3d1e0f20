/*
 * Plays salespeople who fill, save and send forms through the app's screen, with every decision
 * drawn from the given random source. Each typed text becomes a note with its customer and
 * quantity. What the app then says or shows moves the note to another customer, closes it or drops
 * it. In the end, the notes and the totals read from the cart are compared with the office's
 * records. The helpers share the current app and user, which both change during the day. Notes
 * that were never sent count as gone, so the work must be finished before the faults are asked
 * for.
 */
import type { Office } from '../office';
import type { App } from './app';
import type { Device } from './device';
import { FORMS, type Form, type Typed } from './forms';
import { isText, textOf, type View } from './screen';
import { enterFirst, logIn, logOut, openSection } from './steps';

/**
 * Salespeople at work on one phone: they read the screen, slip now and then, and remember what they typed for
 * which customer.
 */

/** By login and code. None of them has branches or a planned visit. */
const CUSTOMERS: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  sales: {
    '300-A001': 'KEDAI RUNCIT PAK MAT',
    '300-A002': 'AH SENG & SONS MINI MARKET',
    '300-F001': 'FAJAR MAJU ENTERPRISE',
    '300-H001': 'HOCK LEE PROVISION STORE',
  },
  sales2: {
    '300-N001': 'NINETY-NINE CORNER',
    '300-P001': 'PASAR SEGAR SEREMBAN',
    '300-P002': 'PENANG ROAD COFFEE HOUSE',
  },
};

/** Something typed into a form. Its text is unique, so that it can be found at the office. */
interface Note extends Typed {
  readonly by: string;
  readonly form: Form;
  readonly isMoney: boolean;
  /** The code of the customer it is meant for, or the warehouses. */
  customer: string;
  /** Still in its form. */
  isOpen: boolean;
  /** What the app said when the user let it go. */
  dropped?: string;
}

const isButton = ({ props }: View): boolean => (props.accessibilityRole ?? props.role) === 'button';
/**
 * Doesn't look inside a button, so nested buttons count as one.
 */
const buttonsIn = (view: View): View[] => (isButton(view) ? [view] : view.children.flatMap(buttonsIn));

/** The open question or message. */
const dialogOn = (app: App): { text: string; buttons: readonly string[] } | undefined => {
  const place = app.all().find(([{ props }]) => props.nativeID === 'dialog-message');
  if (!place) return undefined;
  const [message, around] = place;
  // Ancestors come nearest first, so this finds the smallest part around the message that has
  // buttons, and not the page behind it.
  const card = around.find((view) => buttonsIn(view).length > 0);
  return { text: textOf(message).replace(/\s+/g, ' '), buttons: card ? buttonsIn(card).map(textOf) : [] };
};

/**
 * Texts within a text are only reported as part of the outer one, so a sentence with a bold word
 * stays one entry.
 */
const textsOn = (app: App): string[] =>
  app
    .all()
    .flatMap(([view, [parent]]) => (isText(view) && !(parent && isText(parent)) ? [textOf(view)] : []));

/** The part of a record with this text, and with nothing inside that has it, too. */
const partWith = (record: unknown, text: string): Readonly<Record<string, unknown>> | undefined => {
  // For a text in one line of an order, this gives that line and not the whole order: the order
  // and its list of lines contain the text, too, but the innermost object wins. Strings are no
  // objects, so the search ends at the object that holds the text.
  if (typeof record !== 'object' || record === null || !JSON.stringify(record).includes(text))
    return undefined;
  const inner = Object.values(record).map((part) => partWith(part, text));
  return inner.find(Boolean) ?? (record as Readonly<Record<string, unknown>>);
};

interface Received {
  readonly id: string;
  readonly leftOut: readonly unknown[];
  readonly object: {
    readonly cust_code?: string;
    readonly from_location?: string;
    readonly to_location?: string;
    readonly gst_amount?: number;
  };
}

/**
 * An empty customer code also leads to the warehouses. The result must be written like the names
 * of a form's routes, because it is compared with the customer of a note.
 */
const ownerOf = ({ cust_code, from_location, to_location }: Received['object']): string =>
  cust_code || `${from_location} → ${to_location}`;

interface Work {
  readonly open: () => Promise<App>;
  readonly office: Office;
  readonly device: Device;
  readonly random: () => number;
  readonly log: (step: string) => void;
}

const BARCODE = '9555012345678';

/** How long a phone can be busy after a key or tap, in ms. */
const BUSIEST = 400;

/** Between two dialogs, in ms. */
const DIALOG_CLOSES = 300;

/**
 * Opens the app and logs the first person in before it returns. A seed only repeats its day while
 * the random numbers are drawn in the same order, so an added or moved draw changes everything
 * after it.
 */
export const workOnOnePhone = async ({ open, office, device, random, log }: Work) => {
  // Needs a list that isn't empty and a random number below 1: with four customers, 0.6 picks
  // index 2.
  const pick = <Item>(list: readonly Item[]): Item => list[Math.floor(random() * list.length)] as Item;
  const happens = (share: number): boolean => random() < share;
  device.busyFor = () => (happens(0.1) ? random() * BUSIEST : 0);
  const notes: Note[] = [];
  // By document number, as last seen in the cart.
  const totals = new Map<string, number>();
  const known = new Set<string>();
  let app = await open();
  let who = '';

  const logInAs = async (next: string): Promise<void> => {
    who = next;
    // A person's first login on this phone goes through the first start; later ones are plain
    // logins.
    if (known.has(who)) await logIn(app, who);
    else await enterFirst(app, who);
    known.add(who);
    await app.see('Menu');
  };
  await logInAs('sales');

  const choices = (form: Form): readonly string[] => form.routes?.names ?? Object.keys(CUSTOMERS[who] ?? {});
  const nameOf = (code: string): string => CUSTOMERS[who]?.[code] ?? code;
  const openNotes = (form: Form): Note[] =>
    notes.filter((note) => note.isOpen && note.by === who && note.form === form);
  // The search field alone isn't enough: the list only counts as open while no Menu is found.
  const isListOpen = (): boolean =>
    app.find(/^Search by customer\.\.\.$/).length > 0 && !app.find('Menu').length;

  // The app's words are kept as the excuse for a note that is missing at the office. An empty text
  // would be no excuse.
  const letGo = (dropped: readonly Note[], said: string): void => {
    for (const note of dropped) Object.assign(note, { isOpen: false, dropped: said });
  };

  /** Answers all questions, and returns the last one with its answer. */
  const react = async (wanted: readonly string[] = []): Promise<{ answer: string; said: string }> => {
    let heard = { answer: '', said: '' };
    for (;;) {
      await app.settled();
      const dialog = dialogOn(app);
      if (!dialog) return heard;
      // Takes the first button on the dialog that is wanted, whatever the order of the wishes, and
      // otherwise the last button. With CANCEL and OKAY and no wishes, that is OKAY.
      const answer = dialog.buttons.find((button) => wanted.includes(button)) ?? dialog.buttons.at(-1) ?? '';
      log(`  "${dialog.text}" → ${answer}`);
      heard = { answer, said: dialog.text };
      await app.press(answer);
      // Without this pause, the closing dialog could be read as a new question and answered twice.
      await new Promise((resolve) => setTimeout(resolve, DIALOG_CLOSES));
    }
  };

  const isEmpty = (form: Form): boolean => app.find(form.empty).length > 0;

  // The name goes into the pattern as it is, so customers here need names without special
  // characters.
  const named = (code: string): RegExp => new RegExp(`^${nameOf(code)}$`, 'i');
  const shownCustomer = (form: Form): string | undefined => {
    const shown = (code: string): boolean =>
      form.routes ? form.routes.shown(textsOn(app)) === code : app.find(named(code)).length > 0;
    // As long as the form still asks for a customer, none is shown, even if a name can be found
    // elsewhere on the screen.
    return app.find(form.chooses).length > 0 ? undefined : choices(form).find(shown);
  };

  /** What stays in the form for the new customer can be seen there, so the user means it for them. */
  const pickFromList = async (form: Form, customer: string): Promise<void> => {
    await app.settled();
    if (app.find('Customers with schedules').length > 0) await app.press('Customers with schedules');
    await app.press(nameOf(customer), 0);
    await app.until(() => dialogOn(app) || !isListOpen(), 'a question or the form');
    // The preferred answer is drawn even if no question comes. Both results are then empty texts.
    const { answer, said } = await react([pick(['Start over', 'Correct the customer'])]);
    await app.until(() => !isListOpen(), 'the form');
    // Without a question, entries have moved to the new customer only if the form still has
    // content. An empty form leaves the notes as they are.
    const isMoved = answer === 'Correct the customer' || !isEmpty(form);
    // After "Start over", the notes are dropped with the app's question as the reason. After a
    // correction, a note typed for 300-A001 is expected at 300-H001 if that was picked.
    if (answer === 'Start over') letGo(openNotes(form), said);
    else if (isMoved) for (const entered of openNotes(form)) entered.customer = customer;
  };

  const choose = async (form: Form, customer: string): Promise<void> => {
    const before = shownCustomer(form);
    if (before === customer) return;
    log(`${form.name}: choose ${nameOf(customer)}`);
    if (form.routes) {
      await form.routes.choose(app, customer);
      // Changing the warehouses asks nothing and keeps the entries, so all open notes follow.
      for (const entered of openNotes(form)) entered.customer = customer;
      return;
    }
    // A chosen customer is changed by tapping the name; an empty form has its prompt instead.
    await app.press(before ? named(before) : form.chooses, 0);
    await pickFromList(form, customer);
  };

  const note = (form: Form, isMoney = false): Typed => {
    const customer = shownCustomer(form);
    // The customer is read from the screen and not taken from the plan, because a user types for
    // whom they see.
    if (!customer) throw new Error(`${form.name} shows no customer: ${app.shown()}`);
    // The first note is N1. with quantity 2, the tenth N10. with quantity 11. The dot keeps N1.
    // from being found in N10., and the differing quantities reveal mixed-up lines.
    const typed = { text: `N${notes.length + 1}.`, quantity: 2 + notes.length };
    log(`${form.name}: type ${typed.text} for ${nameOf(customer)}`);
    notes.push({ ...typed, by: who, form, isMoney, customer, isOpen: true });
    return typed;
  };

  const type = async (form: Form): Promise<void> => {
    // Has to be read before the new note is added, because the form gets the earlier notes
    // separately.
    const before = openNotes(form);
    // Now and then, a barcode is scanned into a field in the middle of the typing.
    await form.write(app, note(form), before, async (field) => {
      if (!happens(0.1)) return;
      log(`scan into ${field}`);
      await app.scan(field, BARCODE);
    });
    await react(['Add as new']);
  };

  /** The total and number that the cart shows. */
  const readTotal = (): void => {
    const texts = textsOn(app);
    // The amount is the text after the label. Without a label, the index becomes 0, and the first
    // text only counts if it starts with RM.
    const total = texts[texts.findIndex((text) => /Total:$/.test(text)) + 1] ?? '';
    const id = texts.find((text) => text.startsWith('#'))?.slice(1);
    // Reduces RM1,041.40 to 1041.4. A later reading for the same number replaces the earlier one,
    // so an edited document is compared at its last total.
    if (id && total.startsWith('RM')) totals.set(id, Number(total.replace(/[^\d.]/g, '')));
  };

  const finish = async (form: Form): Promise<void> => {
    log(`${form.name}: finish`);
    // Must come before saving, while the cart still shows the total.
    readTotal();
    await form.finish(app);
    const isSaved = () => app.find(form.saved).length > 0 || isEmpty(form);
    for (;;) {
      // Saving can lead to a question, to the list of customers or to the end, in any order, so
      // the loop goes on until only the end is left.
      await app.until(() => dialogOn(app) || isListOpen() || isSaved(), form.saved);
      if (dialogOn(app)) await react(['SAVE', 'Okay', 'OKAY']);
      else if (isListOpen()) {
        // The app wants a customer first. It gets the one the entries are meant for, and saving
        // starts again from the top.
        await pickFromList(form, openNotes(form)[0]?.customer ?? pick(choices(form)));
        return finish(form);
      } else break;
    }
    for (const note of openNotes(form)) note.isOpen = false;
    if (app.find('Close').length > 0) await app.press('Close');
  };

  const lookAt = async (form: Form): Promise<void> => {
    await openSection(app, form.name, /^New/);
    await react();
    // A visit to another customer has saved the counts.
    if (isEmpty(form)) for (const note of openNotes(form)) note.isOpen = note.isMoney;
  };

  const fill = async (form: Form): Promise<void> => {
    await lookAt(form);
    // The app saves the counts of one customer when a visit to the next one starts.
    if (!form.takeMoney && isEmpty(form)) for (const saved of openNotes(form)) saved.isOpen = false;
    // The slip: another customer is chosen first, and often something is already typed for them.
    if (happens(0.3)) {
      await choose(form, pick(choices(form)));
      if (happens(0.7)) await type(form);
    }
    await choose(form, pick(choices(form)));
    await type(form);
    if (happens(0.3)) {
      log('look elsewhere');
      await lookAt(pick(FORMS));
      await lookAt(form);
      // The customer can be missing after the detour, and a note can't be made without one.
      if (!shownCustomer(form)) await choose(form, pick(choices(form)));
    }
    if (happens(0.3)) await type(form);
    if (form.takeMoney && happens(0.5)) {
      await form.takeMoney(app, note(form, true));
      await react();
    }
    if (form.giveUp && happens(0.2)) {
      log(`${form.name}: the customer wants nothing`);
      await form.giveUp(app);
      // Money already taken isn't part of what is deleted, so its notes stay open.
      letGo(
        openNotes(form).filter(({ isMoney }) => !isMoney),
        'deleted by the user',
      );
    } else if (happens(0.7)) await finish(form);
  };

  const handOver = async (next: string): Promise<void> => {
    log(`hand the phone to ${next}`);
    // The connection comes back first, because an earlier interruption may have cut it.
    device.isOnline = true;
    await logOut(app);
    await logInAs(next);
  };

  const interruptions: readonly (() => unknown)[] = [
    async () => {
      log('close the app');
      // Replacing the shared variable is enough, as all helpers read it anew at each use.
      app = await open();
      await app.see('Menu');
    },
    () => {
      device.isOnline = !device.isOnline;
      log(`the connection is ${device.isOnline ? 'back' : 'lost'}`);
    },
    () => handOver(who === 'sales' ? 'sales2' : 'sales'),
  ];

  /** Saves what is still in the form, and sends everything. */
  const complete = async (form: Form): Promise<void> => {
    await lookAt(form);
    if (!isEmpty(form)) await finish(form);
    else if (openNotes(form).length > 0 && app.find('CLEAR').length > 0) {
      log(`${form.name}: clear what is left`);
      await app.press('CLEAR');
      const { said } = await react(['CLEAR']);
      // Only a confirmed question explains the loss. If CLEAR asks nothing, the notes stay open
      // and must reach the office or be reported.
      if (said) letGo(openNotes(form), said);
    }
    const openList = async (): Promise<void> => {
      await openSection(app, form.name, /^(Saved|Draft)/);
      await react();
    };
    await openList();
    if (form.takeOff && app.find(form.transfer).length > 0 && happens(0.8)) {
      const text = await form.takeOff(app);
      log(`${form.name}: take off ${text}`);
      // Found by text, because the note was closed when its document was saved.
      letGo(
        notes.filter((note) => note.text === text),
        'taken off by the user',
      );
      // The document is open for editing after the removal and must be saved again before it can
      // be sent.
      await finish(form);
      await openList();
    }
    // Sends the first document until none is left. After 20 attempts, a remaining one counts as
    // stuck instead of keeping the loop running for ever.
    for (let left = 20; app.find(form.transfer).length > 0; left -= 1) {
      if (left === 0) throw new Error(`${form.name} can't be sent: ${app.shown()}`);
      await app.press(form.transfer, 0);
      await react(['Transfer', 'Transfer only', 'Okay']);
      await app.until(() => device.requests === 0, 'the reply');
      await react(['OKAY']);
    }
  };

  return {
    /** Works through a day. In the evening, everybody sends what is left. */
    work: async (forms: number): Promise<void> => {
      for (let filled = 0; filled < forms; filled += 1) {
        if (happens(0.3)) await pick(interruptions)();
        await fill(pick(FORMS));
      }
      device.isOnline = true;
      // Starts with whoever has the phone, which saves a handover: with sales2 logged in, the
      // order is sales2, then sales.
      for (const person of [who, ...known].filter((name, place, all) => all.indexOf(name) === place)) {
        if (person !== who) await handOver(person);
        for (const form of FORMS) await complete(form);
      }
    },
    /**
     * What the office has for the wrong customer or at another total, what it wasn't told to remove, and what is
     * gone without a word.
     */
    faults: async (): Promise<string[]> => {
      const records: readonly Received[] = await office.received();
      const changed = records.flatMap(({ id, object: { gst_amount } }) =>
        // Payments have no total, but can have the number of their invoice.
        gst_amount !== undefined && totals.has(id) && totals.get(id) !== gst_amount
          ? [`${id} is at ${gst_amount}, not at ${totals.get(id)}`]
          : [],
      );
      const misplaced = notes.flatMap(({ text, quantity, by, form, customer, dropped }) => {
        const found = records.filter(({ object }) => JSON.stringify(object).includes(text));
        const elsewhere = found.filter(({ object }) => ownerOf(object) !== customer);
        const name = `${text} (${form.name} for ${customer} by ${by})`;
        // A wrong customer is reported first and alone; quantity and absence are only checked for
        // notes that aren't misplaced.
        if (elsewhere.length > 0) return [`${name} is at ${elsewhere.map(({ object }) => ownerOf(object))}`];
        const { quantity: sold, current_quantity: counted } = partWith(found[0]?.object, text) ?? {};
        // Records without either quantity, such as payments, fall back to the expected one and
        // pass.
        if ((sold ?? counted ?? quantity) !== quantity)
          return [`${name} is ${sold ?? counted}, not ${quantity}`];
        return found.length > 0 || dropped ? [] : [`${name} is gone`];
      });
      const leftOut = records.flatMap(({ id, leftOut }) =>
        leftOut.map((line) => `${id} lost a line that wasn't cancelled: ${JSON.stringify(line)}`),
      );
      return [...changed, ...misplaced, ...leftOut];
    },
  };
};
