/*
 * Runs the page of the player's own union: its members, level, notices, fund and applications, and
 * leaving it. AskForMembers requests the hall, and the reply reaches ShowHall, which stores the
 * members, sorts and lists them through ClickSort and then fills in the rest. Opening the page,
 * coming back to it and changes made on a member's card all use that request. The fields sort,
 * order, keepsOrder and isFirstOpen decide how the next reply is listed.
 */
#include "features/union/hall/UnionInfoPage.h"

#include "data/common/ChatMarkup.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "features/union/hall/UnionApplyPage.h"
#include "features/union/hall/UnionInfoChangePage.h"
#include "features/union/hall/UnionMemberInfoItem.h"
#include "features/union/joining/UnionNames.h"
#include "features/union/manor/UnionManor.h"
#include "framework/config/GameConfig.h"
#include "queries/TableUnionInfoBlo.h"
#include "queries/UnionBuildingLevBlo.h"
#include "scene/SceneManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/red_points/RedPointComponent.h"

static PageClass<UnionInfoPage> unionInfoPageEntry{
    "UnionInfoPage",
    {.sleeps = true},
    {{"ClickSort", &UnionInfoPage::ClickSort}, {"ClickChangeUnionInfo", &UnionInfoPage::ClickChangeUnionInfo}}};

static bool IsInManor() { return SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR; }

void UnionInfoPage::DoOpen() {
  QXPage::DoOpen();
  isFirstOpen = true;
  keepsOrder = false;
  PinRedPoint(applyBtn->node, msg::RedPointType::UNION_NEW_APPLY);
  enterUnionBtn.SetActive(!IsInManor());
  seaFightRank.SetActive(GameConfig::AuditTag == 0);
  // The handlers are in place before AskForMembers sends the request, so its reply finds ShowHall
  // listening.
  On(&UnionInfoPage::ShowHall);
  On(CommonEvent::On_Union_BaseInfo_Update, &UnionInfoPage::UnionFundInfoUpdate);
  ListenToCards();
  AskForMembers();
}

void UnionInfoPage::DoReturn() {
  if (const auto first = First(infoList)) {
    // If the player's own row stood on top, the next sort puts it there again; otherwise it stays
    // where the sort leaves it.
    isFirstOpen = first->playerId == Me().playerId;
    keepsOrder = true;
  }
  AskForMembers();
}

// What the player does on the card of a member changes the list.
void UnionInfoPage::ListenToCards() {
  On([](const msg::SCKickOutUnion&) { AskForMembers(); });
  On([](const msg::SCAttornPresident&) { AskForMembers(); });
  On([](const msg::SCCancleAttornPresident&) { AskForMembers(); });
  // A reply without playerUnionInfo is reported as a member who has left; the list is fetched
  // again in both cases.
  On([](const msg::SCHireOrFireVicePresident& reply) {
    if (!reply.playerUnionInfo) Tip(T("memberHadLeave"));
    AskForMembers();
  });
}

void UnionInfoPage::AskForMembers() { Ask(msg::CSEnterMeetingHall{.unionId = Data<UnionData>().unionId}); }

void UnionInfoPage::ShowHall(const msg::SCEnterMeetingHall& hall) {
  isHaveSendMail = hall.isSendMail > 0;
  infoList = hall.unionMemberShowInfo;
  isTransfing = Find(infoList, &msg::UnionMemberShowInfo::transferState, 1) != nullptr;
  // Reading the flag also clears it, so the order survives one reply after a return, and later
  // replies start again by job, upwards.
  const bool isSame = std::exchange(keepsOrder, false);
  // ClickSort turns sort round after using it, so after an upward sort it is false. Turning it
  // back here repeats the same direction instead of reversing the list.
  sort = isSame ? !sort : true;
  ClickSort(isSame ? order : SortType::Job);
  SetUnionInfo(hall);
}

void UnionInfoPage::SetUnionInfo(const msg::SCEnterMeetingHall& hall) {
  const auto& own = Data<UnionData>();
  const bool leads = own.identity != msg::UnionPlayerType::UNION_MEMBER;
  title = ShownUnionName(own.unionName);
  idText = fmt::format("ID:{}", own.unionId);
  member = fmt::format("<color=#BF1F00FF>{}</color><color=#845029FF>/{}</color>", hall.allMemberNum, own.maxMember);
  onlineNum = fmt::format("<color=#375E00FF>{}</color>", hall.onlineMemberNum);
  applyBtn.SetActive(leads);
  ShowLevel();
  RefreshBoardInfo();
  UnionFundInfoUpdate();
}

void UnionInfoPage::ShowLevel() {
  const auto& own = Data<UnionData>();
  const auto* next = UnionBuildingLevBlo::GetBuildingById(msg::UnionBuilding::UNION_MEETINGHALL, own.unionLev + 1);
  // The bar measures progress to the next level: 150 of 200 gives 0.75. With no row for a next
  // level needed is 0, and the share becomes 1, a full bar.
  const int needed = FieldOr(next, &TableUnionBuildingLev::upgradeExp, 0);
  const float share = needed > 0 ? static_cast<float>(own.unionExp) / static_cast<float>(needed) : 1;
  unionLev = T("Union_InfoLev", own.unionLev);
  levSlider = share;
  // The level is checked as well because the share is also 1 when there is no next level.
  upTween.SetActive(own.unionLev < TableUnionInfoBlo::GetMaxUnionLevel() && share >= 1);
}

void UnionInfoPage::RefreshBoardInfo() {
  const auto& own = Data<UnionData>();
  noticeText = ChatMarkup::OfMessage(own.unionNotice);
  billboardText = ChatMarkup::OfMessage(own.unionDeclaration);
  // The mail button needs a notice to send and a player who is more than a plain member.
  noticeMail.SetActive(!own.unionNotice.empty() && own.identity != msg::UnionPlayerType::UNION_MEMBER);
}

static int64_t DailyFund() { return TableUnionInfoBlo::GetUnionMaintainFund(Data<UnionData>().unionLev).num; }

void UnionInfoPage::UnionFundInfoUpdate() {
  constexpr int64_t mostInFull = 999;
  const int days = Data<UnionData>().lackUnionFundDay;
  // With nothing owed this shows the fund for one day, otherwise the whole debt: 400 a day gives
  // 400 for 0 days and 1200 for 3.
  const int64_t fund = DailyFund() * std::max(days, 1);
  polishingObj.SetActive(days > 0);
  unionFund = fmt::format("<color=#{}>{}</color>", days > 0 ? "BD1515FF" : "375E00FF",
                          fund > mostInFull ? T("Coin_font_w", fund / 1000) : fmt::to_string(fund));
}

// --- the order of the members

void UnionInfoPage::ClickSort(SortType sortType) {
  order = sortType;
  // Uses the present direction and stores the opposite one for the next press, even if that press
  // picks another column.
  GetSortInfo(order, std::exchange(sort, !sort));
  scroll.Show(infoList,
              [this](UnionMemberInfoItem& row, const auto& info, int index) { row.Reload(info, index, *this); });
}

void UnionInfoPage::GetSortInfo(SortType sortType, bool ascending) {
  using Member = msg::Ref<msg::UnionMemberShowInfo>;
  const auto by = [&](auto key) {
    // Downwards swaps the two keys instead of negating the test, so equal members are still equal
    // and keep the order they had before.
    std::ranges::stable_sort(
        infoList, [&](const Member& a, const Member& b) { return ascending ? key(*a) < key(*b) : key(*b) < key(*a); });
  };
  using Info = const msg::UnionMemberShowInfo&;
  switch (sortType) {
    case SortType::Job: by([](Info info) { return info.unionPlayerType; }); break;
    case SortType::Name: by([](Info info) { return text::Lower(info.playerName); }); break;
    case SortType::Level: by([](Info info) { return info.playerLevel; }); break;
    case SortType::FightPower: by([](Info info) { return info.fightPower; }); break;
    case SortType::Contribution: by([](Info info) { return info.allContribution; }); break;
    case SortType::State:  // whoever was seen last comes first, upwards and downwards
      // Sorts by login time first; the stable sort by state that follows keeps this order within
      // each group, whichever way the groups go.
      std::ranges::stable_sort(infoList, std::greater(), [](const Member& info) { return info->lastLoginTime; });
      by([](Info info) { return info.state != 0; });
  }
  // The player is moved to the top on one sort only, as reading the flag clears it.
  if (!std::exchange(isFirstOpen, false)) return;
  const auto own = std::ranges::find(infoList, Me().playerId, [](const Member& info) { return info->playerId; });
  // Moves the one row to the front and shifts those before it down by one: A, B, own, C becomes
  // own, A, B, C.
  if (own != infoList.end()) std::rotate(infoList.begin(), own, own + 1);
}

// --- buttons

void UnionInfoPage::ClickChangeUnionInfo(msg::UnionNotice type) {
  if (Data<UnionData>().identity == msg::UnionPlayerType::UNION_MEMBER) return Tip(T("NoEditPermissions"));
  // The callback redraws the texts from UnionData, where the other page has stored the new one, so
  // the hall need not be asked for again.
  OpenPageFor<UnionInfoChangePage>(*this, {.infoType = type, .changeAction = {this, &UnionInfoPage::RefreshBoardInfo}});
}

static Answer ConfirmInBox(std::string_view title, std::string question) {
  return Confirm({.title = T(title), .content = std::move(question), .boxType = BoxType::TwoButtom});
}

Routine UnionInfoPage::MailNotice() {
  if (isHaveSendMail) co_return Tip(T("UnionNoticeMailSendToday"));
  if (!co_await ConfirmInBox("Tip", T("UnionNoticeMailAll"))) co_return;
  Tell(msg::CSSendUnionMail{});
  // Set without waiting for an answer, so a second press is stopped at once; the next hall reply
  // overwrites it with the server's word.
  isHaveSendMail = true;
  Tip(T("UnionNoticeMailSend"));
}

Routine UnionInfoPage::PayFund() {
  // Used for the question alone; the payment request carries no amount.
  const int64_t owed = DailyFund() * Data<UnionData>().lackUnionFundDay;
  if (co_await ConfirmInBox("polishBox_title", T("polishBox_Content", owed))) Ask(msg::CSPayUnionLackFund{});
}

Routine UnionInfoPage::ShowApplications() {
  const auto reply = co_await Ask(msg::CSGetUnionApply{.unionId = Data<UnionData>().unionId});
  if (!reply) co_return;
  // An empty reply puts the red point out, but the page still opens and shows that nobody has
  // applied.
  if (reply->applyInfos.empty()) ShowRedPoint(msg::RedPointType::UNION_NEW_APPLY, false);
  OpenPage<UnionApplyPage>({.type = UnionApplyType::JoinUnion, .applyList = reply->applyInfos});
}

Routine UnionInfoPage::Quit() {
  if (!co_await ConfirmInBox("Tip", T("UnionExistTip"))) co_return;
  // The red point, the scene and the open pages are left alone unless the player agrees and the
  // server replies.
  if (!co_await Ask(msg::CSLeaveUnion{.unionId = Data<UnionData>().unionId})) co_return;
  ShowRedPoint(msg::RedPointType::UNION_NEW_APPLY, false);
  UnionManor::OnExitUnionScene();
  Tip(T("AreadyLeaveUnion"));
  PageManager::Instance().CloseNormalUIs();
}

void UnionInfoPage::ClickUpdateBuild() {
  // Outside the manor a press does nothing; inside it, this page closes before the one for
  // levelling up opens.
  if (!IsInManor()) return;
  Close();
  OpenPage("UnionLevelUpPage", msg::UnionBuilding::UNION_MEETINGHALL);
}

void UnionInfoPage::EnterManor() {
  UnionManor::EnterUnion();
  PageManager::Instance().CloseNormalUIs();
}
