/*
 * Shows another player's card and picks which buttons it offers. DoOpen copies the parameters into
 * card; AnalyseLayout then chooses a list of buttons by the place where the player was touched,
 * with helpers for the scene, union, partners and team, and UpdateLayoutBtn shows the buttons in
 * that list. A press closes the page and passes the button's index with card to ActOnCard. The
 * lists only say what is visible: the order on screen is that of FriendTabBtnType.
 */
#include "features/friends/card/FriendTabPage.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/friends/card/CardActions.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/partners/PartnerData.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/union.h"
#include "queries/TableHeroBlo.h"
#include "ui/kit/FlowLayout.h"

// They look alike; a theme may give each a file of its own.
static PageClass<FriendTabPage> friendTabPageEntries[] = {
    {"FriendTabPage", SleepingPopUp}, {"FriendTabPageBlack", SleepingPopUp}, {"FriendTabPageNoMap", SleepingPopUp}};

using enum FriendTabBtnType;
using Layout = std::vector<FriendTabBtnType>;

PlayerCardParams FriendTabPage::Sample() {
  // The first inner braces fill the base FriendTabPageParams, the second fill info.
  return {{.tabType = FriendTabOpenType::MainSceneClickHero, .heroId = 112001},
          {.playerId = 900001, .serverId = Me().serverId, .playerName = "Nell", .level = 33, .fightPower = 123456}};
}

static Layout OfScene(const PlayerCardParams& card) {
  Layout layout{SendInfo,      CheckInfo,    AddFriend,      DreamLand, Invite2Team,
                ApplyFor2Team, WannaToFight, PutInBlacklist, Report,    HomeLand};
  const bool hasUnion = !Data<UnionData>().unionName.empty();
  // True when exactly one of the two has a union. If the player has one and the other doesn't,
  // both sides are true and Invite2Union is added; the reverse gives Apply2Union. With two unions
  // or none, neither button shows.
  if (hasUnion == card.info.unionName.empty()) layout.push_back(hasUnion ? Invite2Union : Apply2Union);
  return layout;
}

// Of a member of the player's own union, by the rank of either.
static Layout OfUnion(const UIPlayerInfoMenu& info) {
  using enum msg::UnionPlayerType;
  Layout layout{SendInfo, CheckInfo, AddFriend};
  // Without clickInfo the other counts as an ordinary member with transfer state 0.
  const int rank = info.clickInfo ? int(info.clickInfo->unionPlayerType) : int(UNION_MEMBER);
  const int transfer = info.clickInfo ? int(info.clickInfo->transferState) : 0;
  switch (const int own = Data<UnionData>().identity) {
    case UNION_PRESIDENT:
      // While the presidency is being handed over, states other than 0 and 1 leave the president
      // no buttons at all.
      if (info.isTransfing && transfer != 0 && transfer != 1) return {};
      layout.push_back(rank == UNION_VICEPRESIDENT ? UnionUnVicePresident : UnionAppointVicePresident);
      if (!info.isTransfing) layout.push_back(UnionTransferPresident);
      // Cancelling is offered on the card with state 1 alone. For an ordinary member with that
      // state the president gets SendInfo, CheckInfo, AddFriend, UnionAppointVicePresident,
      // CancelTransferPresident and KickedOutOfUnion.
      if (info.isTransfing && transfer == 1) layout.push_back(CancelTransferPresident);
      layout.push_back(KickedOutOfUnion);
      return layout;
    case UNION_VICEPRESIDENT:
      // A vice president can kick out ordinary members, but not another vice president or the
      // president.
      if (rank == UNION_MEMBER) layout.push_back(KickedOutOfUnion);
      return layout;
    case UNION_MEMBER: return layout;
    // A player without one of these three ranks gets no buttons, not even the common ones.
    default: Log::Info("MyJob:{}", own); return {};
  }
}

static Layout OfPartner(const UIPlayerInfoMenu& info) {
  Layout layout{SendInfo, CheckInfo};
  if (!FriendData::IsFriend(info.playerId)) layout.push_back(AddFriend);
  // Both actions are the leader's, so other partners don't see them.
  if (PartnerData::Instance().IsLeader()) layout.insert(layout.end(), {TransferLeader, PartnerKick});
  return layout;
}

// Takes the list by value, so each case of AnalyseLayout can pass a literal and get it back, with
// AddFriend added for somebody who isn't a friend yet.
static Layout OfTeam(Layout layout, const UIPlayerInfoMenu& info) {
  if (!FriendData::IsFriend(info.playerId)) layout.push_back(AddFriend);
  return layout;
}

Layout FriendTabPage::AnalyseLayout(const PlayerCardParams& card) {
  const bool isRobot = card.info.isSuccorRobot;  // helps the team, and has no feelings
  switch (card.tabType) {
    using enum FriendTabOpenType;
    case TeamMember2Leader: return OfTeam({SendInfo, CheckInfo, ApplyLeader}, card.info);
    case TeamLeader2Member:
      // A robot can be looked at and kicked, but not written to, befriended or made leader.
      return isRobot ? Layout{CheckInfo, KickMember} : OfTeam({SendInfo, CheckInfo, Up2Leader, KickMember}, card.info);
    case TeamMember2Member: return isRobot ? Layout{CheckInfo} : OfTeam({SendInfo, CheckInfo}, card.info);
    case MainSceneClickHero: return OfScene(card);
    case LadderMatchClickHero:
      return {SendInfo, CheckInfo, AddFriend, Invite2Team, ApplyFor2Team, PutInBlacklist, Report};
    case ClickUnionMember: return {SendInfo, CheckInfo, AddFriend, PutInBlacklist, Report};
    case UnionMeeetingRoomClickItem: return OfUnion(card.info);
    case ClickPartnerMember: return OfPartner(card.info);
    // For an unlisted kind of opening the card still shows, without these buttons.
    default: return {};
  }
}

void FriendTabPage::DoOpen() {
  QXPage::DoOpen();
  card = Params().GetOr(PlayerCardParams{});
  // Missing parameters yield a default card, whose playerId is 0, so there is nobody to show.
  if (card.info.playerId == 0) return Close();
  UpdatePlayerInfos();
  UpdateLayoutBtn();
  mask.SetActive(card.showMask);
  // Comes last because it measures content, which the texts and buttons set above may resize.
  CalUIPositionEx();
}

void FriendTabPage::DoClose(bool immediately) {
  EventManager::TriggerEvent(CommonEvent::ON_FriendTabPageClose);
  QXPage::DoClose(immediately);
}

void FriendTabPage::OnPress(int which) {
  Close();
  // The action reads card after Close, so closing has to leave that member intact.
  ActOnCard(which, card.info);
}

void FriendTabPage::OnBtnOrganizeTeam() {
  Close();
  OpenPage("TeamPage");
}

void FriendTabPage::OnBtnBroadcast() {
  Close();
  TeamTools::BroadCast(ChatType::Chanel_Team);
}

void FriendTabPage::UpdateLayoutBtn() {
  const Layout layout = AnalyseLayout(card);
  // Decided by the player's own role and not by the layout, so a team leader sees these two
  // buttons on any card.
  ofTeam.SetActive(TeamTools::PlayerIsTeamLeader());
  const bool hasHomes = !SwitchManager::Instance().IsModuleForceClose("HomeLand");
  for (int i = 0; i < tabBtns.Count(); ++i) {
    const auto type = static_cast<FriendTabBtnType>(i);
    // The loop index is the enum value, so the buttons in the page must stand in the enum's order.
    // HomeLand also needs its module not to be forced closed, whatever the layout says.
    tabBtns[i].node.SetActive(std::ranges::count(layout, type) > 0 && (type != HomeLand || hasHomes));
  }
}

void FriendTabPage::UpdatePlayerInfos() {
  SetHeroIcon();
  playerLv = card.info.level;
  playerNameTxt = card.info.playerName;
  guildNameTxt = card.info.unionName.empty() ? T("NoUnionTex") : card.info.unionName;
  fightValueTxt = card.info.fightPower;
}

void FriendTabPage::SetHeroIcon() {
  const auto* hero = tableHeroDao.GetById(card.heroId);
  // The hero's own icon, which depends on the fashion worn, comes before the one sent with the
  // player's info.
  const std::string_view own = hero ? TableHeroBlo::GetHeroIcon(card.heroId, card.fashionId) : "";
  const std::string icon = own.empty() ? card.info.icon : std::string(own);
  // own is filled only if the hero was found, so hero->quality can be read in that branch; the
  // icon from info gets a fixed frame.
  const std::string_view frame = own.empty() ? "UI_kuang_huang" : CommonMethod::GetHeroQualityFrameName(hero->quality);
  if (!icon.empty()) headIcon->SetData(icon, TextureType::HERO2D, std::string(frame), "");
}

// Right below the finger, as far as the screen goes.
void FriendTabPage::CalUIPositionEx() {
  const Vec2 size = FlowLayout::NaturalSize(*content), page = node.rect->Size();
  // corner is the top left of content, counted from the page's bottom left with y upwards. This
  // first value centres it: a 300 x 200 content on a 1000 x 600 page gets (350, 400).
  Vec2 corner{(page.x - size.x) / 2, (page.y + size.y) / 2};
  if (card.arrow) {
    const Vec2 pointer = The<Input>().Pointer();
    // The pointer is in screen pixels and the page has its own units, so each axis is scaled by
    // page size over screen size.
    const Vec2 finger{pointer.x * page.x / float(TheScreen().width), pointer.y * page.y / float(TheScreen().height)};
    // Keeps the whole content on the page, which it must fit into for std::clamp's bounds to be in
    // order. With the sizes above, a finger at (900, 100) gives (700, 200).
    corner = {std::clamp(finger.x, 0.f, page.x - size.x), std::clamp(finger.y, size.y, page.y)};
  }
  // From the top left corner to the centre of content, then relative to the page's centre: (700,
  // 200) becomes (350, -200), and the centred (350, 400) becomes (0, 0).
  content->SetAnchored(corner + Vec2(size.x, -size.y) / 2 - page / 2);
}
