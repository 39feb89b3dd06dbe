#pragma once
#include "features/challenges/bloody_fight/BloodyFightRaidPannel.h"
#include "features/challenges/bloody_fight/BloodyFightTollgatePannel.h"
#include "ui/pages/QXPage.h"

// The bloody fight: the choice of a raid, or the run through the one that was chosen.
class BloodyFightPage : public QXPage {
 public:
  // Titles lie on their pictures, and it comes back to the stage that is fought next.
  static constexpr auto Intended = "overlap:raidName overlap:tollgateNum fight:card";

  void DoOpen() override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

 private:
  void AutoSwitchPannel();
  void ManualClose();
  Routine BackToRaids();
  void OnClickDetail();

  Ui<TextureKit> bg{this, "bg"};  // of the raid that is fought in
  Ui<BloodyFightRaidPannel> raidPannel{this, "raidPannel"};
  Ui<BloodyFightTollgatePannel> tollgatePannel{this, "tollgatePannel"};
  Ui<Button> closeBtn{this, "closeBtn", &BloodyFightPage::ManualClose};
  Ui<Button> detailBtn{this, "detailBtn", &BloodyFightPage::OnClickDetail};
};
