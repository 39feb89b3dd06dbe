#include "startup/device/PictureSettings.h"

#include "base/Log.h"
#include "data/settings/GameSettingData.h"
#include "framework/storage/DataSave.h"
#include "startup/device/PerformanceManager.h"
#include "startup/device/ShaderLODManager.h"

static void Apply(void (PerformanceManager::*set)()) {
  if (auto* manager = PerformanceManager::Instance()) (manager->*set)();
  GameSettingData::SaveToLocal();
}

void PictureSettings::ApplyAfterLogin(bool appliesAll) {
  const DataSave::Batch batch(DataSave::Instance());
  auto& performance = PerformanceSettings();
  if (std::exchange(performance.useServerPresetting, false))
    GameSettingData::LoadPreferPreset(performance.preferSettingPresetId);
  performance.EnsureDeviceSupportFeature();
  if (appliesAll) Guarded("GameSettingData.ApplyAllSetting error", &ApplyAllSetting);
}

void PictureSettings::ApplyAllSetting() {
  const DataSave::Batch batch(DataSave::Instance());
  ApplyResolutionSetting();
  ApplyFXAASetting();
  ApplyPostProcessSetting();
  ApplyReflectionSetting();
  ApplyShadowSetting();
  ApplyFPSSetting();
  GameSettingData::DebugQualitySetting();
}

void PictureSettings::ApplyResolutionSetting() {
  Apply(&PerformanceManager::SetResolution);
  ShaderLODManager::Instance().AdapteGlobalShaderLOD();
}
void PictureSettings::ApplyFXAASetting() { Apply(&PerformanceManager::SetAntiAlasing); }
void PictureSettings::ApplyPostProcessSetting() { GameSettingData::SaveToLocal(); }
void PictureSettings::ApplyShadowSetting() { Apply(&PerformanceManager::SetShadow); }
void PictureSettings::ApplyFPSSetting() { Apply(&PerformanceManager::SetFPSLimit); }
