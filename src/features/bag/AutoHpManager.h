#pragma once
#include "data/LoginData.h"
#include "protocol/common.h"

struct BagCell;

enum class HpItemType {
  NONE,
  HP_PER,   // heals a part of all life
  HP_VAL,   // heals so much
  BUF_PER,  // the same again and again
  BUF_VAL
};

// A potion of the bag that may be drunk by itself.
struct HpItem {
  int ItemId = 0;
  HpItemType Type = HpItemType::NONE;
  int64_t Num = 0;
  int Value = 0;  // in percent, or in points of life
  int Weight = 0, Quality = 0;
};

// The keys of the settings that the server keeps for it.
enum class AutoHpSetting { IsOn = 2, Percent, Potion };

// Outside of battle the server heals the crew from the bag without being asked. This remembers with which potion.
class AutoHpManager : public LoginData {
 public:
  static AutoHpManager& Instance() { return Data<AutoHpManager>(); }
  void Reset() override;

  std::vector<msg::Ref<msg::KeyValueEntry>> autoHpSetting;  // as received or sent last
  static constexpr int noItem = -1;
  int selectedItemId = noItem;

  void Select(int itemId) { selectedItemId = itemId; }
  void Initialize();
  void UnInitialize() { Lasting().End(); }
  const std::shared_ptr<BagCell>& GetUsedBagCell() const { return usedItem; }  // the last one of that potion
  std::vector<HpItem> GetPlayerHpItems() const;

 private:
  void OnItemUse(const std::shared_ptr<BagCell>& cell);

  std::shared_ptr<BagCell> usedItem;
};
