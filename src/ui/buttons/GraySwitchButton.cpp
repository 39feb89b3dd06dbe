#include "ui/buttons/GraySwitchButton.h"

#include "engine/looks/Material.h"

static Class<GraySwitchButton> graySwitchButtonEntry{"GraySwitchButton"};

void GraySwitchButton::SetInteractable(bool value) {
  Button::SetInteractable(value);
  ShowState();
}

void GraySwitchButton::SetGrayMaterial(std::shared_ptr<Material> value) {
  m_GrayMaterial = std::move(value);
  ShowState();
}

void GraySwitchButton::SetTargetGraphicList(GreyedGraphics::List value) {
  originals.Show(false, nullptr);
  m_targetGraphicList = std::move(value);
  updateOriginMaterial();
}

void GraySwitchButton::SetTargetGraphic(Graphic* value) {
  originals.Show(false, nullptr);
  target = value;
  updateOriginMaterial();
}

void GraySwitchButton::updateOriginMaterial() {
  auto all = *m_targetGraphicList;
  Graphic* own = target ? target.Get() : node.Get<Graphic>();
  if (own) all.emplace_back(own);
  originals.Take(all);
  ShowState();
}

void GraySwitchButton::OnEnable() {
  Button::OnEnable();
  if (!originals.IsTaken()) updateOriginMaterial();
}

void GraySwitchButton::ShowState() { originals.Show(!Interactable(), m_GrayMaterial); }

template ClassInfo& ClassInfo::Of<GraySwitchButton>();
