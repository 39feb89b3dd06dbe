#pragma once
#include "features/collections/DecorateFarmePanelBase.h"
#include "features/collections/medals/MedalContentItem.h"

// The medals of one kind, and a closer look at one of them. It shows what the server says, and then begins with the
// first.
class MedalPanel : public DecorateFarmePanelBase {
 public:
  explicit MedalPanel(int medalType) : medalType(medalType) {}
  void RegisterEvent() override;
  void OnOpen() override { MedalModelManager::Instance().SendCSMedalInfo(medalType); }

 protected:
  virtual void RefreshRight() = 0;  // all that only this kind has
  MedalContentItemDataBase curData;

 private:
  void OnRefreshMedalPage(int type);
  void CallBack(int id);
  void OnUnlockBtn() { Run(UnlockAfterQuestion()); }
  Routine UnlockAfterQuestion();
  void OnUseBtn() { MedalModelManager::Instance().SendCSUseMedal(medalType, curData.tableId, true); }
  void OnCancelUseBtn() { MedalModelManager::Instance().SendCSUseMedal(medalType, curData.tableId, false); }

  Cell<MedalContentItem> itemObj{this, "itemObj"};
  Ui<Text> rightName{this, "rightName"}, desc{this, "desc"}, getInfo{this, "getInfo"};
  Ui<Button> useBtn{this, "useBtn", &MedalPanel::OnUseBtn};
  Ui<Button> cancelUseBtn{this, "cancelUseBtn", &MedalPanel::OnCancelUseBtn};
  Ui<Button> unlockBtn{this, "unlockBtn", &MedalPanel::OnUnlockBtn};  // hidden: so far medals are earned, not bought
  const int medalType;
};
