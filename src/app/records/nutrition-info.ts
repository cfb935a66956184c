/** Nutrition facts of a product or option; a missing field is not known. */
export interface NutritionInfo {
  calories?: number | string | null;
  caloriesFromFat?: number | string | null;
  carbohydrateGrams?: number | string | null;
  cholesterolGrams?: number | string | null;
  dietaryFiberGrams?: number | string | null;
  totalFatGrams?: number | string | null;
  proteinGrams?: number | string | null;
  saturatedFatGrams?: number | string | null;
  servingSize?: number | string | null;
  sodiumGrams?: number | string | null;
  sugarGrams?: number | string | null;
  transFatGrams?: number | string | null;
  /** Share of the daily value, like the following. */
  vitaminAPercent?: number | string | null;
  vitaminCPercent?: number | string | null;
  calciumPercent?: number | string | null;
  ironPercent?: number | string | null;
}
