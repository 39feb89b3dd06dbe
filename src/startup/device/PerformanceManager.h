#pragma once
#include "engine/templates/Ui.h"

// Carries out the graphics settings, keeps the frame rate, and saves power while nobody touches the screen.
class PerformanceManager : public Component {
 public:
  static constexpr const char* SaveModePath = "restobundle/Pages/CommonPrefab/SaveModeTip";
  static PerformanceManager* Instance() { return instance; }  // it stands in the first scene

  Setting<float> SwitchTime{this, "SwitchTime", 300.f};  // quiet seconds until power is saved
  Setting<float> TimeScale{this, "TimeScale", 1.f};
  Setting<bool> enableTimeScale{this, "enableTimeScale"};  // forces `TimeScale` on the game
  bool lowFPSTipsNotRemind = false;

  float LimitFPS() const { return limitFPS; }
  void SetLimitFPS(float value) { limitFPS = value; }  // until the settings say otherwise
  bool IsInSaveMode() const { return isInSaveMode; }
  bool IsLaunch() const { return isLaunch; }  // the player is in the game
  void SetIsLaunch(bool value);

  void ApplyTargetFrameRate(int fps);
  void SetFPSLimit();
  void SetResolution();
  void SetAntiAlasing();
  void SetShadow();

  void SendCheckPhone() { Run(CheckPhone()); }
  void CheckPhoneCallback(std::string) {}  // the channel's answer decides nothing
  void DebugCurrentStatus();

 private:
  void OnCreate() override;
  void OnFrame() override;

  Routine CheckPhone();
  void EnterSaveMode();
  void LeaveSaveMode();
  void RemoveSaveModeTip();

  static inline Handle<PerformanceManager> instance;
  float limitFPS = 30, quietTime = 0;
  int lastAppliedFPS = -1;
  bool isLaunch = false, isInSaveMode = false;
  Handle<Node> saveModeTipOb;
};
extern template ClassInfo& ClassInfo::Of<PerformanceManager>();
