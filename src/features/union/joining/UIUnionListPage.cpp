/*
 * Lists unions, searches them by text, and sends applications and withdrawals for its rows. DoOpen
 * registers the handlers for the replies first and then asks either for the last search or for the
 * usual list. Replies with lists go through UpdateList, while replies about one application find
 * their row by union id. The search text lives in the page's parameters, so it outlasts the page
 * being closed and opened again. Getting into a union, by founding one or being accepted, replaces
 * this page with the union's own.
 */
#include "features/union/joining/UIUnionListPage.h"

#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "features/union/manor/UnionManor.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "ui/scrolling/DailyActivityEntrance.h"

static PageClass<UIUnionListPage> uiUnionListPageEntry{"UIUnionListPage"};

// The way in from elsewhere: who has no union gets this list, a member is walked to the NPC given
// as the first argument. With the activity switched off nothing happens.
static const ModuleEntrance unionEntrance{"Union", [](const ModuleArguments& arguments) {
                                            if (!DailyActivityEntrance::IsSwitchedOn("Union")) return;
                                            if (!Me().IsJionUnion()) return OpenPage("UIUnionListPage");
                                            CommonMethod::AutoGoToNpcAndClick(arguments.Number(0));
                                          }};

void UIUnionListPage::DoOpen() {
  QXPage::DoOpen();
  const bool isMember = Me().IsJionUnion();
  title = T(isMember ? "Union_Search" : "Union_List");
  createUnionBtn.SetActive(!isMember);
  applyBtn.SetActive(!isMember);
  rankPageBtn.SetActive(GameConfig::AuditTag == 0);
  On([this](const msg::SCGetUnionList& list) { UpdateList(list.infos); });
  On([this](const msg::SCGetUnionListWithUnion& list) { UpdateList(list.infos); });
  On([this](const msg::SCSearchUnion& list) { UpdateList(list.infos); });
  On([this](const msg::SCApplyUnion& reply) { Run(ShowApplied(reply.unionId)); });
  On([this](const msg::SCCancleApplyUnion& reply) {
    // The list may have changed since the request, and then there is no row to update.
    if (auto* row = RowOf(reply.unionId)) row->OnApplyEnd(false);
  });
  On([this](const msg::SCOperateUnionApplyToPlayer&) {  // one has taken the player in
    // The message alone does not prove that the player was accepted, so the player's own data
    // decides.
    if (!Me().IsJionUnion()) return;
    Close();
    OpenPage("UnionInfoPage");
  });
  On(&UIUnionListPage::ShowFounded);
  // A copy of the text, because Search sets the parameters again.
  if (const auto wanted = Params().GetOr(std::string()); !wanted.empty()) return Search(wanted);
  OnNextList();
}

void UIUnionListPage::OnNextList() {
  // Forgets the last search, so that the page does not return to it when it opens again.
  SetParams({});
  if (Me().IsJionUnion()) {
    Ask(msg::CSGetUnionListWithUnion{});
  } else {
    Ask(msg::CSGetUnionList{});
  }
}

void UIUnionListPage::UpdateList(const std::vector<msg::Ref<msg::UnionBaseInfo>>& list) {
  constexpr int most = 20;
  // The notice for an empty result goes by the whole list, before it is cut to the first 20.
  notSearchUnion.SetActive(list.empty());
  unionInfoPref.Show(list | std::views::take(most),
                     [this](UIUnionItemInfo& row, const auto& info) { row.SetItem(*info, *this); });
}

UIUnionItemInfo* UIUnionListPage::RowOf(int64_t guid) const {
  for (UIUnionItemInfo* row : unionInfoPref.Shown()) {
    if (row->UnionId() == guid) return row;
  }
  return nullptr;
}

void UIUnionListPage::OnApply(const std::vector<int64_t>& guids) {
  const auto& switches = SwitchManager::Instance();
  // Both the single and the joint application pass here, so one check of the switch covers them.
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Union)) {
    return switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Union);
  }
  // With every shown union already applied to, the joint application has no ids and sends nothing.
  if (!guids.empty()) Ask(msg::CSApplyUnion{.unionId = guids});
}

void UIUnionListPage::OnOneKeyApply() {
  std::vector<int64_t> guids;
  // Goes over the rows on show, so unions beyond the first 20 of a reply are not applied to.
  for (const UIUnionItemInfo* row : unionInfoPref.Shown()) {
    if (!row->IsApplyed()) guids.push_back(row->UnionId());
  }
  OnApply(guids);
}

// The ids are taken by value, since the routine goes on after the handler has returned and the
// reply may be gone.
Routine UIUnionListPage::ShowApplied(std::vector<int64_t> guids) {
  for (const int64_t guid : guids) {
    // Looked up anew in each round: during the pauses the list may be filled again, and a row kept
    // from before could then show another union. Ids without a row are skipped, without a pause.
    auto* row = RowOf(guid);
    if (!row) continue;
    row->OnApplyEnd(true);
    // Starts the stamps one after another, a tenth of a second apart, instead of all at once.
    co_await Seconds{0.1f};
  }
}

// One of the others may have taken the player in by now.
void UIUnionListPage::OnCancleApply(int64_t guid) {
  if (!Me().IsJionUnion()) return void(Ask(msg::CSCancleApplyUnion{.unionId = guid}));
  Tip(T("joinUnionSuccessful"));
  // There is nothing left to withdraw, so no request goes out and the list is fetched again, now
  // in its form for members.
  OnNextList();
}

void UIUnionListPage::OnSeachUnion() {
  // The first length refused: 12 characters still pass, 13 do not.
  constexpr size_t tooLong = 13;
  const std::string& wanted = inputField->GetText();
  if (wanted.empty()) return Tip(T("CommentEmpty"));
  if (text::Length(wanted) >= tooLong) return Tip(T("Tnput_Content_Too_Long"));
  Search(wanted);
}

void UIUnionListPage::Search(const std::string& wanted) {
  SetParams(wanted);  // the page comes back with what was found
  Ask(msg::CSSearchUnion{.searchTxt = wanted});
}

void UIUnionListPage::OnCreateUnion() {
  // Closes the open pages, this one's list included if it counts as such, before the walk to the
  // NPC starts.
  PageManager::Instance().CloseNormalUIs();
  UnionManor::AutoGoUnionNPC();
}

void UIUnionListPage::OnSeaFightRankBtn() { OpenPage("UIUnionRankPage"); }

void UIUnionListPage::ShowFounded(const msg::SCCreateUnion&) {
  Close();
  OpenPage("UnionInfoPage");
}
