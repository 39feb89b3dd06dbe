#include "ui/widgets/HelperWidgets.h"

#include "engine/device/Device.h"
#include "engine/templates/Class.h"

static Class<CrossFade> fade{"CrossFade"};
static Class<ButtonSwapImage> swap{"ButtonSwapImage"};
static Class<ParallaxView> parallax{"ParallaxView"};
static Class<SetAnchoredPositionOnEnable> place{"SetAnchoredPositionOnEnable"};

void CrossFade::OnCreate() { tweener->AddOnFinished({this, &CrossFade::Ended}); }

void CrossFade::OnEnable() {
  if (!playOnEnable) return;
  tweener->ResetToBeginning();
  tweener->PlayForward();
}

void CrossFade::FadeOut(float duration) {
  isFadeOut = true;
  CrossFadeAlpha(1, 0, duration);
}

void CrossFade::CancelFadeOut() {
  isFadeOut = false;
  tweener->SetEnabled(false);
}

void CrossFade::CrossFadeAlpha(float from, float to, float duration) {
  tweener->from = from;
  tweener->to = to;
  tweener->duration = duration;
  tweener->ResetToBeginning();
  tweener->PlayForward();
}

void CrossFade::Ended() {
  if (std::exchange(isFadeOut, false)) node.SetActive(false);
}

void ButtonSwapImage::SetImage(int value) {
  if (value < 0 || value >= std::ssize(*swapSprites)) throw OutOfRange("index");
  index = value;
  targetImage->SetSprite((*swapSprites)[value]);
}

void ButtonSwapImage::SwapImage() {
  if (!swapSprites->empty()) SetImage((index + 1) % static_cast<int>(swapSprites->size()));
}

void ButtonSwapImage::OnStart() {
  if (updateOnStart && !swapSprites->empty()) SetImage(index);
}

void ButtonSwapImage::OnClick(PointerEvent&) {
  SwapImage();
  onClick.Fire();
}

void ParallaxView::OnStart() {
  for (const Layer& child : *childs) {
    auto& layer = layers.emplace_back();
    const Node* parent = node.Find(child.path);
    if (!parent || parent->Children().empty()) Log::Error("Empty Layer!");
    for (Node* element : parent ? parent->Children() : std::vector<Node*>()) {
      if (element->rect) layer.push_back({*element->rect, element->rect->Anchored()});
    }
  }
  std::ranges::reverse(layers);  // the nearest is written last
}

void ParallaxView::OnFrame() {
  const Vec3 tilt = TheDevice().acceleration;
  const float x = std::clamp(tilt.x * 20, -6.f, 6.f), y = std::clamp(tilt.y * 20, -6.f, 6.f);
  for (size_t i = 0; i < layers.size(); ++i) {
    const Layer& child = (*childs)[i];
    const Vec2 offset(x * BaseOffsetX * (1 - child.XAttention), y * BaseOffsetY * (1 - child.YAttention));
    for (const Element& element : layers[i]) {
      if (!element.rect) continue;
      const Vec2 now = element.rect->Anchored(), next = Lerp(now, element.base + offset, 0.1f);
      if (Distance(next, now) > 0.01f) element.rect->SetAnchored(next);
    }
  }
}

void SetAnchoredPositionOnEnable::OnEnable() {
  if (!node.rect || (onlyFirstTime && positionSet)) return;
  positionSet = true;
  node.rect->SetAnchored(*anchoredPosition);
}

template ClassInfo& ClassInfo::Of<ButtonSwapImage>();
template ClassInfo& ClassInfo::Of<CrossFade>();
template ClassInfo& ClassInfo::Of<ParallaxView>();
template ClassInfo& ClassInfo::Of<SetAnchoredPositionOnEnable>();
