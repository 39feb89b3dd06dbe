#pragma once
#include "engine/widgets/Slider.h"
#include "features/union/repairs/UnionActivityDonateItem.h"
#include "features/union/repairs/UnionActivityProgressItem.h"
#include "ui/pages/QXPage.h"

// The members mend the manor together: materials are handed in, and each mark that the common count passes has a chest
// for everybody.
class UnionActivityDonatePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  static void Enter() { Ask(msg::CSEnterUnionRepair{}); }
  void ShowRepairs(const msg::SCEnterUnionRepair& reply);
  void BuildBar(const msg::SCEnterUnionRepair& reply);
  void SetRepairSlider(int cur);
  static void SetNPCState(bool canSubmit);

  void HandIn(int typeId) { Run(Submit(typeId)); }
  Routine Submit(int typeId);
  static void ShowGain(const std::string& what, int count);
  void SendRepairReward(int targetNum) { Run(Claim(targetNum)); }
  Routine Claim(int targetNum);
  void OnClickRank() { OpenPage("UnionRepairRankPage"); }

  Ui<UnionActivityDonateItem> normalItem{this, "normalItem"}, highItem{this, "highItem"};
  Ui<Text> progressLab{this, "progressLab"};
  Ui<Slider> slider{this, "slider"};
  Ui<Node> itemMinPos{this, "itemMinPos"}, itemMaxPos{this, "itemMaxPos"};  // the ends of the bar
  Cell<UnionActivityProgressItem> progressItem{this, "progressItem"};
  Ui<Button> rank{this, "rank", &UnionActivityDonatePage::OnClickRank};

  int maxRepairNum = 0;
  std::map<int, Handle<UnionActivityProgressItem>> rewardPool;  // by their marks
};
