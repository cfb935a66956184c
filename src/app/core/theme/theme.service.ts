import { DOCUMENT, Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { AppStore } from '@app/actions/app-store';
import { Observable, forkJoin } from 'rxjs';
import {
  BrandColors,
  BrandExtras,
  BrandFonts,
  ElementStyles,
  NavColors,
  ThemeSets,
  toThemeSets,
} from './theme-sets';
import { StyleVariables, conceptVariables, elementVariables, themeVariables } from './theme-variables';

/** Applies the brand's look to the document, or that of the current order's restaurant if it has its own. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  private readonly store = inject(AppStore);
  private readonly directus = inject(DirectusService);
  private readonly document = inject(DOCUMENT);

  constructor() {
    this.init();
    this.store
      .select(({ order }) => order.order)
      .subscribe((order) => {
        this.removeManualOverrideTheme();
        const { conceptPrimaryColor, conceptSecondaryColor } = order?.location ?? {};
        if (conceptPrimaryColor && conceptSecondaryColor) {
          this.manualOverrideTheme(conceptPrimaryColor, conceptSecondaryColor);
        }
      });
  }

  /** Shows the colours of the last visit at once, until the CMS has answered. */
  init(): void {
    const cached = readCache();
    if (cached) {
      this.apply(cached);
    } else {
      // Fonts take two downloads in a row, so they start while the brand's other records are still loading.
      this.directus
        .getColors()
        .subscribe({ next: ([theme]) => theme && this.setFont(theme), error: () => {} });
    }
    this.getAllThemeVariables().subscribe(([[theme], navbarSettings]) => {
      if (theme) {
        const sets = toThemeSets(theme, navbarSettings);
        this.apply(sets);
        remembered.colors.set(sets.colors);
        remembered.others.set(sets.others);
        remembered.elementStyles.set(sets.elementStyles);
        remembered.navColors.set(sets.navColors);
      }
    });
  }

  getAllThemeVariables(): Observable<[ThemeColors[], NavbarSettings]> {
    return forkJoin([
      this.store.whenSet(({ app }) => app.theme),
      this.store.whenSet(({ app }) => app.navbarSettings),
    ]);
  }

  setTheme(colors: BrandColors, others: BrandExtras, navColors: NavColors): void {
    this.setVariables(themeVariables(colors, others, navColors));
  }

  /** Uses the brand's fonts if it has both, else the defaults of the style sheets. */
  setFont(fonts: BrandFonts): void {
    const { header_font_url, header_font_specifier, paragraph_font_url, paragraph_font_specifier } = fonts;
    const hasFonts = header_font_url && paragraph_font_url;
    const stack = (family: string | null) => (hasFonts && family ? `${family}, sans-serif` : null);
    this.setVariables({
      '--ov-header-font': stack(header_font_specifier),
      '--ov-subheader-font': stack(header_font_specifier),
      '--ov-paragraph-font': stack(paragraph_font_specifier),
    });
    if (hasFonts) {
      this.importFonts([header_font_url, paragraph_font_url], () => {
        // Loads the fonts before a text needs them, or the text would change before the guest's eyes.
        for (const font of [`700 1em ${header_font_specifier}`, `1em ${paragraph_font_specifier}`]) {
          this.document.fonts.load(font).catch(() => {});
        }
      });
    }
  }

  setBackgroundOverlay(colors: BrandColors): void {
    const { landing_page_overlay_color: color, landing_page_overlay_opacity: opacity } = colors;
    const isSet = color && opacity;
    this.setVariables({
      '--ov-landing-overlay-color': isSet ? color : null,
      '--ov-landing-overlay-opacity': isSet ? `${opacity}` : null,
    });
  }

  setElementStyles(elementStyles: ElementStyles): void {
    this.setVariables(elementVariables(elementStyles));
  }

  /** Set on the body, so that it overrides the brand's variables on the root element. */
  manualOverrideTheme(primary: string, secondary: string): void {
    const style = this.document.createElement('style');
    style.id = 'concept-branding';
    style.textContent = 'body {}';
    this.document.body.prepend(style);
    const rule = style.sheet!.cssRules[0] as CSSStyleRule;
    const page = this.root.getPropertyValue('--ion-background-color');
    setAll(rule.style, conceptVariables(primary, secondary, page));
    this.root.setProperty('--swiper-theme-color', 'var(--ion-color-light)', 'important');
  }

  removeManualOverrideTheme(): void {
    this.document.getElementById('concept-branding')?.remove();
  }

  setVariable(name: string, value: string | null): void {
    this.root.setProperty(name, value);
  }

  private get root(): CSSStyleDeclaration {
    return this.document.documentElement.style;
  }

  private apply({ colors, others, elementStyles, navColors }: ThemeSets): void {
    this.setTheme(colors, others, navColors);
    this.setFont(others);
    this.setBackgroundOverlay(colors);
    this.setElementStyles(elementStyles);
  }

  private setVariables(variables: StyleVariables): void {
    setAll(this.root, variables);
  }

  /** Until the rules have loaded they only apply to print, so that a slow host doesn't hold up the page. */
  private importFonts(addresses: string[], whenKnown: () => void): void {
    const rules = [...new Set(addresses)].map((address) => `@import ${address};`).join('\n');
    const present = this.document.getElementById('brand-fonts');
    if (present?.textContent === rules) {
      return;
    }
    present?.remove();
    const style = this.document.createElement('style');
    style.id = 'brand-fonts';
    style.media = 'print';
    style.onload = () => {
      style.media = 'all';
      whenKnown();
    };
    // If one of the files is lost, all of them count as failed.
    style.onerror = () =>
      setTimeout(() => {
        if (!style.isConnected) return;
        style.remove();
        this.importFonts(addresses, whenKnown);
      }, 5000);
    style.textContent = rules;
    this.document.head.append(style);
  }
}

function setAll(style: CSSStyleDeclaration, variables: StyleVariables): void {
  // The CMS may have left out a value.
  Object.entries(variables).forEach(([name, value]) => style.setProperty(name, value ?? null));
}

function readCache(): ThemeSets | null {
  const colors = remembered.colors.get();
  const others = remembered.others.get();
  const elementStyles = remembered.elementStyles.get();
  const navColors = remembered.navColors.get();
  return colors && others && elementStyles && navColors && { colors, others, elementStyles, navColors };
}
