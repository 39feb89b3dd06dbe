#include "startup/device/UIParticalAutoSizeComponent.h"

#include "ui/screen/UIAutoSizeManager.h"

static Class<UIParticalAutoSizeComponent> uIParticalAutoSizeComponentEntry{"UIParticalAutoSizeComponent"};

void UIParticalAutoSizeComponent::OnStart() {
  const auto* manager = UIAutoSizeManager::Instance();
  const float height = manager ? manager->GetRealRefrenceResolution().y : 0;
  if (height > 0) node.SetLocalScale(node.LocalScale() * (720 / height));
}

template ClassInfo& ClassInfo::Of<UIParticalAutoSizeComponent>();
