#include "features/player/settings/PictureSettingTab.h"

#include "engine/layout/Canvas.h"
#include "features/player/Events.h"
#include "startup/device/PictureSettings.h"

using namespace playerSettings;

namespace {
Class<PictureSettingTab> pictureSettingTabEntry{"PictureSettingTab"};

constexpr DynamicShadowType shadows[] = {DynamicShadowType::Off, DynamicShadowType::LowRange,
                                         DynamicShadowType::MidRange, DynamicShadowType::HighRange};
constexpr FXAA antiAliasings[] = {FXAA::Off, FXAA::On};

void SetOpen(const UiList<Toggle>& toggles, bool isOpen) {
  auto& group = toggles[0].node.Parent()->GetOrAdd<CanvasGroup>();
  group.SetInteractable(isOpen);
  group.SetAlpha(isOpen ? 1 : 0.7f);
}
}

void PictureSettingTab::OnCreate() {
  HearChoice(FPStoggleGroupParent, frameRates, this, &PictureSettingTab::FPSSet);
  HearChoice(ResolutiontoggleGroupParent, qualities, this, &PictureSettingTab::ChangeGeneralQuality);
  HearChoice(ShadowQualityGroupParent, shadows, this, &PictureSettingTab::ChangeShadowQuality);
  HearChoice(AntilAlasingQualityGroupParent, antiAliasings, this, &PictureSettingTab::ChangeAntiAlasingQuality);
}

void PictureSettingTab::OpenTab(int) {
  node.SetActive(true);
  const auto& settings = PerformanceSettings();
  EffectObject->SetActive(!settings.disablePostProcess);
  if (!settings.disablePostProcess) openPostProcess = settings.openPostProcess;
  ShowChoice(FPStoggleGroupParent, frameRates, settings.fpsLimit);
  ShowChoice(ResolutiontoggleGroupParent, qualities, settings.generalQuality);

  const bool hasShadows = settings.shadowType != DynamicShadowType::NotSupported;
  SetOpen(ShadowQualityGroupParent, hasShadows);
  ShowChoice(ShadowQualityGroupParent, shadows, hasShadows ? settings.shadowType : DynamicShadowType::Off);

  antiAliasingRow->SetActive(settings.CanUserChangeFXAASetting());
  ShowChoice(AntilAlasingQualityGroupParent, antiAliasings, settings.antialasingType);
}

void PictureSettingTab::CloseTab(int) {
  PictureSettings::ApplyAllSetting();
  if (std::exchange(m_DirtyGeneral, false)) EventManager::TriggerEvent(CommonEvent::ON_GeneralQualityChanged);
  node.SetActive(false);
}

void PictureSettingTab::FPSSet(FPSLimit limit) {
  PerformanceSettings().fpsLimit = limit;
  EventManager::TriggerEvent(CommonEvent::ON_FPSChanged);
}

void PictureSettingTab::ChangeGeneralQuality(GeneralQualitySetting quality) {
  m_DirtyGeneral = true;
  PerformanceSettings().generalQuality = quality;
}

void PictureSettingTab::ChangeShadowQuality(DynamicShadowType type) {
  auto& current = PerformanceSettings().shadowType;
  if (current != DynamicShadowType::NotSupported) current = type;
}

void PictureSettingTab::ChangeAntiAlasingQuality(FXAA type) {
  if (PerformanceSettings().CanUserChangeFXAASetting()) PerformanceSettings().antialasingType = type;
}
