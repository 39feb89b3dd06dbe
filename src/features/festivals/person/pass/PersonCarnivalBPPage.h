/*
 * Ties the widgets of the pass page to one PersonCarnivalPass. The reward track and the three
 * buttons call private handlers, and the server's replies for entering, buying and claiming have a
 * handler each. The tasks live in a child panel, which reports new progress by an event and not by
 * a direct call.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/festivals/person/pass/PersonCarnivalBPTaskPanel.h"
#include "features/festivals/person/pass/PersonCarnivalPass.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardTrack.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableCelebrationPersonOpen;

// The row is pointed to, not owned, and is null in a default-made value, so it needs a check
// before it is read.
struct PersonCarnivalBpData {
  const TableCelebrationPersonOpen* data = nullptr;  // the season
  int64_t time = 0;                                  // of its end
};

// The pass of a hero's season: its levels, and the tasks that lead up them.
class PersonCarnivalBPPage : public QXPage {
 public:
  using Parameter = PersonCarnivalBpData;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowSeason(const TableCelebrationPersonOpen& season);
  void SetModel(int modelId);
  void OnEnterPass(const msg::SCEnterCelebrationPersonPass& reply);
  void OnBuyPass(const msg::SCBuyCelebrationPersonPass& reply);
  void OnReward(const msg::SCGetCelebrationPersonPassReward& reply);
  // Takes the level before the experience, the same order in which the task panel sends them with
  // its event.
  void SetProgress(int level, int exp);
  void Refresh();

  void SwitchTab(int index);
  void OnReceive(int level, int lane);
  void OnClickBuyBattlePass();
  void OnClickBuyBattlePassExp();
  void OnClickReceiveReward();

  Ui<GroupSpriteKit> title{this, "title"}, rewardArt{this, "rewardArt"};
  Ui<TextureKit> bg{this, "bg"};
  Ui<UIModelKit> ModelKit{this, "ModelKit"};
  Ui<TimeLeftLabel> timeTxt{this, "timeTxt"};
  Ui<Text> leftTitleText{this, "leftTitleText"}, levelTxt{this, "levelTxt"}, exp{this, "exp"};
  Ui<Slider> slider{this, "slider"};
  Ui<UITab> tab{this, "tab"};
  Ui<Node> rewardPanel{this, "rewardPanel"};
  Ui<RewardTrack> track{this, "track", &PersonCarnivalBPPage::OnReceive};
  Ui<PersonCarnivalBPTaskPanel> taskPanel{this, "taskPanel"};
  Ui<Button> buyPass{this, "buyPass", &PersonCarnivalBPPage::OnClickBuyBattlePass};
  Ui<Button> buyLevels{this, "buyLevels", &PersonCarnivalBPPage::OnClickBuyBattlePassExp};
  Ui<Button> claimAll{this, "claimAll", &PersonCarnivalBPPage::OnClickReceiveReward};

  // Levels, shown experience and offers are worked out from this object, so a reply has to go in
  // here before the widgets are drawn from it.
  PersonCarnivalPass pass;
  int64_t endTime = 0;
};
