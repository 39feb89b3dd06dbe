/*
 * Declares a page where the player picks a boss from a list of cards and challenges it, together
 * with the card. A tap on a card hands the card itself to onClick, so whoever listens can read its
 * BossInfo and decide what to mark as selected. The page holds its current choice in selectedBoss,
 * apart from the cards.
 */
#pragma once
#include "features/bosses/world/BossRankingData.h"
#include "render/page_models/UIModelKit.h"
#include "ui/icons/CommonIcon.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"

class ChallengeOtherBossItem : public Component {
 public:
  void SetBossInfo(const BossIconInfo& info);
  void SetSelected(bool isSelected) { selected.SetActive(isSelected); }
  const BossIconInfo& BossInfo() const { return bossInfo; }
  Callback<void(ChallengeOtherBossItem&)> onClick;

 private:
  // The card only reports the tap and doesn't mark itself, so the mark stays in the hands of
  // whoever knows the other cards.
  void Select() { onClick(*this); }

  Ui<Button> card{this, "card", &ChallengeOtherBossItem::Select};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> tname{this, "tname"}, quality{this, "quality"}, level{this, "level"}, needItem{this, "needItem"};
  Ui<Node> selected{this, "selected"};
  BossIconInfo bossInfo;
};

// The best of the world's bosses come for an extra fight, if they are called with the right thing.
class ChallengeOtherBoss : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ShowBoss(ChallengeOtherBossItem& item);
  void Choose(int bossId);
  void ShowModel(int heroId);
  void ChallengeBoss();

  Cell<ChallengeOtherBossItem> bossItem{this, "bossItem"};
  Ui<Node> about{this, "about"}, nobody{this, "nobody"};
  Ui<Text> bossName{this, "bossName"}, bossDesc{this, "bossDesc"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<CommonIconCreateTools> bossRewards{this, "bossRewards"};
  Ui<Button> challengeBtn{this, "challengeBtn", &ChallengeOtherBoss::ChallengeBoss};
  // Starts out empty, so it has to be tested before its fields are read.
  std::optional<BossIconInfo> selectedBoss;
  KeptChoice<int> chosenId{this, &ChallengeOtherBoss::Choose};
};
