/*
 * Loads the restaurant named in the route and then the brand's content for it. The two steps meet
 * only in the store: the first subscription runs the resolver and drops its result, the second
 * waits for selectedLocation to change. The content ends up in cmsLoc for the template and in the
 * description of the page.
 */
import { DestroyRef, Directive, OnInit, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { ContentLocation } from '@app/records/cms/content-location';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { Observable, catchError, filter, map, of, switchMap } from 'rxjs';
import { LocationResolver } from '../location.resolver';

/** The page of one restaurant. */
@Directive()
export abstract class LocationDetailsBaseComponent implements OnInit {
  protected readonly store = inject(AppStore);
  private readonly route = inject(ActivatedRoute);
  private readonly resolver = inject(LocationResolver);
  private readonly directus = inject(DirectusService);
  private readonly meta = inject(MetaService);
  private readonly page = inject(PageService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly finder = inject(LocationFinderService);

  protected readonly loc = this.store.selectSignal(({ location }) => location.selectedLocation);
  /** The brand's content for the restaurant; undefined until it is read. */
  protected readonly cmsLoc = signal<ContentLocation | null | undefined>(undefined);

  ngOnInit(): void {
    // Has to come first, or it could undo the description set below.
    this.meta.resetToDefault();
    // The route can change its id while the page stays; switchMap then drops the lookup of the
    // former restaurant.
    this.route.params
      .pipe(
        map(({ id }) => id),
        filter(Boolean),
        switchMap((id) => this.resolver.resolve(id)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
    // A null selection is skipped, so cmsLoc keeps its value until the next restaurant's content
    // arrives. switchMap keeps a slow answer for the former one from overwriting it.
    this.store
      .select(({ location }) => location.selectedLocation)
      .pipe(
        filter((location) => location !== null),
        switchMap((location) => this.readContent(location)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((content) => {
        // Null is set too: it tells the template that reading is over and there is no content. The
        // page then keeps its default description.
        this.cmsLoc.set(content);
        if (!content) return;
        const { location_name, seo_description } = content;
        this.page.describe(location_name, { description: seo_description, isExact: true });
      });
  }

  protected orderNowButtonClicked(location: Location, handoffType?: HandoffType): void {
    this.finder.locationSelected(location, handoffType);
  }

  /** If the restaurant has a gallery picture, the brand's content isn't needed. */
  private readContent({ galleryURL, name }: Location): Observable<ContentLocation | null> {
    // The error is caught on the inner request. Caught further out, one failed read would end the
    // subscription, and later restaurants would get no content.
    return galleryURL ? of(null) : this.directus.getSingleLocation(name).pipe(catchError(() => of(null)));
  }
}
