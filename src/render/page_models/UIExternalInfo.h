#pragma once
#include "base/Fields.h"
#include "base/maths/Vectors.h"
#include "engine/nodes/Asset.h"

// Each names its node by the path below the page.
struct UIPicInfoUnit {
  std::string hierarchyPath, imageName;
};

struct UIExternalInfoUnit {
  std::string hierarchyPath, textureName;
  int slibingIndex = 0;
  Vec2 size, anchoredPosition;
  Vec3 localEulerAngle, localScale = Vec3::one;
};

struct UIExternalParticleUnit {
  std::string hierarchyPath, particleResUrl;
  int slibingIndex = 0;
  Vec3 offset, euler, scale = Vec3::one;
};

// How a page is dressed for one festival: other sprites, and added pictures and effects.
struct UIExternalInfo : Asset {
  static constexpr AssetType Type = AssetType::Other;

  std::vector<UIPicInfoUnit> uiInfos;
  std::vector<UIExternalInfoUnit> externalUIInfos;
  std::vector<UIExternalParticleUnit> particleInfos;
  using Fields = FieldList<&UIExternalInfo::uiInfos, &UIExternalInfo::externalUIInfos, &UIExternalInfo::particleInfos>;
};
