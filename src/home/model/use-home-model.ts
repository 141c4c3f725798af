import type { HomeModel } from './home-model';
import { HOME_PILL_WIDTH } from './pill-widths';

export declare function useHomeModel(pageWidth: number, pillWidth?: number): HomeModel;
