#include "ui/screen/UIAutoSizeManager.h"

#include "base/Clock.h"
#include "engine/device/Screen.h"
#include "framework/events/EventManager.h"
#include "ui/Events.h"

static Class<UIAutoSizeManager> uIAutoSizeManagerEntry{"UIAutoSizeManager"};

void UIAutoSizeManager::OnCreate() {
  instance = this;
  DetectRatio();
  PerformAutoSize();
}

void UIAutoSizeManager::OnFrame() {
  if (updateTimer.Update(static_cast<float>(TheClock().unscaledDelta)) > 0) DetectScreenSizeChange();
}

void UIAutoSizeManager::DetectScreenSizeChange() {
  const Screen& screen = TheScreen();
  if (screen.width == prevScreenWidth && screen.height == prevScreenHeight) return;
  prevScreenWidth = screen.width;
  prevScreenHeight = screen.height;
  DetectRatio();
  PerformAutoSize();
}

void UIAutoSizeManager::DetectRatio() {
  const auto [shorter, longer] = std::minmax<float>({float(TheScreen().width), float(TheScreen().height)});
  selectedSetting.reset();
  for (const UIAutoSizeSetting& setting : *settings) {
    if (selectedSetting && setting.Ratio() - longer / shorter > maxRatioDelta) break;
    selectedSetting = setting;
  }
}

static Vec2 SizeFor(const UIAutoSizeSetting& setting, float screenRatio) {
  const Vec2 reference{static_cast<float>(setting.referenceWidth), static_cast<float>(setting.referenceHeight)};
  if (setting.flexibleWidth == setting.flexibleHeight) return reference;
  return setting.flexibleWidth ? Vec2{screenRatio * reference.y, reference.y}
                               : Vec2{reference.x, reference.x / screenRatio};
}

void UIAutoSizeManager::PerformAutoSize() {
  if (selectedSetting && rootCanvasScaler) {
    Vec2 size =
        SizeFor(*selectedSetting, static_cast<float>(TheScreen().width) / static_cast<float>(TheScreen().height));
    const float aspect = size.x / size.y;
    if (size.x < minReferenceWidth) size = {minReferenceWidth, minReferenceWidth / aspect};
    if (size.y < minReferenceHeight) size = {minReferenceHeight * aspect, minReferenceHeight};
    rootCanvasScaler->SetReference(size);
  }
  EventManager::TriggerEvent(CommonEvent::On_UIAutoSize);
}

template ClassInfo& ClassInfo::Of<UIAutoSizeManager>();
