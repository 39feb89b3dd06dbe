#pragma once
#include "data/items/TextureType.h"
#include "tables/ItemStrings.h"

// What an icon shows of anything that has a type and an id: items, heroes, equipment, ships and currencies.
struct IconParseInfo {
  TextureType type = TextureType::ITEM;
  std::string_view iconName = {};
  std::string itemName = {};
  std::string_view frame = {};
  std::string extraPrama = {};  // in a corner: "Lv30"
  int quality = 1;
  bool circleFrame = false;
};

enum class ItemBaseTipType { None = 0, Item = 1, Currency = 2, Other = 3 };

namespace CommonMethod {
IconParseInfo IconParse(int id, int itemBaseType, bool circleFrame = false);
std::string_view GetIconName(int itemBaseType, int id);
TextureType GetTextureType(int itemBaseType);
ItemBaseTipType GetItemBaseCategoryType(int itemBaseType);

std::string GetCommonName(int id, int itemBaseType);
std::string GetCommonNameList(const ItemList& items, std::string_view pattern, std::string_view separator);
std::string GetItemBaseName(int itemId, int itemBaseType);     // of items and equipment only
std::string GetItemBaseNameNew(int itemId, int itemBaseType);  // of currencies and ships too
}
