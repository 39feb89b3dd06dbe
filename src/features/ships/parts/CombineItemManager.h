#pragma once
#include "framework/core/Singleton_Plano.h"

namespace msg {
struct SCComposeItem;
struct SCComposeItemOneStep;
}

// Hears what was made of parts, whoever asked for it, and tells the pages by `ComBine_Ship_Item`.
class CombineItemManager : public Singleton_Plano<CombineItemManager> {
 public:
  void RegHandler();
  void UnRegHandler();
  static bool CheckCanCombineShipItem(int itemId);  // whether the player has all that its recipe takes
};
