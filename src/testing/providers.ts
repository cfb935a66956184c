import { ComponentFixtureAutoDetect } from '@angular/core/testing';

export default [{ provide: ComponentFixtureAutoDetect, useValue: true }];
