#include "ui/tweens/UGUITweens.h"

#include "base/Numbers.h"
#include "engine/cameras/Camera.h"
#include "engine/looks/Light.h"
#include "engine/looks/SpriteRenderer.h"
#include "engine/sound/AudioSource.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"

namespace {
template <class... T>
struct Entries {
  template <class... Name>
  explicit Entries(Name... name) {
    (Class<T>(name), ...);
  }
};
const Entries<UGUITweenPosition, UGUITweenRotation, UGUITweenScale, UGUITweenAlpha, UGUITweenColor, UGUITweenX,
              UGUITweenY, UGUITweenWidth, UGUITweenHeight, UGUITweenFillAmount, UGUITweenVolume, UGUITweenFOV,
              UGUITweenOrthoSize, UGUITweenValue, UGUITweenTransform, UGUITweenBezier>
    entries("UGUITweenPosition", "UGUITweenRotation", "UGUITweenScale", "UGUITweenAlpha", "UGUITweenColor",
            "UGUITweenX", "UGUITweenY", "UGUITweenWidth", "UGUITweenHeight", "UGUITweenFillAmount", "UGUITweenVolume",
            "UGUITweenFOV", "UGUITweenOrthoSize", "UGUITweenValue", "UGUITweenTransform", "UGUITweenBezier");

// Calls `use` with the node's T, if it has one.
template <class T, class F>
auto With(const Node& node, F&& use) -> std::remove_cvref_t<std::invoke_result_t<F, T&>> {
  if (T* part = node.Get<T>()) return use(*part);
  return std::remove_cvref_t<std::invoke_result_t<F, T&>>();
}

template <class F>
void WithRect(Node& node, F&& change) {
  if (node.rect) change(*node.rect);
}
}

UGUITweenPosition& UGUITweenPosition::Begin(Node& node, float duration, Vec3 target, bool worldSpace) {
  auto& tween = UGUITweener::Begin<UGUITweenPosition>(node, duration);
  tween.worldSpace = worldSpace;
  const bool isWidgetInWorld = worldSpace && node.rect && node.Parent();
  if (isWidgetInWorld) target = node.rect->Anchored3D() + node.Parent()->ToLocal(target) - node.LocalPosition();
  return tween.Towards(target);
}
Vec3 UGUITweenPosition::Value() const { return PlaceOf(node, worldSpace); }
void UGUITweenPosition::SetValue(const Vec3& value) { SetPlace(node, worldSpace, value); }

void UGUITweenRotation::OnUpdate(float at, bool) { node.SetLocalRotation(MixAngles(from, to, at, quaternionLerp)); }

Color UGUITweenColor::Value() const {
  if (auto* graphic = Cached(widget)) return graphic->Color();
  if (auto* sprite = node.Get<SpriteRenderer>()) return sprite->Color();
  if (auto* renderer = node.Get<Renderer>(); renderer && renderer->Material())
    return renderer->Material()->Color("_Color");
  if (auto* light = node.Get<Light>()) return light->Color();
  if (auto* graphic = node.GetBelow<Graphic>()) return graphic->Color();
  return Color::black;
}
void UGUITweenColor::SetValue(const Color& value) {
  if (auto* graphic = Cached(widget)) return graphic->SetColor(value);
  if (auto* sprite = node.Get<SpriteRenderer>()) return sprite->SetColor(value);
  if (auto* renderer = node.Get<Renderer>(); renderer && renderer->Material()) {
    return renderer->Material()->SetColor("_Color", value);
  }
  if (auto* light = node.Get<Light>()) {
    light->SetColor(value);
    return light->SetEnabled(value.r + value.g + value.b > 0.01f);
  }
  if (auto* graphic = node.GetBelow<Graphic>()) graphic->SetColor(value);
}

float UGUITweenX::Value() const { return node.rect ? node.rect->Anchored().x : 0; }
void UGUITweenX::SetValue(float value) {
  WithRect(node, [=](Rect& rect) { rect.SetAnchored({Round(value), rect.Anchored().y}); });
}
float UGUITweenY::Value() const { return node.rect ? node.rect->Anchored().y : 0; }
void UGUITweenY::SetValue(float value) {
  WithRect(node, [=](Rect& rect) { rect.SetAnchored({rect.Anchored().x, Round(value)}); });
}
float UGUITweenWidth::Value() const { return node.rect ? std::trunc(node.rect->SizeDelta().x) : 0; }
void UGUITweenWidth::SetValue(float value) {
  WithRect(node, [=](Rect& rect) { rect.SetSizeDelta({Round(value), rect.SizeDelta().y}); });
}
float UGUITweenHeight::Value() const { return node.rect ? std::trunc(node.rect->SizeDelta().y) : 0; }
void UGUITweenHeight::SetValue(float value) {
  WithRect(node, [=](Rect& rect) { rect.SetSizeDelta({rect.SizeDelta().x, Round(value)}); });
}

float UGUITweenFillAmount::Value() const { return Cached(image) ? image->Fill() : 0; }
void UGUITweenFillAmount::SetValue(float value) {
  if (Cached(image)) image->SetFill(value);
}
float UGUITweenFOV::Value() const {
  return With<Camera>(node, [](Camera& camera) { return camera.Fov(); });
}
void UGUITweenFOV::SetValue(float value) {
  With<Camera>(node, [=](Camera& camera) { camera.SetFov(value); });
}
float UGUITweenOrthoSize::Value() const {
  return With<Camera>(node, [](Camera& camera) { return camera.OrthoSize(); });
}
void UGUITweenOrthoSize::SetValue(float value) {
  With<Camera>(node, [=](Camera& camera) { camera.SetOrthoSize(value); });
}

AudioSource* UGUITweenVolume::Source() {
  auto* source = node.Get<AudioSource>();
  if (!source) {
    Log::Error("TweenVolume needs an AudioSource to work with");
    SetEnabled(false);
  }
  return source;
}
float UGUITweenVolume::Value() {
  auto* source = Source();
  return source ? source->Volume() : 0;
}
void UGUITweenVolume::SetValue(float value) {
  auto* source = Source();
  if (!source) return;
  source->SetVolume(value);
  source->SetEnabled(source->Volume() > 0.01f);
}
UGUITweenVolume& UGUITweenVolume::Begin(Node& node, float duration, float target) {
  auto& tween = UGUITweener::Begin<UGUITweenVolume>(node, duration);
  tween.from = tween.Value();
  tween.to = target;
  if (auto* source = node.Get<AudioSource>(); source && target > 0) {
    source->SetEnabled(true);
    source->Play();
  }
  return tween;
}

UGUITweenValue& UGUITweenValue::Begin(Node& node, float duration, float from, float to, Update onUpdate) {
  auto& tween = UGUITweener::Begin<UGUITweenValue>(node, duration);
  tween.from = from;
  tween.to = to;
  if (onUpdate) tween.onUpdate.Add(std::move(onUpdate));
  tween.SkipIfInstant();
  if (duration <= 0) tween.onUpdate(tween, 1);
  return tween;
}
void UGUITweenValue::OnUpdate(float at, bool isFinished) {
  TweenOf::OnUpdate(at, isFinished);
  onUpdate(*this, value);
}

UGUITweenTransform& UGUITweenTransform::Begin(Node& node, float duration, Node* from, Node* to) {
  auto& tween = UGUITweener::Begin<UGUITweenTransform>(node, duration);
  tween.from = from;
  tween.to = to;
  tween.InternalReset();
  tween.SkipIfInstant();
  return tween;
}
void UGUITweenTransform::OnUpdate(float at, bool isFinished) {
  if (!to) return;
  if (!start) start = Of(node);
  const Pose first = from ? Of(*from) : *start, last = Of(*to);
  node.SetPosition(Mix(first.position, last.position, at));
  node.SetRotation(Slerp(first.rotation, last.rotation, at));
  node.SetLocalScale(Mix(first.scale, last.scale, at));
  if (isFinished && parentWhenFinished) node.SetParent(to.Get());
}

UGUITweenBezier& UGUITweenBezier::Begin(Node& node, float duration, BezierPath& path, bool worldSpace) {
  auto& tween = UGUITweener::Begin<UGUITweenBezier>(node, duration);
  tween.path = &path;
  tween.worldSpace = worldSpace;
  tween.SkipIfInstant();
  return tween;
}
void UGUITweenBezier::OnUpdate(float at, bool) {
  if (!path) return;
  if (worldSpace) {
    node.SetPosition(path->At(at));
  } else {
    node.SetLocalPosition(path->At(at));
  }
}
