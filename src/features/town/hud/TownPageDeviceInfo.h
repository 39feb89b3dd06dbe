#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"

class DeviceTimeUI : public Component {
 public:
  void UpdateTimeUI();

 private:
  void OnEnable() override { UpdateTimeUI(); }
  Ui<Text> timeText{this, "timeText"};
};

class DeviceBattery : public Component {
 public:
  void UpdateBatteryUI();

 private:
  void OnEnable() override { UpdateBatteryUI(); }
  Ui<Slider> batterySlider{this, "batterySlider"};
  Ui<Node> charingMark{this, "charingMark"};
};

// Each list says how the icon looks on a fast, a middling and a slow line.
class DeviceSignalUI : public Component {
 public:
  void UpdateSignalUI();

 private:
  void OnEnable() override { UpdateSignalUI(); }
  void Show(bool isWifi, size_t speed);

  Ui<Image> WifiImg{this, "WifiImg"}, CarrierImg{this, "CarrierImg"};
  Setting<std::vector<std::shared_ptr<const Sprite>>> WifiTextures{this, "WifiTextures"};
  Setting<std::vector<Color>> WifiColor{this, "WifiColor"}, CarrierColor{this, "CarrierColor"};
  Setting<std::vector<float>> CarrierPercent{this, "CarrierPercent"};
};

// The player's clock, battery and line, read anew every now and then.
class TownPageDeviceInfo : public Component {
 public:
  Setting<int> TickTime{this, "TickTime", 1};  // seconds
  void OnFrame() override;

 private:
  Ui<DeviceTimeUI> m_timeUI{this, "m_timeUI"};
  Ui<DeviceBattery> m_batteryUI{this, "m_batteryUI"};
  Ui<DeviceSignalUI> m_signalUI{this, "m_signalUI"};
  float updateTimer = 0;
};
extern template ClassInfo& ClassInfo::Of<TownPageDeviceInfo>();
