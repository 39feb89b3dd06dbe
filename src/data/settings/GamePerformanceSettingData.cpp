#include "data/settings/GamePerformanceSettingData.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "engine/device/Device.h"
#include "framework/storage/DataSave.h"
#include "tables/TablePerformanceSettingConfig.h"
#include "tables/TablePerformanceSettingPreset.h"

namespace {
constexpr int presetOfComputers = 10, lowestGraphicsTier = 1;

struct Scale {
  const char* key;
  float otherwise;
  int element;  // of a preset's `SacleFactor`
};
constexpr Scale scaleByQuality[] = {{"SacleFactorOfGeneralLow", 0.5f, 2},
                                    {"SacleFactorOfGeneralMid", 0.65f, 1},
                                    {"SacleFactorOfGeneralHigh", 0.75f, 0}};

void Store(const char* key, std::string_view value) { DataSave::Instance().SetValue(key, std::string(value)); }
void Store(const char* key, int value) { Store(key, std::to_string(value)); }

// What cannot be read counts as absent.
template <class T>
T Stored(const char* key, const char* otherwise) {
  return text::ParseOr(DataSave::Instance().GetValue(key, otherwise), *text::Parse<T>(otherwise));
}

void StoreScales(const TablePerformanceSettingPreset& preset) {
  for (const Scale& scale : scaleByQuality) {
    if (const auto* factor = At(preset.SacleFactor, scale.element)) Store(scale.key, fmt::format("{}", *factor));
  }
}

std::optional<GeneralQualitySetting> QualityNamed(std::string_view name) {
  if (name == "ULTRA_HIGH" || name == "HIGH") return GeneralQualitySetting::QualityHigh;
  if (name == "MID") return GeneralQualitySetting::QualityMid;
  if (name == "LOW" || name == "VERY_LOW") return GeneralQualitySetting::QualityLow;
  return std::nullopt;
}

FPSLimit LimitNamed(std::string_view name) {
  return name == "120FPS" ? FPSLimit::FPSUltra : name == "60FPS" ? FPSLimit::FPSHigh : FPSLimit::FPSLow;
}

template <class Feature>
void Withdraw(Feature& value, std::string_view ofPreset, const char* key) {
  if (text::Parse<Feature>(ofPreset) != Feature::NotSupported) return;
  value = Feature::NotSupported;
  Store(key, text::NameOf(value));
}
}

std::span<const EnumName> NamesOf(HardWareTile) {
  static constexpr EnumName names[] = {{"DEFAULT", -2}, {"VERY_LOW", -1}, {"LOW", 0},
                                       {"MID", 1},      {"HIGH", 2},      {"ULTRA_HIGH", 3}};
  return names;
}

void GamePerformanceSettingData::ReadLocalData() {
  const DataSave::Batch batch(DataSave::Instance());
  maxPlayerNum = Stored<int>("maxPlayerNum", "15");
  preferSettingPresetId = Stored<int>("preferSettingPresetId", "1");
  fpsLimit = Stored<FPSLimit>("fpsLimit", "1");
  generalQuality = Stored<GeneralQualitySetting>("resolutionQuality", "1");
  antialasingType = Stored<FXAA>("antialasingType", "Off");
  shadowType = Stored<DynamicShadowType>("shadowType", "LowRange");
  reflectionType = Stored<ReflectionType>("reflectionType", "NotSupported");
  openPostProcess = Stored<int>("openPostProcess", "1") != 0;
  isPhone = Stored<bool>("isPhone", "true");
}

void GamePerformanceSettingData::SaveToLocal() const {
  const DataSave::Batch batch(DataSave::Instance());
  Store("fpsLimit", std::to_underlying(fpsLimit));
  Store("resolutionQuality", std::to_underlying(generalQuality));
  Store("maxPlayerNum", maxPlayerNum);
  Store("openPostProcess", openPostProcess);
  Store("antialasingType", text::NameOf(antialasingType));
  Store("shadowType", text::NameOf(shadowType));
  Store("reflectionType", text::NameOf(reflectionType));
  Store("isPhone", isPhone ? "True" : "False");
}

void GamePerformanceSettingData::LoadPreset(int id) {
  const bool isComputer =
      !isPhone || TheDevice().platform == Platform::Windows || TheDevice().platform == Platform::Editor;
  preferSettingPresetId = isComputer ? presetOfComputers : std::clamp(id, 1, 100);
  const auto* preset = tablePerformanceSettingPresetDao.GetById(preferSettingPresetId);
  if (!preset) return;

  generalQuality = QualityNamed(preset->GeneralPreset).value_or(generalQuality);
  fpsLimit = LimitNamed(text::Trim(preset->FPSLimit));
  antialasingType = text::ParseOr(preset->AntiAlasingPreset, antialasingType);
  shadowType = text::ParseOr(preset->ShadowType, shadowType);
  reflectionType = text::ParseOr(preset->ReflectionType, reflectionType);

  const DataSave::Batch batch(DataSave::Instance());
  Store("preferSettingPresetId", preferSettingPresetId);
  Store("SocHardWareTile", preset->SocType);
  Store("GPUHardWareTile", preset->GPUType);
  StoreScales(*preset);
  SaveToLocal();
}

void GamePerformanceSettingData::EnsureDeviceSupportFeature() {
  const auto* preset = tablePerformanceSettingPresetDao.GetById(preferSettingPresetId);
  if (preferSettingPresetId == -1 || !preset) return;
  const DataSave::Batch batch(DataSave::Instance());

  if (antialasingType == FXAA::NotSupported) {
    antialasingType = text::ParseOr(preset->AntiAlasingPreset, antialasingType);
    Store("antialasingType", text::NameOf(antialasingType));
  }
  Withdraw(antialasingType, preset->AntiAlasingPreset, "antialasingType");
  Withdraw(shadowType, preset->ShadowType, "shadowType");
  Withdraw(reflectionType, preset->ReflectionType, "reflectionType");

  disablePostProcess = preset->disablePostProcess >= 1 || TheDevice().graphicsTier <= lowestGraphicsTier;
  if (disablePostProcess) {
    openPostProcess = false;
    Store("openPostProcess", openPostProcess);
  }
  enabledBlur = preset->enabledBlur == 1;
  StoreScales(*preset);
}

void GamePerformanceSettingData::SetPhone(bool value) {
  isPhone = value;
  Store("isPhone", isPhone ? "True" : "False");
}

void GamePerformanceSettingData::Reset() {
  isPhone = true;
  maxPlayerNum = 15;
  preferSettingPresetId = 1;
}

GamePerformanceSettingData::Shadow GamePerformanceSettingData::DynamicShadow() const {
  using Config = TablePerformanceSettingConfig;
  const std::string_view byQuality[] = {Config::lowQulityShadow, Config::midiumQulityShadow, Config::highQulityShadow};
  const size_t quality = std::to_underlying(generalQuality);
  if (quality >= std::size(byQuality)) return {};
  const auto numbers = Numbers(byQuality[quality]);
  return numbers.size() < 3 ? Shadow{} : Shadow{numbers[0], numbers[1], numbers[2] == 1};
}

HardWareTile GamePerformanceSettingData::GetSocHardWareTile() {
  const auto name = text::Upper(DataSave::Instance().GetValue("SocHardWareTile", "VERY_LOW"));
  return text::ParseOr(name, HardWareTile::VERY_LOW);
}

HardWareTile GamePerformanceSettingData::GetGPUHardWareTile() {
  return Stored<HardWareTile>("GPUHardWareTile", "VERY_LOW");
}

float GamePerformanceSettingData::GetSacleFactor(GeneralQualitySetting type) {
  const Scale* scale = At(scaleByQuality, std::to_underlying(type));
  return scale ? Stored<float>(scale->key, fmt::format("{:.2f}", scale->otherwise).c_str()) : 0.75f;
}
