/*
 * Shows the device's time, battery and network on the town page. The three widgets fill themselves
 * when they are enabled, and after that TownPageDeviceInfo counts frame time and refreshes them
 * together. Readings are taken afresh from DeviceData and the timer tool at each refresh.
 */
#include "features/town/hud/TownPageDeviceInfo.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "data/settings/DeviceData.h"
#include "framework/time/ServerTimerTool.h"

static Class<DeviceTimeUI> deviceTimeUIEntry{"DeviceTimeUI"};
static Class<DeviceBattery> deviceBatteryEntry{"DeviceBattery"};
static Class<DeviceSignalUI> deviceSignalUIEntry{"DeviceSignalUI"};
static Class<TownPageDeviceInfo> townPageDeviceInfoEntry{"TownPageDeviceInfo"};

void DeviceTimeUI::UpdateTimeUI() {
  timeText = ServerTimerTool::Java2CSTime(ServerTimerTool::ClientJavaTime()).Text("H:mm");
}

void DeviceBattery::UpdateBatteryUI() {
  batterySlider = DeviceData::GetBatteryLevel();
  charingMark.SetActive(DeviceData::IsCharing());
}

void DeviceSignalUI::UpdateSignalUI() {
  const auto& network = DeviceData::GetNetWorkInfo();
  const size_t speed = std::to_underlying(network.netWorkSpeed), slow = std::to_underlying(NetWorkSpeed::Slow);
  switch (network.netWorkType) {
    case DeviceNetworkType::LocalAreaNetwork: return Show(true, speed);
    case DeviceNetworkType::CarrierDataNetwork: return Show(false, speed);
    // Without a network the carrier icon stays up, drawn at its slow level.
    case DeviceNetworkType::NotReachable: return Show(false, slow);
  }
}

// The speed is an index into the lists. A list that is too short is skipped and the icon keeps its
// look: speed 2 with two colours changes no colour.
void DeviceSignalUI::Show(bool isWifi, size_t speed) {
  const auto set = [speed](const auto& values, auto&& apply) {
    if (speed < values->size()) apply((*values)[speed]);
  };
  WifiImg.SetActive(isWifi);
  CarrierImg.SetActive(!isWifi);
  if (isWifi) {
    set(WifiTextures, [this](const auto& sprite) { WifiImg->SetSprite(sprite); });
    set(WifiColor, [this](const Color& color) { WifiImg->SetColor(color); });
  } else {
    set(CarrierPercent, [this](float part) { CarrierImg->SetFill(part); });
    set(CarrierColor, [this](const Color& color) { CarrierImg->SetColor(color); });
  }
}

void TownPageDeviceInfo::OnFrame() {
  // The overshoot is dropped: with TickTime 1, a refresh at 1.02 seconds starts again from zero
  // plus this frame's delta.
  if (updateTimer > static_cast<float>(TickTime)) {
    m_timeUI->UpdateTimeUI();
    m_batteryUI->UpdateBatteryUI();
    m_signalUI->UpdateSignalUI();
    updateTimer = 0;
  }
  updateTimer += TheClock().delta;
}

template ClassInfo& ClassInfo::Of<TownPageDeviceInfo>();
