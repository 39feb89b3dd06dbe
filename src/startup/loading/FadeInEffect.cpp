#include "startup/loading/FadeInEffect.h"

#include "engine/layout/Canvas.h"
#include "engine/widgets/Image.h"
#include "ui/pages/PageManager.h"
#include "ui/sorting/UGUISortingOrder.h"
#include "ui/tweens/UGUITweens.h"

Node* FadeInEffect::GetDefaultAnchorTransform() {
  return PageManager::Exists() ? PageManager::Instance().node.Parent() : nullptr;
}

FadeInEffect* FadeInEffect::Create(Node* anchor) {
  if (!anchor) return nullptr;
  Node& overlay = MakeNode("", anchor);
  overlay.SetName(fmt::format("__fadeInOutCellMaskObj_{}", overlay.Serial()));
  overlay.SetLayer(layers::UI);
  overlay.GetOrAdd<Rect>().Stretch();
  overlay.Add<Canvas>().SetOwnOrder(true);
  overlay.Add<UGUISortingOrder>();
  overlay.Add<Image>().SetColor(Color::black);
  return &overlay.Add<FadeInEffect>();
}

void FadeInEffect::ConfigAndPlay(float duration, float delay, FadeInOutType fadeType, EaseMethod method,
                                 bool autoDestroy) {
  const bool darkens = fadeType == FadeInOutType::FadeOut;
  if (duration <= 0 || (!darkens && fadeType != FadeInOutType::FadeIn)) return;
  auto& tween = node.GetOrAdd<UGUITweenColor>();
  tween.from = Color(0, 0, 0, darkens ? 0 : 1);
  tween.to = Color(0, 0, 0, darkens ? 1 : 0);
  tween.delay = delay;
  tween.duration = duration;
  tween.method = method;
  if (autoDestroy) tween.AddOnFinished({this, &FadeInEffect::ReleaseSoon});
  tween.ResetToBeginning();
  tween.PlayForward();
}

void FadeInEffect::Release(bool allowDelayedDestroy) {
  if (allowDelayedDestroy) {
    DestroyAfter(&node, k_maskObjDestroyDelay);
  } else {
    DestroyNow(&node);
  }
}
