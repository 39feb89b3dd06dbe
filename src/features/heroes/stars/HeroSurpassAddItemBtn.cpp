/*
 * Loads one card into a cost cell, picking the texture type and the fragment mark by the kind of
 * card.
 */
#include "features/heroes/stars/HeroSurpassAddItemBtn.h"

static Class<HeroSurpassAddItemBtn> heroSurpassAddItemBtnEntry{"HeroSurpassAddItemBtn"};

void HeroSurpassAddItemBtn::LoadCell(int itemId, int count, FragType type) {
  // The Empty id is never a fragment, whatever type comes with it.
  const bool isFragment = itemId != CostItemCell::Empty && type == FragType::frag;
  textureKit->SetTextureType(isFragment ? TextureType::HERO2D : TextureType::ITEM);
  CostItemCell::LoadCell(itemId, count, false);
  fragGraph.SetActive(isFragment);
}
