/*
 * Enters the art tweens under their class names, with four methods that can be called by name, and
 * defines how some of them read and write their targets. A step mixes from and to by its progress;
 * the result goes to a canvas group, a place or a number kept in the tween, and that number is
 * then reported to callbacks or written to a material.
 */
#include "render/tweeners/ArtTweens.h"

#include "engine/layout/Canvas.h"
#include "engine/layout/Rect.h"
#include "engine/looks/Material.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"

namespace {
template <class T>
void EnterArtTween(const char* name) {
  Class<T>(name, {{"PlayForward", &T::PlayForward},
                  {"PlayReverse", &T::PlayReverse},
                  {"Toggle", &T::Toggle},
                  {"ResetToBeginning", &T::ResetToBeginning}});
}

const bool artTweensEntered = [] {
  EnterArtTween<ArtTweenAlpha>("ArtTweenAlpha");
  EnterArtTween<ArtTweenPosition>("ArtTweenPosition");
  EnterArtTween<ArtTweenX>("ArtTweenX");
  EnterArtTween<ArtTweenY>("ArtTweenY");
  EnterArtTween<ArtTweenZ>("ArtTweenZ");
  EnterArtTween<ArtTweenRotation>("ArtTweenRotation");
  EnterArtTween<ArtTweenScale>("ArtTweenScale");
  EnterArtTween<ArtTweenValue>("ArtTweenValue");
  EnterArtTween<ArtTweenMetarialValue>("ArtTweenMetarialValue");
  return true;
}();
}

CanvasGroup& ArtTweenAlpha::Group() {
  // Looked up on first use, and again if the group has been destroyed, which empties the handle.
  if (!group) group = AddMissingComponent<CanvasGroup>(node);
  return *group;
}
float ArtTweenAlpha::Value() { return Group().Alpha(); }
void ArtTweenAlpha::SetValue(float value) { Group().SetAlpha(value); }

Vec3 ArtTweenPosition::Value() const {
  const Vec3 place = PlaceOf(node, worldSpace);
  // A widget's depth reads as 0 because SetValue writes back only x and y.
  return {place.x, place.y, node.rect ? 0 : place.z};
}

void ArtTweenPosition::SetValue(const Vec3& value) {
  if (node.rect) {
    node.rect->SetAnchored(value.XY());
  } else {
    SetPlace(node, worldSpace, value);
  }
}

ArtTweenValue& ArtTweenValue::Begin(Node& node, float duration, float from, float to, Callback<void(float)> onUpdate) {
  auto& tween = Tweener::Begin<ArtTweenValue>(node, duration);
  tween.from = from;
  tween.to = to;
  if (onUpdate) tween.onUpdate.Add(std::move(onUpdate));
  tween.SkipIfInstant();
  if (duration <= 0) tween.onUpdate(1);
  return tween;
}

void ArtTweenValue::OnUpdate(float at, bool isFinished) {
  // Stores the new value first; in the other order callbacks would get that of the step before.
  TweenOf::OnUpdate(at, isFinished);
  onUpdate(value);
}

// The step in which it finds the image's material writes nothing.
void ArtTweenMetarialValue::OnUpdate(float at, bool) {
  SetValue(Mix<float>(from, to, at));
  if (const auto& material = *targetMaterial) {
    // A material without this property is left alone, though the tween's own value still moves on.
    if (const PropertyId key = *materialValueKey; material->Has(key)) material->SetNumber(key, Value());
  } else if (const auto* image = node.Get<Image>()) {
    targetMaterial = image->Material();
  }
}
