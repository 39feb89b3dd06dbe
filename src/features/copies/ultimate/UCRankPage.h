/*
 * Declares the ranking page with its podium cards and list rows. The page hands players to both
 * kinds of row, and both keep what they were given, so that a press on the card knows whom to ask
 * about. The page itself keeps no ranking; it reads that from the shared challenge data at each
 * update.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "framework/effects/EffectInPlace.h"
#include "protocol/challenges.h"
#include "ui/effects/UIEffect.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// One of the three best.
class UCTopRankInfo : public Component {
 public:
  void SetData(const msg::Ref<msg::UltimateRankPlayer>& player);  // none: nobody has come that far

 private:
  void ClickRankItem();

  Ui<Button> card{this, "card", &UCTopRankInfo::ClickRankItem};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> nameTxt{this, "nameTxt"}, scoreTxt{this, "scoreTxt"};
  // Empty while nobody holds this place; a press then asks for nothing.
  msg::Ref<msg::UltimateRankPlayer> rankInfo;
};
extern template ClassInfo& ClassInfo::Of<UCTopRankInfo>();

class UCNormRankInfo : public Component {
 public:
  // The player must be present, as the row reads its score at once.
  void SetRankInfo(const msg::Ref<msg::UltimateRankPlayer>& info, int rank);  // from 0 on

 private:
  void ClickRankItem();

  Ui<Button> card{this, "card", &UCNormRankInfo::ClickRankItem};
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> nameText{this, "nameText"}, rankText{this, "rankText"}, scoreText{this, "scoreText"};
  msg::Ref<msg::UltimateRankPlayer> rankInfo;
};
extern template ClassInfo& ClassInfo::Of<UCNormRankInfo>();

// The ranking of the ultimate challenge: who stands on its podium, everybody else, and the player.
class UCRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RankUpdate();
  // The place counts from 1 here, while the rows get theirs from 0. The player's information may
  // be missing.
  void SetOwn(const msg::UltimateRankPlayer& own, int place);  // below 0: not ranked

  // The count has to match the size of podiumEffects, which DoOpen indexes by card.
  UiList<UCTopRankInfo> topHeroInfos{this, "topHeroInfos", 3};
  Ui<Text> titleTxt{this, "titleTxt"}, myRank{this, "myRank"}, myScore{this, "myScore"}, myName{this, "myName"};
  Ui<Node> diTxt{this, "diTxt"}, emptyTip{this, "emptyTip"};
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<InfiniteList> scroll{this, "scroll"};
  std::array<EffectInPlace<UIEffect>, 3> podiumEffects;
};
