#pragma once
#include <cstdint>

// How the page of one piece of equipment was opened, which decides its buttons.
enum class EquipPageOpenType { None = 0, Page = 1, PageWithOKBtn = 2, Preset = 3, Prefab = 4, NoBtn = 5 };
enum class ItemBtnStyle { None = 0, NormalItemInfo = 1, WarehouseStyle = 2, BagPageStyle = 3 };
enum class BagSide { LeftSide = 0, RightSide = 1 };  // of pages that show a warehouse or bin beside the bag

struct EquipInfoParam {
  int64_t equipGuid = -1, heroGuid = -1;
  int equipId = -1, equipType = -1;  // of a piece that the player need not own
  EquipPageOpenType openType = EquipPageOpenType::None;
  ItemBtnStyle btnStyle = ItemBtnStyle::None;
  int bagType = -1, bagIdx = -1, bagSide = -1, tarBagType = -1;
  bool isInPreset = false, isCompare = false, isPokedexPreview = false;
};
