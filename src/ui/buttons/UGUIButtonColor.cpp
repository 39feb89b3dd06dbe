#include "ui/buttons/UGUIButtonColor.h"

#include "engine/looks/Light.h"
#include "engine/looks/Renderer.h"
#include "engine/widgets/Graphic.h"
#include "ui/tweens/UGUITweens.h"

static Class<UGUIButtonColor> uGUIButtonColorEntry{"UGUIButtonColor"};

static std::optional<Color> ColorOf(const Node& node) {
  if (auto* graphic = node.Get<Graphic>()) return graphic->Color();
  if (auto* renderer = node.Get<Renderer>(); renderer && renderer->Material()) {
    return renderer->Material()->Color("_Color");
  }
  if (auto* light = node.Get<Light>()) return light->Color();
  return {};
}

void UGUIButtonColor::OnInit() {
  const auto color = tweenTarget ? ColorOf(*tweenTarget) : std::nullopt;
  mInitDone = color.has_value();
  if (color) {
    mStartingColor = mDefaultColor = *color;
  } else {
    tweenTarget = nullptr;
  }
}

void UGUIButtonColor::CacheDefaultColor() {
  if (!mInitDone) OnInit();
}

Color UGUIButtonColor::DefaultColor() {
  CacheDefaultColor();
  return mDefaultColor;
}

void UGUIButtonColor::SetDefaultColor(const Color& color) {
  CacheDefaultColor();
  mDefaultColor = color;
  if (mState != State::Disabled) UpdateColor(false);
}

void UGUIButtonColor::ResetDefaultColor() {
  CacheDefaultColor();
  SetDefaultColor(mStartingColor);
}

void UGUIButtonColor::React(State state) {
  if (IsEnabled()) SetState(state);
}

void UGUIButtonColor::SetState(State state, bool instant) {
  CacheDefaultColor();
  if (std::exchange(mState, state) != state) UpdateColor(instant);
}

void UGUIButtonColor::UpdateColor(bool instant) {
  if (!tweenTarget) return;
  const Color colors[] = {mDefaultColor, hover, pressed, disabledColor};
  UGUITweenColor::Begin(*tweenTarget, instant ? 0.f : duration, colors[std::to_underlying(mState)]);
}

void UGUIButtonColor::OnStart() {
  CacheDefaultColor();
  if (!IsEnabled()) SetState(State::Disabled, true);
}

void UGUIButtonColor::OnDisable() {
  if (!mInitDone || !tweenTarget) return;
  mState = State::Normal;
  if (auto* tween = tweenTarget->Get<UGUITweenColor>()) tween->StopAt(mDefaultColor);
}

template ClassInfo& ClassInfo::Of<UGUIButtonColor>();
