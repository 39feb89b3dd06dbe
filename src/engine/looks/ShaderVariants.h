#pragma once
#include "base/Fields.h"
#include "engine/nodes/Asset.h"

// Forms of shaders that are needed at once. They are ready from the start here.
class ShaderVariants : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;

  void WarmUp() { isWarm = true; }
  bool IsWarm() const { return isWarm; }

  std::vector<std::string> shaders;
  using Fields = FieldList<&ShaderVariants::shaders>;

 private:
  bool isWarm = false;
};
