#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/union/UnionRes.h"
#include "features/union_fight/pages/players/UFSortHeader.h"
#include "features/union_fight/pages/UFResultParam.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// How a sea fight has ended: the players of both camps, and what it has brought. While a recorded fight plays, the
// same page shows how it stands.
class UFResultPageNew : public QXPage {
 public:
  static constexpr auto Intended = "back";  // the server ends the fight
  using Parameter = UFResultParam;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  using Infos = std::vector<UFSortInfo>;
  void ShowStandings();
  void ShowSettlement(const msg::SCUSFightSettlement& result);
  void DisplayUnionAwards(const msg::SCUSFightSettlement& result);
  void DisplayOthAwards(const msg::SCUSFightSettlement& result);
  void DisplayEffect(msg::USFResultType resultType);
  void ShowLists();
  void OnCloseClick();

  Ui<Node> effectRoot{this, "effectRoot"};
  Ui<Node> replayEffect{this, "replayEffect"};  // the fight still runs
  Ui<UFSortHeader> blueHeader{this, "blueHeader"}, redHeader{this, "redHeader"};
  Ui<InfiniteList> blueScroll{this, "blueScroll"}, redScroll{this, "redScroll"};
  Ui<Node> awards{this, "awards"};
  UiList<UnionRes> unionAwards{this, "unionAwards", 2};
  Ui<Text> integralText{this, "integralText"};
  Ui<Node> hasAuction{this, "hasAuction"}, noAuction{this, "noAuction"}, personGb{this, "personGb"};
  Ui<CommonIcon> auctionIcon{this, "auctionIcon"}, personIcon{this, "personIcon"};
  Ui<Button> closeBtn{this, "closeBtn", &UFResultPageNew::OnCloseClick};
  Infos bluePlayerInfos, redPlayerInfos;
};
