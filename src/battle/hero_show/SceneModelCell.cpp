/*
 * Loads a shown model through the kit above it and sets where its reflection lies.
 */
#include "battle/hero_show/SceneModelCell.h"

#include "battle/hero_show/SceneHeroShowKit.h"
#include "tables/TableSailorModel.h"

LoadEventManager& SceneModelCell::Loads() const { return SceneHeroShowKit::LoadsAbove(node); }

Vec3 SceneModelCell::ReflectionPlace() const {
  // With a Radius of 2 and a HugeModelViewScale of 1.5, z is 2 * (1 - 1.5) = -1.
  return {0, -1, static_cast<float>(dictModel->Radius * (1 - dictModel->HugeModelViewScale))};
}
