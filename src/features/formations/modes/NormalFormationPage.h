/*
 * Binds the general mode page to the NormalFormationData singleton: the base gets its holder and
 * picker mode from there, so that data must be set up before the page opens.
 */
#pragma once
#include "features/formations/frame/ModeFormationPage.h"
#include "features/formations/modes/NormalFormationExtraPanel.h"
#include "ui/pictures/TextureKit.h"

// The formation of any mode that has no page of its own, see `NormalFormationFacadePattern`.
class NormalFormationPage : public ModeFormationPage {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  // The extra panel's save button calls this too, through the hook made in OnCreate.
  void OnClickArrayButton() { SendFormationChangeMsg(); }

 protected:
  ModeFormationData& Holder() const override { return NormalFormationData::Instance(); }
  SwitchType PickerMode() const override { return NormalFormationData::Instance().SwitchType; }
  bool SavesPreviews() const override;
  void OnSaved() override;
  // Closing the page also ends here, so it must bear being called with nothing waiting.
  void OnNotSaved() override;
  void ChooseHero(const BattleSlot& slot) override;
  void UpdateBottomInfo() override;

 private:
  void ShowShip();
  void OnClickSwitchShip();

  Ui<NormalFormationExtraPanel> extraPanel{this, "extraPanel"};
  // ShowShip decides whether it can be seen.
  Ui<Button> shipItem{this, "shipItem", &NormalFormationPage::OnClickSwitchShip};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipName{this, "shipName"};
};
