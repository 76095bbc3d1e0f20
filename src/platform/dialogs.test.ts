/*
 * Runs the dialog queue through its exported functions and answers by button index. The queue
 * belongs to the module, so each test has to answer all it asked, or leftovers would come first in
 * the next one.
 */
import { expect, test } from 'vitest';
import { answerDialog, askUser, currentDialog, type DialogRequest } from './dialogs';

const question = (message: string): DialogRequest<string> => ({
  look: 'alert',
  title: '',
  message,
  closesOutside: false,
  buttons: [
    { text: 'No', answer: 'no', role: 'cancel' },
    { text: 'Yes', answer: 'yes' },
  ],
});

const message = (text: string): DialogRequest<string> => ({
  ...question(text),
  look: 'danger',
  buttons: [{ text: 'OK', answer: 'seen' }],
});

/**
 * Ids start at 1, so the fallback 0 matches no dialog and an empty queue stays untouched.
 */
const answerFirst = (button: number): void => answerDialog(currentDialog()?.id ?? 0, button);

test('questions are shown in turn, and a double tap answers only the first', async () => {
  const deleting = askUser(question('Delete the cart?'));
  const sending = askUser(question('Send the order?'));
  const first = currentDialog()?.id ?? 0;
  answerDialog(first, 1);
  // The id is no longer first in the queue, so this must not press "Yes" for the order.
  answerDialog(first, 1);
  expect(currentDialog()?.message).toBe('Send the order?');
  answerFirst(0);
  expect(await Promise.all([deleting, sending])).toEqual(['yes', 'no']);
  expect(currentDialog()).toBeUndefined();
});

test('equal messages are shown once and resolve together; equal questions stay separate', async () => {
  const messages = Promise.all([askUser(message('No connection')), askUser(message('No connection'))]);
  const questions = Promise.all([askUser(question('Retry?')), askUser(question('Retry?'))]);
  answerFirst(0);
  expect(await messages).toEqual(['seen', 'seen']);
  // Two buttons prevent merging, so each question needs its own answer.
  answerFirst(1);
  answerFirst(0);
  expect(await questions).toEqual(['yes', 'no']);
});
