#include "startup/device/NotchScreenManager.h"

#include "base/Find.h"
#include "framework/events/EventManager.h"
#include "platform/Events.h"
#include "platform/PlatformSDK.h"
#include "startup/Events.h"
#include "tables/TableConfig.h"

namespace {
Class<NotchScreenManager> notchScreenManagerEntry{"NotchScreenManager"};

std::optional<Vec4> Turned(const Vec4& upright, Orientation orientation) {
  const auto [left, top, right, bottom] = upright;
  switch (orientation) {
    case Orientation::Portrait: return upright;
    case Orientation::PortraitUpsideDown: return Vec4{right, bottom, left, top};
    case Orientation::LandscapeLeft: return Vec4{top, right, bottom, left};
    case Orientation::LandscapeRight: return Vec4{bottom, left, top, right};
    default: return std::nullopt;
  }
}

Vec4 Scaled(const Vec4& a, const Vec4& b) { return {a.x * b.x, a.y * b.y, a.z * b.z, a.w * b.w}; }
}

Vec4 Without(Vec4 insets, NotchScreenIgnoreSides sides) {
  using enum NotchScreenIgnoreSides;
  const auto kept = [&](NotchScreenIgnoreSides side) {
    return std::to_underlying(sides) & std::to_underlying(side) ? 0.f : 1.f;
  };
  return Scaled(insets, {kept(Left), kept(Top), kept(Right), kept(Bottom)});
}

bool NotchScreenManager::IsNotchScreenEnabled() { return TableConfig::enableNotchScreenAdapter != 0; }

void NotchScreenManager::OnCreate() {
  instance = this;
  orientation = TheScreen().orientation;
  UpdateCachedFields();
}

void NotchScreenManager::OnFrame() {
  if (std::exchange(orientation, TheScreen().orientation) != TheScreen().orientation) Announce();
}

void NotchScreenManager::Init() {
  if (!handlers.IsEmpty()) return;
  constexpr auto event = CommonEvent::PLATFORM_REQUEST_NOTCH_SCREEN_INFO_RESULT;
  EventManager::AddEventListener(event, this, &NotchScreenManager::HandleGetNotchScreenResult);
  handlers.Add(
      [=, this] { EventManager::RemoveEventListener(event, this, &NotchScreenManager::HandleGetNotchScreenResult); });
}

void NotchScreenManager::RequestNotchScreenInfo() {
  if (IsNotchScreenEnabled()) PlatformSDK::RequestNotchScreenInfo();
}

void NotchScreenManager::HandleGetNotchScreenResult(Vec4 margins) {
  portraitMargins = margins;
  Announce();
}

void NotchScreenManager::Announce() {
  UpdateCachedFields();
  EventManager::TriggerEvent(CommonEvent::PLATFORM_SAFEAREA_INSET_CHANGED);
}

const NotchScreenSetting* NotchScreenManager::CurrentSetting() const {
  if (const auto* own = Find(*settings, &NotchScreenSetting::platform, TheDevice().platform)) return own;
  return Find(std::views::reverse(*settings), &NotchScreenSetting::platform, DefaultSettingPlatform);
}

void NotchScreenManager::UpdateCachedFields() {
  const auto* setting = CurrentSetting();
  if (!setting) return;
  const auto margins = Turned(Scaled(Without(portraitMargins, setting->ignoreSides), setting->insetScale), orientation);
  const auto [left, top, right, bottom] = margins.value_or(Vec4::zero);
  safeAreaAnchorMin = {left, bottom};
  safeAreaAnchorMax = {1 - right, 1 - top};
  if (!margins) return;
  const Vec2 size = RootCanvasRectTran() ? RootCanvasRectTran()->Size() : Vec2::zero;
  normalizedSafeAreaInsets = *margins;
  safeAreaInsets = Scaled(*margins, {size.x, size.y, size.x, size.y});
}

template ClassInfo& ClassInfo::Of<NotchScreenManager>();
