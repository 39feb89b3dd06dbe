#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/formations/holders/ModeFormationData.h"

// The page of a formation that a mode keeps on the server. What the player changes on the layout in use is saved at
// once; another layout is only looked at until its button puts it into use.
class ModeFormationPage : public FormationOperatePageBase {
 public:
  void DoOpen() override;
  void SendFormationChangeMsg();  // saves what is shown

 protected:
  virtual ModeFormationData& Holder() const = 0;
  Formation FormationToShow() override;
  virtual SwitchType PickerMode() const = 0;
  virtual bool SavesPreviews() const { return false; }
  virtual void OnSaved() {}
  virtual void OnNotSaved() {}

  void ShowKept();  // what the holder has now
  void ChooseHero(const BattleSlot& slot) override;
  void FormationCommit() override;
  void OnFormationAdjustUpdate(const Formation& data) override;
  void OnSubHeroChange(const Formation& data) override;
  void OnArrayCellClick(int arrayId) override;
  void OnArrayOnButtonClick() override { SendFormationChangeMsg(); }

 private:
  Routine AwaitSave(Reply<msg::SCSetCommonFormation> reply, Formation formation);
  void ShowSaved(const msg::SCSetCommonFormation& reply);
  void SetDemoForamtion(const FormationData& formation);
};
