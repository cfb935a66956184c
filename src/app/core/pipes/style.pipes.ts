import { Pipe, PipeTransform } from '@angular/core';
import {
  cssUrl,
  radialGradient,
  rewardCardBackground,
  rewardsBackground,
  rgbCss,
  splashScreenBackground,
  textColor,
  toRGB,
} from '@app/core/theme/style';

@Pipe({ name: 'cssUrl' })
export class CssUrlPipe implements PipeTransform {
  readonly transform = cssUrl;
}

@Pipe({ name: 'hexToRgbObject' })
export class HexToRgbObjectPipe implements PipeTransform {
  readonly transform = toRGB;
}

@Pipe({ name: 'hexToRgbCss' })
export class HexToRgbCssPipe implements PipeTransform {
  readonly transform = rgbCss;
}

@Pipe({ name: 'textColor' })
export class TextColorPipe implements PipeTransform {
  readonly transform = textColor;
}

@Pipe({ name: 'radialGradient' })
export class RadialGradientPipe implements PipeTransform {
  readonly transform = radialGradient;
}

@Pipe({ name: 'rewardCardBackground' })
export class RewardCardBackgroundPipe implements PipeTransform {
  readonly transform = rewardCardBackground;
}

@Pipe({ name: 'rewardsBackgroundImage' })
export class RewardsBackgroundImagePipe implements PipeTransform {
  readonly transform = rewardsBackground;
}

@Pipe({ name: 'splashscreenBG' })
export class SplashscreenBGPipe implements PipeTransform {
  readonly transform = splashScreenBackground;
}
