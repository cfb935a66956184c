import { Component } from '@angular/core';

/** Customizes the selected product in a sheet. */
@Component({ selector: 'app-customize-product-block', template: '' })
export class CustomizeProductBlockComponent {}
