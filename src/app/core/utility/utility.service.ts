import { Injectable, inject } from '@angular/core';
import { Params, UrlSerializer, UrlTree } from '@angular/router';
import { openedQuery } from '@app/core/mode/settled-mode';
import { ContentLinkService } from '@app/core/navigation/content-link.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { toSlug } from './slug';
import { base64DecodeXOR } from './coupon-code';
import { parseOutQueryParamsFromInternalLink } from './internal-link';
import { checkForDuplicateProduct, toOrderItem } from './order-item';
import { checkIfModificationRequired } from './product-options';

/** Small operations that many parts of the app share. */
@Injectable({ providedIn: 'root' })
export class UtilityService {
  private readonly serializer = inject(UrlSerializer);
  private readonly contentLinks = inject(ContentLinkService);

  readonly win = window;
  readonly nativeWindow = window;
  readonly isBrowser = !inject(PlatformService).isNative;

  readonly toSlug = toSlug;
  readonly toOrderItem = toOrderItem;
  readonly checkIfModificationRequired = checkIfModificationRequired;
  readonly checkForDuplicateProduct = checkForDuplicateProduct;
  readonly base64DecodeXOR = base64DecodeXOR;
  readonly parseOutQueryParamsFromInternalLink = parseOutQueryParamsFromInternalLink;

  openBlank(url: string): void {
    window.open(url, '_blank');
  }

  /** Leaves the app. The Back button skips the page that led there, which would do so again. */
  redirectTo(url: string): void {
    location.replace(url);
  }

  getMyHost(): string {
    return `${location.protocol}//${location.host}`;
  }

  getQueryStringParam(name: string): string | null {
    return openedQuery().get(name);
  }

  /** The result has no question mark. */
  queryStringify(params: Params): string {
    return this.serializer.serialize(new UrlTree(undefined, params)).slice('/?'.length);
  }

  /** Waits until the view has had time to show the element. */
  scrollToCenter(elementID: string): void {
    setTimeout(() => {
      document
        .getElementById(elementID)
        ?.scrollIntoView({ behavior: 'smooth', block: 'center', inline: 'center' });
    }, 500);
  }

  /** Opens a link that the brand has put into its content. */
  handleDynamicLink(link: string | null): void {
    this.contentLinks.open(link);
  }
}
