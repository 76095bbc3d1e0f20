/** Reads elements of a page on phones: a script in the page posts their texts, and again when they change. */

interface ReadElement {
  readonly readElement: string;
  readonly text: string;
}

export const readingScript = (page: string, elements: readonly string[]): string => `(function () {
  if (location.pathname.split('/').pop() !== ${JSON.stringify(page)}) return;
  var told = {};
  function read() {
    ${JSON.stringify(elements)}.forEach(function (id) {
      var element = document.getElementById(id);
      var text = element ? element.textContent.trim() : '';
      if (!text || text === told[id]) return;
      told[id] = text;
      window.ReactNativeWebView.postMessage(JSON.stringify({ readElement: id, text: text }));
    });
  }
  read();
  new MutationObserver(read).observe(document, { childList: true, subtree: true, characterData: true });
})();
true;`;

/** Parses a message of the script; undefined for messages of the page itself. */
export const readElement = (message: string): ReadElement | undefined => {
  if (!message.startsWith('{"readElement":')) return undefined;
  return JSON.parse(message) as ReadElement;
};
