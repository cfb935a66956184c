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

  const endTranslation = (part: Node) =>
    translations.get(part)?.forEach((words, node) => {
      translations.delete(node);
      if (words === null) return node.remove();
      (node as Text).data = words;
      offer(node);
    });

  const observer = new MutationObserver((records) => {
    const begun = new Map<Node, Translation>();
    for (const record of records) {
      const { target } = record;
      if (target instanceof Text) {
        if (record.oldValue) changed.add(target);
        const translation = translations.get(target);
        if (translation) translation.set(target, target.data);
        else if (isTranslated) offer(target);
        continue;
      }
      for (const node of record.addedNodes) {
        if (node.nodeName !== 'FONT' || node.firstChild?.nodeName !== 'FONT') continue;
        const translation = begun.get(target) ?? new Map();
        begun.set(target, translation.set(node, null));
        translations.set(node, translation);
        isTranslated = true;
      }
    }

    if (!isTranslated) return;

    const outdated: Node[] = [];
    // The last change comes first, so that each text finds its place.
    for (const { target, addedNodes, removedNodes, nextSibling } of records.reverse()) {
      if (target instanceof Text) endTranslation(target);
      const translation = begun.get(target);
      for (const node of removedNodes) {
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

/** Browsers translate what is new on the page. */
function offer(text: ChildNode): void {
  text.replaceWith(text);
}
