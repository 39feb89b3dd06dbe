/*
 * Declares a row of the final table. The finished and unFinish nodes exclude each other, and
 * ShowRewards is reached for finished players alone.
 */
#pragma once
#include "features/auto_chess/panels/HeroListItem.h"
#include "ui/icons/CommonIconCreateTools.h"

class ACPlayerData;
namespace msg {
struct AutoChessPlayerReportInfo;
}

// How a player's match went, or that it still goes on.
class AutoChessBillingInfoItem : public Component {
 public:
  // The player may be null; name, grade and icon then stay as they were. The report is read during
  // the call and not kept.
  void Init(const msg::AutoChessPlayerReportInfo& report, const ACPlayerData* player);

 private:
  // The extra coins appear if the rate is above zero and the rewards hold coins.
  void ShowRewards(const msg::AutoChessPlayerReportInfo& report);

  Ui<Text> rankTxt{this, "rankTxt"}, playerName{this, "playerName"}, grade{this, "grade"};
  Ui<Text> battleTime{this, "battleTime"}, waveCount{this, "waveCount"}, rewardRateItemText{this, "rewardRateItemText"};
  Ui<GroupSpriteKit> rankSprite{this, "rankSprite"};
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Cell<HeroListItem> iconPref{this, "iconPref"};
  Ui<Node> unFinish{this, "unFinish"}, finished{this, "finished"}, rewardRateItem{this, "rewardRateItem"};
  Ui<CommonIcon> rewardRateIcon{this, "rewardRateIcon"};
  Ui<CommonIconCreateTools> rewardParent{this, "rewardParent"};
};
