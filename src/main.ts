/*
 * Calls the two preparations, for storage and translations, before Angular starts the app, and
 * prints a failed start to the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { keepStorageUsable } from '@app/core/storage/usable-storage';
import { keepTranslationsCurrent } from '@app/core/ui/current-translations';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from '@app/shell/app.config';

keepStorageUsable();
keepTranslationsCurrent();
bootstrapApplication(AppComponent, appConfig).catch((error) => console.error(error));
