#pragma once
#include "base/EnumText.h"

// The names of these values stand in tables and in the settings file.
enum class FPSLimit { FPSUltra, FPSHigh, FPSMidium, FPSLow };
enum class GeneralQualitySetting { QualityLow, QualityMid, QualityHigh };
enum class FXAA { NotSupported, Off, On };
enum class DynamicShadowType { NotSupported, Off, ChractorOnly, LowRange, MidRange, HighRange };
enum class ReflectionType { NotSupported, Off, StaticOnly, LowDynamic, HighDynamic };
enum class HardWareTile { DEFAULT = -2, VERY_LOW, LOW, MID, HIGH, ULTRA_HIGH };
std::span<const EnumName> NamesOf(HardWareTile);

// How much the picture may cost. A preset sets all of it for a tier of devices; the player changes single values.
class GamePerformanceSettingData {
 public:
  int maxPlayerNum = 15;          // other players that are shown
  int preferSettingPresetId = 0;  // -1: none
  FPSLimit fpsLimit = FPSLimit::FPSHigh;
  GeneralQualitySetting generalQuality = GeneralQualitySetting::QualityMid;
  FXAA antialasingType = FXAA::Off;
  DynamicShadowType shadowType = DynamicShadowType::LowRange;
  ReflectionType reflectionType = ReflectionType::Off;
  bool disablePostProcess = true;  // the device forbids it
  bool openPostProcess = true;     // the player wants it
  bool enabledBlur = true;
  bool isPhone = true;
  bool useServerPresetting = false;  // the preset above waits for the tables

  void ReadLocalData();
  void SaveToLocal() const;
  void LoadPreset(int id);
  void EnsureDeviceSupportFeature();  // takes away what the preset says that the device cannot do
  void SetPhone(bool value);
  void Reset();
  void LogToConsole() const {}

  bool CanUserChangeFXAASetting() const { return antialasingType != FXAA::NotSupported; }
  bool IsDynamicShadowOpen() const { return DynamicShadow().isOpen; }
  int GetDynamicShadowRange() const { return DynamicShadow().range; }
  int GetDynamicShadowResolution() const { return DynamicShadow().resolution; }

  static HardWareTile GetSocHardWareTile();
  static HardWareTile GetGPUHardWareTile();
  static float GetSacleFactor(GeneralQualitySetting type);  // the share of the screen's pixels in each direction

 private:
  struct Shadow {
    int resolution = 512, range = 0;
    bool isOpen = false;
  };
  Shadow DynamicShadow() const;
};
