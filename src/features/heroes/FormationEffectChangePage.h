#pragma once
#include "features/heroes/FormationEffectChangeArgs.h"
#include "ui/pages/QXPage.h"

// Chooses the glow that a hero has in battle, among those that it has earned.
class FormationEffectChangePage : public QXPage {
 public:
  using Parameter = FormationEffectChangeArgs;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnClickSaveBtn();

  UiList<Toggle> ChangeToggles{this, "ChangeToggles", 3};  // by HeroEffectType
  Ui<Button> saveBtn{this, "saveBtn", &FormationEffectChangePage::OnClickSaveBtn};
  int curHeroEffectType = 0;
};
