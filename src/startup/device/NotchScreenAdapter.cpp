#include "startup/device/NotchScreenAdapter.h"

#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "startup/Events.h"

static Class<NotchScreenAdapter> notchScreenAdapterEntry{"NotchScreenAdapter"};

static std::optional<Vec2> Offset(NotchScreenRectTransformAlignType alignType, const Vec4& insets) {
  using enum NotchScreenRectTransformAlignType;
  const auto [left, top, right, bottom] = insets;
  const std::pair<NotchScreenRectTransformAlignType, Vec2> offsets[] = {{Left, {left, 0}},
                                                                        {Right, {-right, 0}},
                                                                        {Top, {0, -top}},
                                                                        {Bottom, {0, bottom}},
                                                                        {TopLeft, {left, -top}},
                                                                        {TopRight, {-right, -top}},
                                                                        {BottomLeft, {left, bottom}},
                                                                        {BottomRight, {-right, bottom}}};
  for (const auto& [type, offset] : offsets) {
    if (type == alignType) return offset;
  }
  return std::nullopt;
}

void NotchScreenAdapter::OnEnable() {
  HearAlways(*this, CommonEvent::PLATFORM_SAFEAREA_INSET_CHANGED, &NotchScreenAdapter::ApplySafeAreaInsets);
  ApplySafeAreaInsets();
}

void NotchScreenAdapter::OnStart() {
  isStarted = true;
  if (node.rect) initialPosition = node.rect->Anchored();
  ApplySafeAreaInsets();
}

void NotchScreenAdapter::ApplySafeAreaInsets() {
  const auto* manager = NotchScreenManager::Instance();
  if (!isStarted || !node.rect || !manager || !NotchScreenManager::IsNotchScreenEnabled()) return;
  if (forceFullScreen) {
    if (const Rect* root = manager->RootCanvasRectTran()) ForceFullScreen(*root);
  } else if (*alignType == NotchScreenRectTransformAlignType::Stretch) {
    node.rect->SetAnchors(manager->SafeAreaAnchorMin(), manager->SafeAreaAnchorMax());
  } else if (const auto offset = Offset(alignType, Without(manager->SafeAreaInsets(), ignoreSides))) {
    node.rect->SetAnchored((recordInitialPosition ? initialPosition : Vec2::zero) + *offset);
  }
}

void NotchScreenAdapter::ForceFullScreen(const Rect& root) {
  Rect& rect = *node.rect;
  const float depth = rect.Anchored3D().z;
  rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.SetSizeDelta(root.Size());
  node.SetPosition(root.node.Position());
  rect.SetAnchored3D({rect.Anchored().x, rect.Anchored().y, depth});
}

template ClassInfo& ClassInfo::Of<NotchScreenAdapter>();
