#pragma once
#include "features/player/settings/BaseSettingTabPage.h"
#include "features/player/settings/PlayerSettings.h"
#include "ui/selectors/UGUISwitcher.h"

// How the game is drawn. What is chosen is applied when the tab closes.
class PictureSettingTab : public BaseSettingTabPage {
 public:
  int SettingId() const override { return Picture; }
  void OpenTab(int prevId) override;
  void CloseTab(int toId) override;

 private:
  void OnCreate() override;
  void SetOpenPostProcess(bool isOn) { PerformanceSettings().openPostProcess = isOn; }
  void FPSSet(FPSLimit limit);
  void ChangeGeneralQuality(GeneralQualitySetting quality);
  void ChangeShadowQuality(DynamicShadowType type);
  void ChangeAntiAlasingQuality(FXAA type);

  UiList<Toggle> ResolutiontoggleGroupParent{this, "ResolutiontoggleGroupParent", 3};
  UiList<Toggle> FPStoggleGroupParent{this, "FPStoggleGroupParent", 4};
  UiList<Toggle> ShadowQualityGroupParent{this, "ShadowQualityGroupParent", 4};
  UiList<Toggle> AntilAlasingQualityGroupParent{this, "AntilAlasingQualityGroupParent", 2};
  Ui<Node> antiAliasingRow{this, "antiAliasingRow"}, EffectObject{this, "EffectObject"};
  Ui<UGUISwitcher> openPostProcess{this, "openPostProcess", &PictureSettingTab::SetOpenPostProcess};
  bool m_DirtyGeneral = false;
};
