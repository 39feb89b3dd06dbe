#include "startup/device/PerformanceManager.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "base/Find.h"
#include "battle/BattleViewManager.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Paths.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/templates/Template.h"
#include "platform/PlatformSDK.h"
#include "startup/device/FPSAnalysis.h"
#include "startup/device/FPSMonitorManager.h"
#include "startup/GameMain.h"
#include "ui/pages/PageManager.h"

namespace {
Class<PerformanceManager> performanceManagerEntry{"PerformanceManager",
                                                  {{"CheckPhoneCallback", &PerformanceManager::CheckPhoneCallback}}};

constexpr int usualFPS = 30, savingFPS = 4, leastWidth = 896;

struct ShadowLevel {
  DynamicShadowType type;
  struct Look {
    int resolution;
    float distance;
  } onPhones, onWindows;
};
constexpr ShadowLevel shadowLevels[] = {
    {DynamicShadowType::LowRange, {0, 16}, {2, 30}},
    {DynamicShadowType::MidRange, {0, 22}, {3, 40}},
    {DynamicShadowType::HighRange, {1, 28}, {3, 50}},
};

bool IsPlayerBusy() { return BattleViewManager::enabled() || The<Input>().Held() || !The<Input>().Touches().empty(); }
}

void PerformanceManager::OnCreate() {
  instance = this;
  SendCheckPhone();
  FPSMonitorManager::Instance().Init();
  TheQuality().loading = Quality::Loading::High;

  const auto [width, height] = DeviceData::RefreshResolution();
  Log::Info("<color=blue>[获取设备信息]</color> 屏幕分辨率 ({}, {})", width, height);
  Log::Info("<color=blue>[设备设置文件位置]</color>{}", ThePaths().persistent);
  DeviceData::DebugCurrentDeviceInfo();
  GameSettingData::InitLocalData();
}

Routine PerformanceManager::CheckPhone() {
  co_await Until{[] { return GameMain::Instance() != nullptr; }};
  co_await Frames{3};
  const bool isAndroid = TheDevice().platform == Platform::Android;
  PerformanceSettings().SetPhone(!isAndroid);
  if (isAndroid && GameMain::isSDKLogin) PlatformSDK::CheckPhone(node.Name(), "CheckPhoneCallback");
}

void PerformanceManager::OnFrame() {
  if (enableTimeScale) TheClock().scale = TimeScale;
  if (!isLaunch) return ApplyTargetFrameRate(usualFPS);
  ApplyTargetFrameRate(static_cast<int>(limitFPS));

  const bool isBusy = IsPlayerBusy();
  if (isBusy && isInSaveMode) LeaveSaveMode();
  const bool counts = GameSettings().powerSaveMode && !isInSaveMode && !isBusy;
  quietTime = counts ? quietTime + TheClock().delta : 0;
  if (quietTime > SwitchTime) EnterSaveMode();
}

// Who is sent back to the login while power is saved must not find the screen dark.
void PerformanceManager::SetIsLaunch(bool value) {
  if (value != isLaunch && isInSaveMode) LeaveSaveMode();
  isLaunch = value;
}

void PerformanceManager::EnterSaveMode() {
  quietTime = 0;
  isInSaveMode = true;
  TheQuality().loading = Quality::Loading::Low;
  limitFPS = savingFPS;
  if (const auto tip = AssetManager::Instance().LoadAssetImmediately<Template>(SaveModePath)) {
    saveModeTipOb = Copy(*tip, &PageManager::Instance().node);  // above all layers
    saveModeTipOb->SetLocalScale(Vec3::one);
    saveModeTipOb->SetLocalPosition(Vec3::zero);
    saveModeTipOb->SetActive(true);
  }
  PlatformSDK::SetBrightness("15");
}

void PerformanceManager::LeaveSaveMode() {
  quietTime = 0;
  isInSaveMode = false;
  TheQuality().loading = Quality::Loading::High;
  RemoveSaveModeTip();
  PlatformSDK::RestoreBrightness();
  SetFPSLimit();
}

void PerformanceManager::RemoveSaveModeTip() {
  if (!saveModeTipOb) return;
  Destroy(std::exchange(saveModeTipOb, nullptr).Get());
  AssetManager::Instance().UnloadAsset(SaveModePath);
}

void PerformanceManager::ApplyTargetFrameRate(int fps) {
  if (std::exchange(lastAppliedFPS, fps) == fps) return;
  TheQuality().verticalSync = false;
  TheQuality().frameRate = fps;
}

void PerformanceManager::SetFPSLimit() {
  const FPSLimit level = PerformanceSettings().fpsLimit;
  limitFPS = level == FPSLimit::FPSUltra ? 120 : level == FPSLimit::FPSHigh ? 60 : usualFPS;
}

void PerformanceManager::SetResolution() {
  Quality& quality = TheQuality();
  const GeneralQualitySetting general = PerformanceSettings().generalQuality;
  if (const int level = std::to_underlying(general); level >= 0 && level <= 2) quality.level = level;

  const auto [width, height] = DeviceData::DeviceBaseScreenResolution();
  const float scale = GamePerformanceSettingData::GetSacleFactor(general);
  const int scaled = ToInt<int>(width * scale);
  quality.renderWidth = std::max(scaled, leastWidth);
  quality.renderHeight = scaled >= leastWidth ? ToInt<int>(height * scale) : height * leastWidth / width;
}

void PerformanceManager::SetAntiAlasing() {
  TheQuality().antiAliasing = 0;
  TheQuality().smoothEdges = PerformanceSettings().antialasingType == FXAA::On;
}

void PerformanceManager::SetShadow() {
  Quality& quality = TheQuality();
  const DynamicShadowType type = PerformanceSettings().shadowType;
  const ShadowLevel* level = Find(shadowLevels, &ShadowLevel::type, type);
  if (type == DynamicShadowType::NotSupported || type == DynamicShadowType::Off)
    quality.shadows = Quality::Shadows::None;
  if (level || type == DynamicShadowType::ChractorOnly) quality.shadows = Quality::Shadows::All;
  if (level) {
    const auto& look = TheDevice().platform == Platform::Windows ? level->onWindows : level->onPhones;
    quality.shadowResolution = look.resolution;
    quality.shadowDistance = look.distance;
  }
  quality.stableShadows = true;
}

void PerformanceManager::DebugCurrentStatus() {
  DeviceData::DebugCurrentDeviceInfo();
  PerformanceSettings().LogToConsole();
  if (const auto result = FPSAnalysis::Instance().TryGetResultQueue()) Log::Info("{}", result->ToString());
}

template ClassInfo& ClassInfo::Of<PerformanceManager>();
