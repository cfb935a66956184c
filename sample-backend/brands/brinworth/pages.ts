/*
 * Builds the brand's custom pages as CMS records, each with its settings and its body as a string
 * of HTML. Three sets of defaults feed the list: a base, and two that spread the base and change
 * some of it, for legal texts and for campaigns. A page spreads one of them first and writes its
 * own fields after it, so its own values win. Putting the spread last would undo them. The
 * finished list becomes the custom_pages collection of the brand, and the pictures in the defaults
 * are looked up once, when the module loads.
 */
import type { CustomPage } from '@app/records/cms/custom-page';
import { picture } from './picture';

/**
 * The Omit type names the five fields that have no default, so the compiler asks for them in each
 * page unless a set in between supplies one, as smallPrint does with the icon. Whatever is set
 * here reaches each page that doesn't override it: no page sets require_login, so turning it on
 * here would apply to all seven. The careers page shows the usual case. It takes the header and
 * the place in the navbar from here and changes only hide_under_more.
 */
const page: Omit<CustomPage, 'slug' | 'title' | 'icon' | 'content' | 'seo_description'> = {
  status: 'published',
  title_color: '#2b211c',
  show_header: true,
  header_image: picture('promotion'),
  cta_text: null,
  cta_link: null,
  require_login: false,
  show_on_navbar: true,
  show_on_side_menu: true,
  hide_under_more: false,
  child_navigation: null,
  seo_title: null,
  seo_keywords: null,
};

/**
 * Defaults for the legal pages. They keep show_on_side_menu from the base but leave the navbar and
 * set hide_under_more. Since show_header is off, the text has to bring its own heading, which is
 * why both of these pages begin with an h1 while the others start with a lead paragraph or a
 * section. The icon is set here, so a page that spreads this still has to give its slug, title,
 * description and content. A legal page that turned the header back on would need a header picture
 * too, because that is null here.
 */
const smallPrint = {
  ...page,
  icon: 'file-text',
  show_header: false,
  header_image: null,
  show_on_navbar: false,
  hide_under_more: true,
};

/** Not in any menu. The home page links to the published ones. Their titles are long, so the picture is quiet. */
const campaign = {
  ...page,
  icon: null,
  header_image: picture('pattern'),
  show_on_navbar: false,
  show_on_side_menu: false,
};

/**
 * Titles are plain text and content is HTML, so an ampersand is written "&" in one and "&amp;" in
 * the other. Fragments have to match ids in the content: "cooking" leads to the h2 with that id,
 * and the links at the top of the harvest page lead to its orchard, squash and table sections. The
 * buttons call a global emitCustomLink with a path, so that function must exist before a guest
 * clicks. Custom elements need their closing tags, since HTML ignores a self-closing slash on
 * them. Winter is the one draft, for trying what unpublished pages do.
 */
export const customPages: CustomPage[] = [
  {
    ...page,
    slug: 'about',
    title: 'Our fire',
    icon: 'fire',
    seo_description: 'How a borrowed oven in a tannery yard became a kitchen for the whole neighborhood.',
    child_navigation: [
      { name: 'How we cook', slug: 'about', fragment: 'cooking' },
      { name: 'Who grows it', slug: ' about', fragment: 'growers' },
    ],
    content: `
      <section class="container py-4">
        <p class="lead">Brinworth began in 2011 with a borrowed oven in a tannery yard and a line of people who
        had smelled it from the bridge. There are seven of us now. Every kitchen still starts the day the same way:
        someone lights the oak.</p>
        <h2 id="cooking">How we cook</h2>
        <p>One fire does everything. The hottest hour is for flatbread, the long afternoon for chicken, and the
        embers are for broccoli, onions and sweet potatoes. Beef is ground every morning. Sauces are made here,
        and when they are gone, they are gone.</p>
        <h2 id="growers">Who grows it</h2>
        <p>Our chickens come from two farms in Licking County, our apples from the Hale family, and the flour from
        a mill you can see from the Mill Yard kitchen. We write their names on the board by the counter.</p>
        <button type="button" class="ov-primary-btn" onclick="emitCustomLink('/locations')">Find your kitchen</button>
      </section>`,
  },
  {
    ...page,
    slug: 'catering',
    title: 'Catering',
    icon: 'people',
    seo_description: 'Roast chickens, burger boards and salads for ten to two hundred people.',
    content: `
      <section class="container py-4">
        <p class="lead">Ten people in a meeting room or two hundred in a barn: we bring the food hot, and the
        plates if you need them.</p>
        <ul>
          <li><strong>The burger board.</strong> Everything laid out, everyone builds their own. From $16 a person.</li>
          <li><strong>Sunday lunch.</strong> Whole roast chickens, three sides, cornbread. From $19 a person.</li>
          <li><strong>The desk lunch.</strong> Bowls with a name on each lid. From $14 a person.</li>
        </ul>
        <p>Two days ahead is plenty for up to fifty guests. For more, give us a week.</p>
        <button type="button" class="ov-primary-btn" onclick="emitCustomLink('/contact-form')">Ask for a date</button>
      </section>`,
  },
  {
    ...page,
    slug: 'careers',
    title: 'Work here',
    icon: 'briefcase',
    seo_description: 'Open positions in our kitchens, with fair pay and a staff meal every shift.',
    hide_under_more: true,
    content: `
      <section class="container py-4">
        <p class="lead">You don't need to know fire. We will teach you. You do need to like people before noon.</p>
        <h2>Looking for</h2>
        <ul>
          <li><strong>Grill cook</strong>, Old Market, full time, from $21 an hour</li>
          <li><strong>Morning baker</strong>, Riverside, part time, from $20 an hour</li>
          <li><strong>Shift lead</strong>, Lakeside, full time, from $24 an hour</li>
        </ul>
        <p>Everyone gets a staff meal, their schedule two weeks ahead, and two days off in a row.</p>
        <button type="button" class="ov-primary-btn" onclick="emitCustomLink('/contact-form')">Write to us</button>
      </section>`,
  },
  {
    ...campaign,
    slug: 'harvest',
    title: 'Harvest at the oven',
    seo_title: 'Harvest menu',
    seo_description:
      'Apples, squash and sweet potatoes from Licking County, roasted over oak until November.',
    seo_keywords: ['harvest', 'apples', 'squash', 'wood fire'],
    cta_text: 'Find your kitchen',
    // Brands also write their links like this.
    cta_link: 'locations',
    // The page builder exports a whole document with placeholders for live blocks.
    content: `<!doctype html>
      <html>
        <head>
          <style>
            .harvest > section { max-width: 720px; margin: auto; padding: 2rem 1rem }
            .harvest nav { display: flex; flex-wrap: wrap; gap: 0 1.5rem; justify-content: center; padding: 1rem }
            .harvest nav a { padding: 0.75rem 0 }
            .harvest > section img { width: 100%; margin-bottom: 1rem; border-radius: 12px }
          </style>
        </head>
        <body>
          <div class="harvest">
            <nav aria-label="On this page">
              <a href="#orchard">The orchard</a><a href="#squash">The squash</a><a href="#table">Your table</a>
            </nav>
            <section>
              <p class="lead">For ten weeks the farms around us have more than they can carry. We bring the truck.</p>
            </section>
            <orvanta-featured></orvanta-featured>
            <section id="orchard">
              <h2>The orchard</h2>
              <img src="/api/brinworth/files/orchard-salad.svg" alt="Orchard salad" loading="lazy">
              <p>The Hales pick on Tuesday. By Wednesday noon the apples are in the salad, in the slaw and, sliced thin,
              on a flatbread with blue cheese. When a tree is done, so is the dish.</p>
            </section>
            <section id="squash">
              <h2>The squash</h2>
              <img src="/api/brinworth/files/harvest-chicken-bowl.svg" alt="Harvest Chicken Bowl" loading="lazy">
              <p>It goes into the embers whole and comes out an hour later, black outside and sweet within. We scoop it
              into the Harvest Chicken Bowl, with kale that has seen its first frost.</p>
            </section>
            <builder-block-menu></builder-block-menu>
            <section id="table">
              <h2>Your table</h2>
              <p>On Sundays we put one long table by the oven. Sit down wherever there is room. Somebody will pass you
              the bread.</p>
            </section>
            <orvanta-news></orvanta-news>
            <builder-block-static-locations></builder-block-static-locations>
          </div>
        </body>
      </html>`,
  },
  {
    ...campaign,
    status: 'draft',
    slug: 'winter',
    title: 'Winter is coming in, and the oven burns until the last guest is home',
    seo_description: null,
    content: `
      <section class="container py-4">
        <p class="lead">Stews. Probably. Ask the kitchen before this goes out.</p>
      </section>`,
  },
  {
    ...smallPrint,
    slug: 'terms-and-conditions',
    title: 'Terms & conditions',
    seo_description: 'The rules for ordering from Brinworth, in plain words.',
    content: `
      <section class="container py-4">
        <h1>Terms &amp; conditions</h1>
        <h2>Ordering</h2>
        <p>We start cooking soon after you order. You can cancel until then; afterwards, call the restaurant and we
        will find a way. Prices include everything but tax, delivery and the tip you choose.</p>
        <h2>If something is wrong</h2>
        <p>Tell us on the same day and we will cook it again or give you your money back.</p>
      </section>`,
  },
  {
    ...smallPrint,
    slug: 'privacy-policy',
    title: 'Privacy policy',
    seo_description: 'What Brinworth keeps about you, and why.',
    // Typed in the CMS's text editor, which knows no sections.
    content: `<h1>Privacy policy</h1>
      <p>We keep your name, phone number, email address and past orders so that we can cook for you and answer
      your questions. We don't sell them. Write to us and we will delete them.</p>`,
  },
];
