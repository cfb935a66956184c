/**
 * How the page builder marks the place of each live block, and the element that replaces the mark until the
 * block is there.
 */
const hosts = {
  'builder-block-past-orders': '<app-home-reorder style="display: none"></app-home-reorder>',
  'builder-block-menu': '<app-home-menu style="display: none"></app-home-menu>',
  'builder-block-instagram': '<app-instafeed id="instafeed" style="display: none"></app-instafeed>',
  'builder-block-featured-items': '<app-featured-items style="display: none"></app-featured-items>',
  'builder-block-static-locations': '<app-static-locations id="static-locations"></app-static-locations>',
};

/**
 * The visible part of a page that the brand has written. The page builder exports whole documents, in which
 * the first mark of each kind is replaced by its element. Other HTML stays unchanged.
 */
export function getBody(html: string | null): string {
  if (!html?.includes('<body')) return html ?? '';
  const page = parse(html);
  for (const [mark, host] of Object.entries(hosts)) {
    const place = document.createElement('div');
    place.innerHTML = host;
    page.content.querySelector(mark)?.replaceWith(place);
  }
  return page.innerHTML;
}

/** Parses without loading pictures or running scripts before the page shows. */
function parse(html: string): HTMLTemplateElement {
  const template = document.createElement('template');
  template.innerHTML = html;
  return template;
}
