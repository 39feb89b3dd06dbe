#include "ui/buttons/GraySwitch.h"

#include "engine/looks/Material.h"

static Class<GraySwitch> graySwitchEntry{"GraySwitch"};

void GreyedGraphics::Take(const List& graphics) {
  isTaken = true;
  originals.clear();
  for (const auto& graphic : graphics) {
    if (graphic) originals.emplace_back(graphic, graphic->Material());
  }
}

void GreyedGraphics::Show(bool isGrey, const std::shared_ptr<Material>& greyMaterial) const {
  auto grey = greyMaterial;
  if (isGrey && !grey) grey = std::make_shared<Material>(Shader::Find("UI/Gray"));
  for (const auto& [graphic, original] : originals) {
    if (graphic) graphic->SetMaterial(isGrey ? grey : original);
  }
}

void GraySwitch::Switch(bool gray) {
  if (!oriMats.IsTaken()) {
    auto all = *graphics;
    if (all.empty()) {
      for (Graphic* below : node.GetAllBelow<Graphic>(true)) all.emplace_back(below);
    }
    oriMats.Take(all);
  }
  oriMats.Show(gray, grayMaterial);
}

template ClassInfo& ClassInfo::Of<GraySwitch>();
