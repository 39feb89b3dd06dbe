#pragma once
#include "base/Log.h"

class Material;

// What the units of a battle share.
struct BattleFactory {
  static std::shared_ptr<Material> GetCommonMaterial(std::string_view) {  // none until it is loaded
    NOT_BUILT("the materials of a battle");
    return nullptr;
  }
};
