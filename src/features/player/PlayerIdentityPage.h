#pragma once
#include "data/player/PlayerData.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct SCBreachPlayerLevel;
struct SCChangeFlag;
struct SCPlayerRename;
struct SCRewardCode;
}

// What the pages about the player share: who this is, and the break that some levels need before the next one.
class PlayerIdentityPage : public QXPage {
 public:
  void DoOpen() override;
  virtual void RefreshInfo();
  void UpdatePlayerLevelAspect();
  static bool CanBreakLevel();  // all that it needs is there

 protected:
  // The experience that stands behind the player's own.
  virtual int64_t ExperienceGoal(const PlayerData::LevelInfo& level, bool isTopLevel) const;
  void ExitGame(Callback<void()> leave);

 private:
  void ShowFlag();
  void ActiveBreakBtn(bool active);
  void OnClickBreakBtn();
  Routine BreakLevel();

  void OnSCChangeFlag(const msg::SCChangeFlag& reply);
  void OnSCPlayerRename(const msg::SCPlayerRename& reply);
  void OnSCRewardCode(const msg::SCRewardCode& reply);
  void OnSCBreachPlayerLevel(const msg::SCBreachPlayerLevel& reply);

  Ui<Text> PlayerName{this, "PlayerName"}, PlayerId{this, "PlayerId"}, PlayerSociety{this, "PlayerSociety"};
  Ui<Text> PlayerLv{this, "PlayerLv"}, TitleText{this, "TitleText"}, ExpNum{this, "ExpNum"};
  Ui<Text> BreakNeeds{this, "BreakNeeds"};
  Ui<Node> TopLevel{this, "TopLevel"};
  Ui<TextureKit> CurrentFlag{this, "CurrentFlag"}, CurrentFlagBG{this, "CurrentFlagBG"};
  Ui<Button> BreakBtn{this, "BreakBtn", &PlayerIdentityPage::OnClickBreakBtn};
};
