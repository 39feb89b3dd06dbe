/*
 * Declares the panel that describes one captain and the items its lists are built from. The owner
 * gives the state first and then each damage ranking; the panel keeps both and fills only the tab
 * being shown, so a change of tab needs no new request. While the waiting time is visible, OnFrame
 * keeps it running.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Choices.h"
#include "protocol/bounty_and_prison.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/RankMedal.h"
#include "ui/pictures/TextureKit.h"

struct TableBountyHuntBossReward;

class BossSkillItm : public Component {
 public:
  void SetData(int bossSkillId);

 private:
  Ui<TextureKit> m_skillIcon{this, "m_skillIcon"};
  Ui<Text> m_skillTitle{this, "m_skillTitle"}, m_skillDescription{this, "m_skillDescription"};
};

// How much somebody has hurt a captain. A press on the name asks for their card.
class BountyBossRankItem : public Component {
 public:
  struct Hurt {
    int64_t playerId = 0;  // 0: the player
    std::string name{};
    // rate is a fraction of 1: 0.256 is shown as "(25.6%)".
    double damage = 0, rate = 0;
  };
  void SetRankItem(int rank, const Hurt& hurt);

 private:
  void OnClickName();

  Ui<RankMedal> place{this, "place"};
  Ui<Button> nameBtn{this, "nameBtn", &BountyBossRankItem::OnClickName};
  Ui<Text> playerName{this, "playerName"}, damage{this, "damage"}, damageRate{this, "damageRate"};
  int64_t playerId = 0;
};

// What a band of places brings, or the last blow.
class BountyBossRewardItem : public Component {
 public:
  void SetRewardItem(const TableBountyHuntBossReward& band);
  // Raises the amount of COIN3 items with the captain's level.
  void SetLastRewardItem(const ItemList& rewards, int level);

 private:
  Ui<RankMedal> rewardPlace{this, "rewardPlace"};
  Ui<CommonIconCreateTools> content{this, "content"};
};

// All about one captain: its strength and skills, who has hurt it most, and what that brings.
class BountyBossDetails : public Component {
 public:
  // An empty action hides the challenge button. The tabs are not redrawn until the next ranking or
  // change of tab.
  void SetMonsterState(int state, int level, Callback<void()> action);
  void RecordBossDetailsData(const msg::SCBountyHuntBossDamageRank& data);

  void OnFrame() override;

 private:
  // The numbers are the positions in detailTabs, as ShowTab receives them.
  enum Tab { Info, Damage, Rewards };
  void ShowTab(int tab);
  void InitBossInfoData();
  void InitDetailsData();
  void SetRewardsData();
  void SetNotTimeRemianTime();
  void SetChallengeTime();
  void SetCountDown();
  void OnClickChallenge() { challengeAction(); }

  Choices<Toggle> detailTabs{this, "detailTabs", 3, &BountyBossDetails::ShowTab};
  Ui<Node> bossInfoPart{this, "bossInfoPart"}, damagePart{this, "damagePart"}, rankPart{this, "rankPart"};
  Ui<Node> notTimePart{this, "notTimePart"}, damagesValueIsNull{this, "damagesValueIsNull"};
  Ui<Text> remainTime{this, "remainTime"}, bossHp{this, "bossHp"}, bossOpenTime{this, "bossOpenTime"};
  Ui<Text> bossCountDown{this, "bossCountDown"}, notTimeTips{this, "notTimeTips"};
  Cell<BossSkillItm> skillItem{this, "skillItem"};
  Cell<BountyBossRankItem> rankItem{this, "rankItem"};
  Cell<BountyBossRewardItem> rewardItem{this, "rewardItem"};
  Ui<BountyBossRankItem> myRankItem{this, "myRankItem"};
  Ui<Button> challengeBtn{this, "challengeBtn", &BountyBossDetails::OnClickChallenge};

  // Read by all three tabs and by the time texts; its bossId decides which table rows they use.
  msg::SCBountyHuntBossDamageRank bossDtails;
  int shownTab = Info;
  // monsterState -1 shows the waiting time; monsterLevel scales the reward for the last blow.
  int monsterState = 0, monsterLevel = 0;
  Callback<void()> challengeAction;
};
