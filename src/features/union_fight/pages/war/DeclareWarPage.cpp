/*
 * Lets a union pick a time and an opponent and declare war, with three lists of unions to look
 * through. Opening asks for the war's state; its reply settles the time and asks for the targets,
 * and each list reply rebuilds the same rows. A row's press sets the picked union, which the
 * confirm routine sends with the time and the list's id. The state decides whether the chosen
 * enemy heads a list and whether the time can still change. While rows are being revealed, tab,
 * page and refresh presses are turned away.
 */
#include "features/union_fight/pages/war/DeclareWarPage.h"

#include "data/common/ChatMarkup.h"
#include "protocol/union_sea_fight.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<DeclareWarPage> declareWarPageEntry{"UIUnionDeclarewarPage"};

static constexpr int pageSize = 7;

static std::string TimeText(int timeId) { return DeclareWarTimeItem::GetTimeStr(timeId); }
static void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void DeclareWarPage::DoOpen() {
  QXPage::DoOpen();
  On(&DeclareWarPage::ReceivedDeclareWarInfo);
  On(&DeclareWarPage::ReceivedDeclareWarListInfo);
  On(&DeclareWarPage::ReceivedDeclareRankListInfo);
  On(&DeclareWarPage::ReceivedDeclareEnemyListInfo);
  On(&DeclareWarPage::ReceivedDeclareWarConfirm);
  timePart.SetActive(false);
  bottom.SetActive(false);
  ShowDeclared(false);
  ShowNoneTip(true, "UnionDeclarwarNoItemsTips");
  Tell(msg::CSDeclareWarInfo{});
}

void DeclareWarPage::ShowDeclared(bool isDeclared) {
  LeftTimeTitle = T(isDeclared ? "DeclareWar_Time" : "DeclareWar_ChoseTime");
  UnWarBtn.SetActive(isDeclared);
  declareBtn.SetActive(!isDeclared);
}

void DeclareWarPage::ReceivedDeclareWarInfo(const msg::SCDeclareWarInfo& info) {
  ForgetPicked();
  timePart.SetActive(false);
  timeItem.Show(info.timeFrames, [this](DeclareWarTimeItem& item, int timeId) {
    item.Show(timeId, {this, &DeclareWarPage::ClickChoseTimeAct});
  });
  state = info.state;
  beenDeclareTime = info.declaredTimeId;
  if (state != 0) {
    choseTime = info.declareTimeId;
    details = T("DeclareWar_Des2", TimeText(choseTime), info.enemy ? int{info.enemy->enemyServerId} : 0,
                info.enemy ? ChatMarkup::OfName(info.enemy->enemyUnionName) : "");
  } else {
    const auto& slots = info.timeFrames;
    // The first slot is the default unless it is the one already held: slots 3, 4, 5 with 3 held
    // give 4. With no slots choseTime stays as it was.
    const bool isTaken = slots.size() > 1 && slots[0] == beenDeclareTime;
    if (!slots.empty()) choseTime = slots[isTaken ? 1 : 0];
    details = T("DeclareWar_Des1", TimeText(choseTime));
  }
  ShowDeclared(state != 0);
  currentTime = TimeText(choseTime);
  RateOrNum = T("DeclareWar_UnionRate");
  refreshBut.SetActive(true);
  Tell(msg::CSDeclareWarListInfo{.timeId = choseTime});
}

// The lists.

void DeclareWarPage::OnClickTab(int index) {
  // A press during the reveal is undone by marking the tab of the list on screen again.
  if (IsRefreshing()) return tabs[choseTab].SetQuiet(true);
  bottom.SetActive(index != Targets);
  RateOrNum = T(index == Enemies ? "DeclareWar_LostTime" : "DeclareWar_UnionRate");
  refreshBut.SetActive(index == Targets);
  AskForList(index);
}

void DeclareWarPage::AskForList(int tab) {
  if (tab == Targets) Tell(msg::CSDeclareWarListInfo{.timeId = choseTime});
  if (tab == Ranking) Tell(msg::CSDeclareRankListInfo{});
  if (tab == Enemies) Tell(msg::CSDeclareEnemyListInfo{});
}

void DeclareWarPage::BeginList(Tab tab, int listId) {
  // The tab follows the reply, not the press, so it matches the rows even when code asked for the
  // list. The list's id is kept for the declaration.
  choseTab = tab;
  choseListId = listId;
  tabs[tab].SetQuiet(true);
  for (Node* shown : {&CurrentPages->node, &previousBtn->node, &nextBtn->node}) shown->SetActive(tab == Enemies);
}

void DeclareWarPage::ShowNoneTip(bool isEmpty, const char* key) {
  ListIsNone.SetActive(isEmpty);
  ListIsNoneText = T(key);
}

// A row a frame. Until they are all there the tabs wait.
Routine DeclareWarPage::Reveal() {
  // The rows are copied because the loop below spans frames, and each is tested again before it is
  // shown. Seven rows take seven frames and then 0.3 seconds, and IsRefreshing stays true until
  // the end.
  const auto shown = declareWarItem.Shown();
  const std::vector rows(shown.begin(), shown.end());
  for (const auto& row : rows) row->node.SetActive(false);
  for (const auto& row : rows) {
    if (row) row->node.SetActive(true);
    co_await NextFrame();
  }
  co_await Seconds(0.3f);
}

void DeclareWarPage::ReceivedDeclareWarListInfo(const msg::SCDeclareWarListInfo& reply) {
  ForgetPicked();
  BeginList(Targets, msg::DeclareEnemyType::ENEMY_CAN_DECLARE);
  // A copy, since the reply is const and the declared target may have to go in front; that row is
  // then marked by its index 0.
  auto unions = reply.targets;
  const bool hasTarget = state == 1 && reply.first;
  if (hasTarget) unions.insert(unions.begin(), reply.first);
  ShowNoneTip(unions.empty(), "UnionDeclarwarNoItemsTips");
  declareWarItem.Show(unions, [&](DeclareWarItem& row, const auto& info, int i) {
    row.SetDeclareItem(*info, hasTarget && i == 0, {this, &DeclareWarPage::OnClickChoseTarget});
  });
  refreshing.Stop();
  refreshing = Run(Reveal());
}

void DeclareWarPage::ReceivedDeclareRankListInfo(const msg::SCDeclareRankListInfo& reply) {
  BeginList(Ranking, msg::DeclareEnemyType::ENEMY_TOP_FIFTY);
  ShowNoneTip(reply.targets.empty(), "UnionDeclarwarNoItemsTips");
  declareWarItem.Show(reply.targets, [this](DeclareWarItem& row, const auto& info) {
    row.SetDeclareItem(*info, false, {this, &DeclareWarPage::OnClickChoseTarget});
  });
}

void DeclareWarPage::ReceivedDeclareEnemyListInfo(const msg::SCDeclareEnemyListInfo& reply) {
  BeginList(Enemies, msg::DeclareEnemyType::ENEMY_ENEMY_LIST);
  enemyList = reply.targets;
  firstIsTarget = state == 1 && reply.first;
  if (firstIsTarget) enemyList.insert(enemyList.begin(), reply.first);
  ShowNoneTip(enemyList.empty(), "UnionDeclarwarNoEnemyTips");
  // Rounds up to whole pages: 15 unions give 14 / 7 + 1 = 3, and 14 give 13 / 7 + 1 = 2. An empty
  // list gives -1 / 7 + 1 = 1, which needs the cast, because an unsigned 0 - 1 would wrap to a
  // huge number.
  totalPage = (static_cast<int>(enemyList.size()) - 1) / pageSize + 1;
  // A shorter list may no longer have the page that was open.
  currentPage = std::min(currentPage, totalPage);
  SetDeclareEnemyList();
}

void DeclareWarPage::SetDeclareEnemyList() {
  CurrentPages = fmt::format("{}／{}", currentPage, totalPage);
  const int first = (currentPage - 1) * pageSize;
  const auto page = enemyList | std::views::drop(first) | std::views::take(pageSize);
  declareWarItem.Show(page, [&](DeclareWarItem& row, const auto& info, int i) {
    // first + i is the index in the whole list, so only the top row of page 1 can be the target;
    // page 2 starts at 7.
    row.SetDeclareEnemyItem(*info, choseTime, firstIsTarget && first + i == 0,
                            {this, &DeclareWarPage::OnClickChoseTarget});
  });
  refreshing.Stop();
  refreshing = Run(Reveal());
}

void DeclareWarPage::OnClickEnemyPageSwitch(int num) {
  if (IsRefreshing()) return;
  if (currentPage + num < 1) return PopTip("DecalreWar_EnemyFirstPage");
  if (currentPage + num > totalPage) return PopTip("DecalreWar_EnemyEndPage");
  currentPage += num;
  SetDeclareEnemyList();
}

void DeclareWarPage::OnClickDeclareWarListUpdate() {
  if (!IsRefreshing()) Tell(msg::CSDeclareWarUpdate{.timeId = choseTime});
}

// When.

void DeclareWarPage::OnClickOpenChoseTime() {
  if (state != 1) timePart.SetActive(!timePart->Active());
}

void DeclareWarPage::ClickChoseTimeAct(int timeId) {
  if (timeId == beenDeclareTime) return PopTip("DeclareWar_HoldTime");
  timePart.SetActive(false);
  currentTime = TimeText(timeId);
  if (state == 0) {
    // The time must be stored before the list is refreshed below, since the target request and the
    // enemy rows' marks both read it.
    choseTime = timeId;
    ForgetPicked();
    details = T("DeclareWar_Des1", TimeText(timeId));
  }
  if (choseTab == Targets) AskForList(Targets);
  if (choseTab == Enemies) SetDeclareEnemyList();
}

// On whom.

void DeclareWarPage::ForgetPicked() {
  // Pick and ticks are cleared together, so that no union stays picked after its tick is gone.
  picked = {};
  for (const auto& row : declareWarItem.Shown()) row->Forget();
}

void DeclareWarPage::OnClickChoseTarget(const DeclareWarItem::Picked& target) {
  picked = target;
  if (state == 0) details = T("DeclareWar_Des3", TimeText(choseTime), picked.server, picked.name);
}

Routine DeclareWarPage::DeclareWar() {
  if (picked.id == 0) co_return PopTip("DeclareWarTips_NoUnion");
  // The pick may change while the question is open; the copy keeps the union that the question
  // names.
  const auto target = picked;
  const auto isSure = Confirm({.title = T("DeclareWar_TipsTitle"),
                               .content = T("DeclareWar_Tips", TimeText(choseTime), target.server, target.name),
                               .boxType = BoxType::TwoButtom});
  if (co_await isSure) Tell(msg::CSDeclareWarConfirm{.unionId = target.id, .timeId = choseTime, .listId = choseListId});
}

void DeclareWarPage::ReceivedDeclareWarConfirm(const msg::SCDeclareWarConfirm& reply) {
  if (reply.result != msg::DeclareCodeEnum::DECLARE_SUCCESS) return;
  PopTip("DeclareWarTips_Success");
  ShowDeclared(true);
  // Set before the list is asked for, because the reply is laid out by it. The ranking has no
  // target row, so it isn't asked for again.
  state = 1;
  if (choseTab != Ranking) AskForList(choseTab);
}
