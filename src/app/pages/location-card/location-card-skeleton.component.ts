import { Component } from '@angular/core';

/** Shown while a card loads, with the same height. */
@Component({
  selector: 'app-location-card-skeleton',
  template: `
    <div class="ov-skeleton title"></div>
    <div class="ov-skeleton badge"></div>
    <div class="ov-skeleton address"></div>
    <div class="ov-skeleton line"></div>
    <div class="ov-skeleton button"></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      box-sizing: content-box;
      height: 192px;
    }

    :host(.ov-card) {
      padding: var(--ov-space-2) var(--ov-space-2) var(--ov-space-1);
    }

    .ov-skeleton {
      height: 14px;
      margin: 4px 0;
      border-radius: 4px;
    }

    .title {
      width: 50%;
      height: 20px;
    }

    .badge {
      width: 64px;
      height: 20px;
    }

    .address {
      width: 60%;
      height: 38px;
    }

    .line {
      width: 80%;
    }

    .button {
      align-self: end;
      width: 128px;
      height: 20px;
      margin: auto 0 12px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class LocationCardSkeletonComponent {}
