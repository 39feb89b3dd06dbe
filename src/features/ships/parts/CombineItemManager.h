#pragma once
#include "data/LoginData.h"

namespace msg {
struct SCComposeItem;
struct SCComposeItemOneStep;
}

// Hears what was made of parts, whoever asked for it, and tells the pages by `ComBine_Ship_Item`.
class CombineItemManager : public LoginData {
 public:
  static CombineItemManager& Instance() { return Data<CombineItemManager>(); }
  void Listen() override;
  static bool CheckCanCombineShipItem(int itemId);  // whether the player has all that its recipe takes
};
