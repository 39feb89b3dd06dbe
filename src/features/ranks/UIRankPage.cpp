/*
 * Shows one ranking at a time, with a tab for each one on offer. DoOpen hides the panels and
 * starts LoadTabs, which asks the server for the rankings, lets ChooseTabs pick the tabs and the
 * first ranking, and ends in ClickRankBtn. From then on each click stores the type in curRankType,
 * redraws the titles and requests the list, which comes back as an event to CreateRankList. The
 * ladder title and the rows read curRankType as well, so it has to be set before they are
 * refreshed.
 */
#include "features/ranks/UIRankPage.h"

#include "common/Requests.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/progress/RankData.h"
#include "features/ranks/RankKinds.h"
#include "features/ranks/UIRankInfo.h"

static PageClass<UIRankPage> uIRankPageEntry{"UIRankPage"};
static PageClass<UIRankPage> generalRankPageEntry{"NewFightPowerRankPage"};

void UIRankBtn::SetBtnType(int type) {
  rankType = type;
  // A type that RankKind does not know keeps its number but leaves the label as it was.
  if (const auto* kind = RankKind::Find(type)) SetTabTxt(T(kind->tab));
}

void UIRankPage::DoOpen() {
  On(CommonEvent::GET_RANK_LIST, &UIRankPage::CreateRankList);
  QXPage::DoOpen();
  // Reads curRankType on each call, so a later RefreshUI sees the tab chosen by then.
  ladderTitle->ranking = [this] { return curRankType; };
  ladderTitle->RefreshUI(false);
  myRankInfoPanel->SetActive(false);
  ladderInfoPanel->SetActive(false);
  emptyText->SetActive(false);
  Run(LoadTabs());
}

void UIRankPage::DoClose(bool immediately) {
  Root().choices.rankType = 0;
  QXPage::DoClose(immediately);
}

Routine UIRankPage::LoadTabs() {
  const auto reply = co_await Ask(msg::CSGetRankTabs{});
  if (!reply) co_return Close();
  const auto tabs = ChooseTabs(reply->tabs);
  leftBtn.Show(tabs, [this](UIRankBtn& tab, int type) {
    tab.SetBtnType(type);
    tab.callBack = [this](TabSelectItem& chosen) { ClickRankBtn(static_cast<UIRankBtn&>(chosen).rankType); };
  });
  // With parameters the tab list may be empty although a ranking is wanted, so the empty text
  // needs both conditions.
  emptyText->SetActive(tabs.empty() && Params().IsNone());
  if (!emptyText->Active()) ClickRankBtn(curRankType);
}

std::vector<int> UIRankPage::ChooseTabs(const std::vector<msg::RankType>& offered) {
  if (Params().Is<UIRankPageParams>()) {
    const auto wanted = Param<UIRankPageParams>();
    curRankType = wanted.rankType;
    // Only the arena request gets a tab; any other wanted ranking is shown with no tabs at all.
    if (wanted.isOpenForArenaPage && wanted.rankType == msg::RankType::NORMAL_ARENA) return {wanted.rankType};
    return {};
  }
  std::vector<int> tabs(offered.begin(), offered.end());
  std::erase_if(tabs, &RankKind::IsLastSeason);
  const int remembered = Root().choices.rankType;
  // 0 means nothing is remembered. With tabs 3 and 7, a remembered 0 gives 3 and a remembered 7
  // gives 7; without tabs front() is not touched.
  curRankType = remembered != 0 || tabs.empty() ? remembered : tabs.front();
  return tabs;
}

void UIRankPage::ClickRankBtn(int type) {
  curRankType = type;
  for (const auto& tab : leftBtn.Shown()) tab->ChangeStage(tab->rankType == type);
  ladderTitle->RefreshUI(false);
  SetRankTitle();
  RankData::SendGetRankData(type);
}

void UIRankPage::SetRankTitle() {
  const auto* kind = RankKind::Find(curRankType);
  ladderInfoPanel->SetActive(kind && kind->isLadder);
  if (!kind) return;
  titleText = T(kind->valueTitle);
  myTitle = T(kind->myTitle);
}

void UIRankPage::CreateRankList(const Ranks& list, const msg::Ref<msg::RankInfo>& own,
                                const std::vector<std::string>& params) {
  emptyText->SetActive(list.empty());
  scroll.Show(list, [this](UIRankInfo& row, const auto& entry, int index) {
    row.namesServer = RankKind::NamesServer(curRankType);
    row.onClick = {this, &UIRankPage::ClickRankItem};
    row.SetRankInfo(entry, index);
  });
  scroll.ScrollTo(0);  // it is another ranking
  SetMyRankInfo(own);
  if (!params.empty()) ladderTitle->SetTitle(params.front());
}

void UIRankPage::SetMyRankInfo(const msg::Ref<msg::RankInfo>& own) {
  myRankInfoPanel->SetActive(own != nullptr);
  // Rank 0 is printed as a rank; a negative one, or no entry, counts as outside the ranking.
  myInfos[0].SetText(own && own->rank >= 0 ? text::Of(own->rank) : T("Rank_OutSide"));
  myInfos[1].SetText(own && !own->values.empty() ? text::Of(own->values.front()) : "0");
}

void UIRankPage::ClickRankItem(const msg::RankInfo& player) {
  // ChooseTabs starts from this ranking if the tabs are loaded again before DoClose resets it to
  // 0.
  Root().choices.rankType = curRankType;
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, player.pid);
}
