#include "ui/screen/UIAutoSizeAdapter.h"

#include "framework/events/EventManager.h"
#include "ui/Events.h"

static Class<UIAutoSizeAdapter> uIAutoSizeAdapterEntry{"UIAutoSizeAdapter"};

void UIAutoSizeAdapter::OnCreate() { On(CommonEvent::On_UIAutoSize, &UIAutoSizeAdapter::PerformAutoSize); }

// From every node above, since a reference may have moved this one under another parent.
const Rect* UIAutoSizeAdapter::Reference(const UIAutoSizeAdapterSetting& setting) const {
  if (setting.referenceTransform.empty()) return nullptr;
  for (const Node* above = node.Parent(); above; above = above->Parent()) {
    if (const Node* found = above->Find(setting.referenceTransform)) return found->rect;
  }
  return nullptr;
}

void UIAutoSizeAdapter::PerformAutoSize() {
  const auto* manager = UIAutoSizeManager::Instance();
  if (!IsActive() || !manager) return;
  const int wanted = static_cast<int>(manager->GetRatioType());
  const Rect* fallback = nullptr;
  for (const auto& setting : *settings) {
    const Rect* reference = Reference(setting);
    if (setting.ratioType == UIAutoSizeRatioType::None) fallback = reference;
    if (reference && static_cast<int>(setting.ratioType) & wanted) return CopyRectTransformSettings(reference);
  }
  CopyRectTransformSettings(fallback);
}

void UIAutoSizeAdapter::CopyRectTransformSettings(const Rect* reference) {
  Rect* own = node.rect;
  if (!own || !reference) return;
  if (node.Parent() != reference->node.Parent()) node.SetParent(reference->node.Parent());
  own->SetPivot(reference->Pivot());
  own->SetAnchors(reference->AnchorMin(), reference->AnchorMax());
  own->SetSizeDelta(reference->SizeDelta());
  own->SetAnchored3D(reference->Anchored3D());
  node.SetLocalRotation(reference->node.LocalRotation());
  node.SetLocalScale(reference->node.LocalScale());
}

template ClassInfo& ClassInfo::Of<UIAutoSizeAdapter>();
