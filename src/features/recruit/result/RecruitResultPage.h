#pragma once
#include "base/Hold.h"
#include "features/recruit/RecruitManager.h"
#include "features/recruit/result/RecruitResultPanels.h"
#include "render/capture/ScreenShotTool.h"
#include "ui/pages/QXPage.h"

class RecruitScene;
struct TableHero;

struct RecruitResultPageParam {
  ItemList rewards{};
  RecruitPool info{};
  bool isExchangeReward = false;
  Callback<void()> onClickOneRecruitCallBack{}, onClickTenRecruitsCallBack{};
};

// Shows whom a recruit has brought: one hero after the other in the tavern, and then all of them.
class RecruitResultPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:sureBtn";  // it shows them from the first one again
  using Parameter = RecruitResultPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void GetRecruitResult(const ItemList& result, const RecruitPool& pool);  // recruited again

 private:
  void Begin();
  void GetHeroList();
  void SetGetInfo();
  int PoolType() const;

  Routine OpenAniMation();
  Routine CreateHeroAni(RecruitHero hero, const TableHero& row);
  Routine CreateTenCards();
  Routine FlashTipWords();
  void SetHeroInfo(const TableHero& row);
  void ShowStars(int count);
  void HideHero();

  bool IsTen() const { return rewards.size() > 5; }
  void SetButtonsInfo();
  void ShowCost(const ItemList& cost);
  void RecruitAgain();
  void OnSureBtn();
  void OnSkipBtn();
  void Shared();
  void ShowButtonPanel(const ShareResultInfo& result);

  Ui<Node> bg{this, "bg"}, tipPanel{this, "tipPanel"}, getCoinTip{this, "getCoinTip"}, isFragTip{this, "isFragTip"},
      isMedalTip{this, "isMedalTip"}, heroInfo{this, "heroInfo"}, buttonsPanel{this, "buttonsPanel"},
      tipWords{this, "tipWords"}, itemIconObjs{this, "itemIconObjs"};
  Ui<Node> MutilRecruitLogo{this, "MutilRecruitLogo"}, SingleRecruitLogo{this, "SingleRecruitLogo"};
  Ui<RecruitResultPanelRoot> panelRoot{this, "panelRoot"};
  UiList<Node> stars{this, "stars", 6};
  Ui<Text> quality{this, "quality"}, heroName{this, "heroName"}, getInfo{this, "getInfo"}, itemNum{this, "itemNum"};
  Ui<Button> recruitBtn{this, "recruitBtn", &RecruitResultPage::RecruitAgain};
  Ui<Text> recruitText{this, "recruitText"}, costNum{this, "costNum"}, sureText{this, "sureText"};
  Ui<TextureKit> costIcon{this, "costIcon"};
  Ui<Button> sureBtn{this, "sureBtn", &RecruitResultPage::OnSureBtn};
  Ui<Button> btnSkip{this, "btnSkip", &RecruitResultPage::OnSkipBtn};
  Ui<Button> shareBtn{this, "shareBtn", &RecruitResultPage::Shared};

  ItemList rewards;
  RecruitPool info;
  std::vector<RecruitHero> rewardHeros;
  bool isExchangeReward = false;
  bool showTotalGold = false;  // the summary has come
  Hold curtain;
  bool nextCard = false;       // the player asks for the next hero
  bool waitsForNext = false;   // the button leads on, and does not close
  bool isShowSkipBtn = false;  // it comes back after a share
  Callback<void()> oneRecruitCallBack, tenRecruitsCallBack;
};
