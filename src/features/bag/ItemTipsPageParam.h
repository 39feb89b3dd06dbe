#pragma once
#include <functional>
#include <memory>
#include <string>

#include "protocol/Enumerations.h"

struct BagCell;

// Where the card of an item was opened from; it chooses its content and buttons by it.
enum class ItemTipsType {
  None,
  BagItem,
  RecyclePutItem,
  RecycleGetOutItem,
  WarehoursePutItem,
  WarehourseGetOutItem,
  EquipItem,
  FaceToFaceItem,
  NormalInfoItem,
  GetPathTip,
  GemEquipType,
  MedicineItem,
  BattleOpenItem,
  AutoHpItem,
  MonthItemTips,
  PickItemTips
};

// OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem, .itemId = 1001});
struct ItemTipsPageParam {
  ItemTipsType itemTipsType = ItemTipsType::None;
  std::shared_ptr<BagCell> bagCell{};  // what is shown; without one the item itself
  int itemId = 0;
  msg::ItemBaseType itemBaseType = msg::ItemBaseType::ITEM;
  std::string monthStr{};  // item, day, attribute, type, late and free late sign-ins, with "#" between them
  msg::BagType bagType{};  // where the cell can be moved to
  int autoType = 0, MapId = 0;
  int numOut = -1;  // an amount of a currency; -1: none
  int gemBtnType = 0;
  std::function<void()> onGemClick{};
};
