/** Texts that were translated together, with what they said, and the elements in their place, with null. */
type Translation = Map<ChildNode, string | null>;

/**
 * A browser translates the page by taking texts out of it and putting `<font>` elements there. Angular would go
 * on writing into texts that nobody sees. So each text comes back at once, but empty. If Angular changes or
 * removes it, the translation goes, and the browser translates what the texts say now.
 */
export function keepTranslationsCurrent(): void {
  const translations = new WeakMap<Node, Translation>();
  /** The browser may still be translating what these texts said before. */
  const changed = new WeakSet<Node>();
  let isTranslated = false;

  const endTranslation = (text: Node) =>
    translations.get(text)?.forEach((words, node) => {
      translations.delete(node);
      if (words === null) return node.remove();
      (node as Text).data = words;
      // The browser translates what is new on the page.
      node.replaceWith(node);
    });

  const observer = new MutationObserver((records) => {
    const begun = new Map<Node, Translation>();
    for (const { target, oldValue, addedNodes } of records) {
      if (oldValue) changed.add(target);
      translations.get(target)?.set(target as Text, (target as Text).data);
      for (const node of addedNodes) {
        // The brand's own texts can have such elements, too, but not one in the other.
        if (node.nodeName === 'FONT' && node.firstChild?.nodeName === 'FONT') {
          isTranslated = true;
          begun.set(target, (begun.get(target) ?? new Map()).set(node, null));
        }
      }
    }
    if (!isTranslated) return;

    const outdated: Node[] = [];
    // The last change comes first, so that each text finds its place.
    for (const { target, addedNodes, removedNodes, nextSibling } of records.reverse()) {
      const translation = begun.get(target);
      for (const node of [target, ...removedNodes]) {
        endTranslation(node);
        if (!translation || !(node instanceof Text)) continue;
        translations.set(node, translation.set(node, node.data));
        node.data = '';
        target.insertBefore(node, addedNodes[0] ?? nextSibling);
        if (changed.delete(node)) outdated.push(node);
      }
    }
    outdated.forEach(endTranslation);
    observer.takeRecords();
  });
  observer.observe(document.body, { childList: true, subtree: true, characterDataOldValue: true });
}
