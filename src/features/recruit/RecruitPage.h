#pragma once
#include "common/PageScene.h"
#include "features/recruit/limited/LimitedTab.h"
#include "features/recruit/milestones/PromoteTab.h"
#include "features/recruit/milestones/SuperiorTab.h"
#include "features/recruit/optional/OptionalTab.h"
#include "features/recruit/pools/AdvancedTab.h"
#include "features/recruit/RecruitPageTop.h"
#include "features/recruit/rookie/RookieTab.h"
#include "ui/pages/QXPage.h"

class UIEffect;
namespace msg {
struct SpecialRecruitItem;
}

struct RecruitOpenParams {
  int typeToOpen = msg::RecruitType::ADVANCED;
};

// Where heroes are recruited: in a tavern, from one of several pools. It is opened with the type of a pool, or without.
class RecruitPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:ADVANCED_RECRUIT talk";  // more tickets than before; a talk closes it
  static inline Handle<RecruitPage> currentPage;

  void DoOpen() override;
  void DoReopen() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;
  void OnCreate() override;
  void OnEnable() override;

  // For the tabs.
  void AddBtnListener(Callback<void()> once, Callback<void()> ten);
  void ShowRebate(bool isShown, const std::string& words);
  void ShowDiscount(std::string_view picture);  // on the second button; none for an empty name
  void ShowLimitedCard(const msg::Ref<msg::SpecialRecruitItem>& card);

  void OnClickTab(int recruitType);
  void ShowAgain();  // after a result
  void GoToShop(int index);

 private:
  // --- opening
  void OnTavernReady();
  Routine ShowWhenTold();
  void ShowUI();
  int GetSelectTab() const;
  int GetSelectTabByOpenParams(int typeToOpen) const;
  bool IsOpenPool(int recruitType) const;
  void GiveWay();
  bool IsVideoPage() const;
  void HighlightTab();
  void SetVideoRecruitUI();
  void LeaveFilms();

  // --- a pool
  void SetTabContent(const RecruitPool& info);
  void SetCostItemInfo(const msg::Ref<msg::ItemBase>& once, const msg::Ref<msg::ItemBase>& ten);
  void ShowPromoteEffects();
  void ClearPromoteEffects();
  void ShowPosters(const RecruitPool& info) const;
  void RefreshItemNum();

  // --- what comes back
  void GetRecruitResult(const ItemList& get, const RecruitPool& info) { ShowResult(get, info, false); }
  void GetLimitedExchangeResult(const msg::Ref<msg::ItemBase>& get, const RecruitPool& info);
  void ShowResult(const ItemList& get, const RecruitPool& info, bool isExchange);
  void CloseRewardBox(const msg::Ref<msg::ItemBase>& get);

  void ClickOnce() { oneRecruitCallBack(); }
  void ClickTen() { tenRecruitsCallBack(); }
  void ClickPreviewBtn();
  void ClickRecordBtn() { rookieTab->OnClickRecord(); }
  void OnDescClick();
  void OnClickClose();

  Ui<Node> root{this, "root"}, VideoRecruitFather{this, "VideoRecruitFather"};
  UiList<Toggle> toggles{this, "toggles", 10};
  Ui<RecruitPageTop> top{this, "top"};
  Ui<AdvancedTab> advancedTab{this, "advancedTab"};
  Ui<GeneralTab> generalTab{this, "generalTab"};
  Ui<LimitedTab> limitedTab{this, "limitedTab"};
  Ui<OptionalTab> optionalTab{this, "optionalTab"};
  Ui<SuperiorTab> superiorTab{this, "superiorTab"};
  Ui<PromoteTab> promoteTab{this, "promoteTab"};
  Ui<RookieTab> rookieTab{this, "rookieTab"};
  std::vector<std::pair<int, RecruitTab*>> Tabs() const;

  Ui<Button> onceBtn{this, "onceBtn", &RecruitPage::ClickOnce}, tenBtn{this, "tenBtn", &RecruitPage::ClickTen};
  Ui<Text> onceCostNum{this, "onceCostNum"}, tenCostNum{this, "tenCostNum"};
  Ui<Text> pennants{this, "pennants"};  // how many the player has: the top bar counts orders beside them
  Ui<TextureKit> onceItemIcon{this, "onceItemIcon"}, tenItemIcon{this, "tenItemIcon"};
  Ui<Text> getWorldTips{this, "getWorldTips"}, getNum{this, "getNum"}, rebateText{this, "rebateText"},
      leftText{this, "leftText"};
  Ui<Node> tips{this, "tips"}, bonusIcon{this, "bonusIcon"}, rebateTip{this, "rebateTip"},
      effectTransform{this, "effectTransform"};
  Ui<GroupSpriteKit> buttonDiscount{this, "buttonDiscount"};
  Ui<Button> previewBtn{this, "previewBtn", &RecruitPage::ClickPreviewBtn};
  Ui<Button> recordBtn{this, "recordBtn", &RecruitPage::ClickRecordBtn};
  Ui<Button> descBtn{this, "descBtn", &RecruitPage::OnDescClick};
  Ui<Button> closeBtn{this, "closeBtn", &RecruitPage::OnClickClose};

  msg::Ref<msg::SpecialRecruitItem> CurlimitRecruInfo;  // the card of the limited pool that is in view
  Callback<void()> oneRecruitCallBack, tenRecruitsCallBack;
  std::vector<std::shared_ptr<UIEffect>> promoteEffects;
  int selectTab = 0;  // the pool that is shown
  PageScene tavern{""};
  Running asking;  // for the pools
  std::string goodIndex;
};
