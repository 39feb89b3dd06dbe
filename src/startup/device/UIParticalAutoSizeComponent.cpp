#include "startup/device/UIParticalAutoSizeComponent.h"

#include "ui/screen/UIAutoSizeManager.h"

static Class<UIParticalAutoSizeComponent> uIParticalAutoSizeComponentEntry{"UIParticalAutoSizeComponent"};

void UIParticalAutoSizeComponent::OnStart() {
  const auto* manager = UIAutoSizeManager::Instance();
  const auto* scaler = manager ? manager->node.Get<CanvasScaler>() : nullptr;
  if (scaler && scaler->Reference().y > 0) node.SetLocalScale(node.LocalScale() * (720 / scaler->Reference().y));
}

template ClassInfo& ClassInfo::Of<UIParticalAutoSizeComponent>();
