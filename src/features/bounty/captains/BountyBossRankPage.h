/*
 * Declares a page that ranks the damage done to one captain, and the cell that shows a single
 * place. The same cell serves the list and the player's own line.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/bounty_and_prison.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/RankMedal.h"

// The cell adds 1 to index, so a negative one falls below first place and reads as unranked.
struct BountyBossRankData {
  int index = 0;  // from 0 on
  std::string playerName{}, damage{};
  // Only a view of the text, which Refresh reads at once.
  std::string_view showRewards{};
};

class BountyBossRankCell : public Component {
 public:
  void Refresh(const BountyBossRankData& data);

 private:
  Ui<RankMedal> place{this, "place"};
  Ui<Text> m_playerName{this, "m_playerName"}, m_playerDamage{this, "m_playerDamage"};
  Ui<CommonIconCreateTools> m_content{this, "m_content"};
};

// Who has hurt the last captain most, and what that brought them.
class BountyBossRankPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  static int ShownBoss();
  void SetRankData(const msg::SCBountyHuntBossDamageRank& rank);

  Ui<InfiniteList> m_scroll{this, "m_scroll"};
  Ui<BountyBossRankCell> m_selfItem{this, "m_selfItem"};
  Ui<Node> m_tempTips{this, "m_tempTips"};
};
