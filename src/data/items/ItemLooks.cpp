/*
 * Turns an id and a base type into what the player sees: an icon, a name, a frame and a small
 * label. IconParse hands the pair to one of the helpers for items, heroes, equipment, ships,
 * titles or coins, each of which reads its own source and picks the round or the ordinary frame.
 * The naming functions further down work apart from this path and differ in how they treat
 * currencies, missing rows and other types.
 */
#include "data/items/ItemLooks.h"

#include "base/Log.h"
#include "base/Text.h"
#include "data/common/Currencies.h"
#include "data/common/Qualities.h"
#include "protocol/common.h"
#include "queries/TableCoinInfoBlo.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "queries/TableTitleBlo.h"
#include "tables/TableTextBlo.h"

using enum msg::ItemBaseType;

namespace {
std::string Level(int level) { return fmt::format("Lv{}", level); }

IconParseInfo OfItem(int id, bool circle) {
  const auto* row = TableItemBlo::GetTableItem(id);
  if (!row) return {};
  IconParseInfo look{.iconName = row->icon,
                     .itemName = std::string(row->name),
                     .frame = CommonMethod::GetFrameNameByItemQuality(row->quality, circle),
                     .quality = row->quality};
  if (row->itemSubType == msg::ItemSubType::GEM) {
    if (const auto* gem = TableItemBlo::GetTableGem(id)) look.extraPrama = Level(gem->level);
    // A gem takes its label from the gem table and stops here, so neither the item row's own level
    // nor the debris check below applies to it.
    return look;
  }
  // A level of 0 or less leaves the label empty.
  if (row->leftTopLev > 0) look.extraPrama = Level(row->leftTopLev);
  if (row->category == static_cast<int>(Category::HeroDebris)) look.type = TextureType::HERODebris;
  return look;
}

IconParseInfo OfHero(int id, bool circle) {
  const auto* row = TableHeroBlo::GetTableHero(id);
  // A missing row still reports the hero texture type, so the caller knows the kind of picture
  // even though the names are blank.
  if (!row) return {.type = TextureType::HERO2D};
  return {.type = TextureType::HERO2D,
          .iconName = row->heroPaint,
          .itemName = std::string(row->heroName),
          .frame = CommonMethod::GetHeroQualityFrameName(row->quality, circle),
          .quality = row->quality};
}

IconParseInfo OfEquipment(int id, bool circle) {
  const auto* row = TableEquipmentBlo::GetTableEquip(id);
  if (!row) {
    Log::Error("Equip Id Not Found：{}", id);
    return {.type = TextureType::EQUIP};
  }
  // Equipment has just two looks: quality 1 takes the plain frames and any other quality the
  // second pair.
  const bool isPlain = row->equipQuality == 1;
  const std::string_view frame = isPlain ? "UI_kuang_zhuangbei_yin" : "UI_kuang_zhuangbei_jin";
  const std::string_view roundFrame = isPlain ? "yunying_di_hui" : "yunying_di_cheng";
  return {.type = TextureType::EQUIP,
          .iconName = row->icon,
          .itemName = std::string(row->name),
          .frame = circle ? roundFrame : frame,
          .extraPrama = Level(row->useLevel),
          .quality = row->equipQuality};
}

IconParseInfo OfShip(int id, bool circle) {
  const auto* row = TableShipBlo::GetTableShip(id);
  if (!row) return {.type = TextureType::SHIP};
  // The frame follows the row's itemSubLevel, and the quality field keeps its default.
  return {.type = TextureType::SHIP,
          .iconName = row->shipIcon,
          .itemName = std::string(row->shipName),
          .frame = CommonMethod::GetFrameNameByShipQuality(row->itemSubLevel, circle)};
}

IconParseInfo OfTitle(int id, bool circle) {
  const auto* row = TableTitleBlo::GetTitleItem(id);
  if (!row) return {};
  // The icon meant for item slots is preferred, and the general one steps in when the row leaves
  // it empty.
  return {.iconName = row->itemIcon.empty() ? row->icon : row->itemIcon,
          .itemName = std::string(row->titleName),
          .frame = CommonMethod::GetFrameNameByItemQuality(5, circle)};
}

IconParseInfo OfCoin(int type, bool circle) {
  // The type alone identifies a currency, which is why no id is passed. EXCHANGECOIN gets the
  // frame of quality 5 and the others that of quality 1.
  return {.iconName = CommonMethod::GetCoinIcon(type),
          .itemName = CommonMethod::GetCoinName(type),
          .frame = CommonMethod::GetFrameNameByItemQuality(type == EXCHANGECOIN ? 5 : 1, circle)};
}

IconParseInfo Look(int id, int type, bool circle) {
  switch (type) {
    case ITEM: return OfItem(id, circle);
    case HERO:
    case AUTO_CHESS_HERO: return OfHero(id, circle);
    case EQUIPMENT:
    case EQUIPMENT_STATIC: return OfEquipment(id, circle);
    case SHIP: return OfShip(id, circle);
    case TITLE: return OfTitle(id, circle);
    // A type without a case above is looked up as a currency.
    default: return OfCoin(type, circle);
  }
}
}

IconParseInfo CommonMethod::IconParse(int id, int itemBaseType, bool circleFrame) {
  auto look = Look(id, itemBaseType, circleFrame);
  // Set here once for all helpers, including those that return early for a missing row.
  look.circleFrame = circleFrame;
  return look;
}

std::string_view CommonMethod::GetIconName(int itemBaseType, int id) {
  const bool isEquipment = GetTextureType(itemBaseType) == TextureType::EQUIP;  // a missing row is no complaint here
  return isEquipment ? FieldOr(TableEquipmentBlo::GetTableEquip(id), &TableEquipment::icon, "")
                     : IconParse(id, itemBaseType).iconName;
}

TextureType CommonMethod::GetTextureType(int itemBaseType) {
  if (itemBaseType == HERO) return TextureType::HERO2D;
  // Coarser than the type that IconParse reports: a ship gives ITEM here but SHIP there.
  return itemBaseType == EQUIPMENT || itemBaseType == EQUIPMENT_STATIC ? TextureType::EQUIP : TextureType::ITEM;
}

ItemBaseTipType CommonMethod::GetItemBaseCategoryType(int itemBaseType) {
  switch (itemBaseType) {
    case USER_DEFINE: return ItemBaseTipType::None;
    case ITEM:
    case EQUIPMENT:
    case EQUIPMENT_STATIC: return ItemBaseTipType::Item;
    case HERO:
    case SHIP: return ItemBaseTipType::Other;
    // Whatever is not named above counts as a currency.
    default: return ItemBaseTipType::Currency;
  }
}

std::string CommonMethod::GetCommonName(int id, int itemBaseType) {
  // Currencies are sorted out first because their name depends on the type alone; the id is
  // ignored for them.
  if (TableCoinInfoBlo::IsCoinType(itemBaseType)) return GetCoinName(itemBaseType);
  switch (itemBaseType) {
    case ITEM: return std::string(FieldOr(TableItemBlo::GetTableItem(id), &TableItem::name, ""));
    case HERO: return TableTextBlo::TransferText(FieldOr(TableHeroBlo::GetTableHero(id), &TableHero::heroName, ""));
    case EQUIPMENT:
    case EQUIPMENT_STATIC: {
      const auto* row = TableEquipmentBlo::GetTableEquip(id);
      return row ? std::string(row->name) : T("unIdentifyEquip");
    }
    // Other types are logged and give an empty name, which GetCommonNameList then leaves out.
    default: Log::Error("需要继续补充类型名字type:{},类型Id:{}", itemBaseType, id); return "";
  }
}

std::string CommonMethod::GetCommonNameList(const ItemList& items, std::string_view pattern,
                                            std::string_view separator) {
  std::vector<std::string> names;
  for (const auto& item : items) {
    const auto name = item ? GetCommonName(item->id, item->type) : "";
    // The pattern receives the number as {0} and the name as {1}, so "{1} x{0}" with 3 of Wood
    // gives "Wood x3". Null entries and empty names are skipped, which keeps stray separators out
    // of the result.
    if (!name.empty()) names.push_back(text::Format(pattern, item->num, name));
  }
  return text::Join(names, separator);
}

std::string CommonMethod::GetItemBaseName(int itemId, int itemBaseType) {
  if (itemBaseType == ITEM) return std::string(FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::name, ""));
  // Unlike GetCommonName, this stays silent about other types and gives an empty name, also for
  // equipment without a row.
  if (itemBaseType != EQUIPMENT) return "";
  return std::string(FieldOr(TableEquipmentBlo::GetTableEquip(itemId), &TableEquipment::name, ""));
}

std::string CommonMethod::GetItemBaseNameNew(int itemId, int itemBaseType) {
  switch (GetItemBaseCategoryType(itemBaseType)) {
    case ItemBaseTipType::Item: return GetItemBaseName(itemId, itemBaseType);
    case ItemBaseTipType::Currency: return GetCoinStrByType(itemBaseType);
    default: break;
  }
  // Of the types that reach this point only ships have a name to look up. For the others the
  // pointer stays null and the result is empty.
  const auto* ship = itemBaseType == SHIP ? TableShipBlo::GetTableShip(itemId) : nullptr;
  return std::string(FieldOr(ship, &TableShip::shipName, ""));
}
