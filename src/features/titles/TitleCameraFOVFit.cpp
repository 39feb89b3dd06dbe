#include "features/titles/TitleCameraFOVFit.h"

static Class<TitleCameraFOVFit> titleCameraFOVFitEntry{"TitleCameraFOVFit"};

const TitleCameraFOVSet* TitleCameraFOVFit::FindSuitableFOVSet() const {
  const auto* sizes = UIAutoSizeManager::Instance();
  const int ratio = std::to_underlying(sizes ? sizes->GetRatioType() : UIAutoSizeRatioType::None);
  return Find(*Sets, [&](const auto& set) { return (std::to_underlying(set.Size) & ratio) != 0; });
}

void TitleCameraFOVFit::OnStart() {
  auto* camera = node.Get<Camera>();
  const auto* set = FindSuitableFOVSet();
  if (camera && set) camera->SetFov(set->FOV);
}
