import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetStaticLocations } from '@app/store/catalogue/location.actions';

@Component({
  selector: 'app-locations',
  imports: [RouterLink],
  templateUrl: './locations.component.html',
  styleUrl: './locations.component.scss',
})
export class LocationsComponent {
  private readonly store = inject(AppStore);

  protected readonly locations = this.store.selectSignal(({ location }) => location.staticLocations);
  protected isLoading = false;
  protected hasFailed = false;

  constructor() {
    if (!this.locations()) {
      this.load();
    }
  }

  /** Joins the read that the start of the app may still be waiting for. */
  protected load(): void {
    this.isLoading = true;
    this.hasFailed = false;
    this.store.dispatch(new SetStaticLocations()).subscribe({
      complete: () => (this.isLoading = false),
      error: () => {
        this.isLoading = false;
        this.hasFailed = true;
      },
    });
  }
}
