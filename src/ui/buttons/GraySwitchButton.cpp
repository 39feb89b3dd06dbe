#include "ui/buttons/GraySwitchButton.h"

#include "engine/looks/Material.h"

static Class<GraySwitchButton> graySwitchButtonEntry{"GraySwitchButton"};

void GraySwitchButton::SetInteractable(bool value) {
  Button::SetInteractable(value);
  ShowState();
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
