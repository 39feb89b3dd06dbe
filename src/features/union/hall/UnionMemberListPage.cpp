/*
 * Asks the server for the members of one union and lists them sorted, with a row type that opens a
 * member's card. DoOpen takes the union's id and name from the page's parameters, and the reply
 * comes to ShowMembers.
 */
#include "features/union/hall/UnionMemberListPage.h"

#include "features/union/hall/MemberCard.h"

static Class<UnionMemberItem> unionMemberItemEntry{"UnionMemberItem"};
static PageClass<UnionMemberListPage> unionMemberListPageEntry{"UnionMemberListPage", PopUp};

void UnionMemberListPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<UnionMemberPageParams>();
  title = param.unionName;
  // Listens before asking, so that the reply finds its handler.
  On(&UnionMemberListPage::ShowMembers);
  Ask(msg::CSGetUnionMemberWithUnion{.unionId = param.unionId});
}

// Those who lead come first, and the strongest of each rank.
void UnionMemberListPage::ShowMembers(const msg::SCGetUnionMemberWithUnion& reply) {
  // A copy, since the reply is const and sorting reorders the list.
  auto members = reply.unionMemberShowInfo;
  // Ascending pairs with the power negated: (1, -500) comes before (1, -300), and both before (2,
  // -900). Equal pairs keep the reply's order.
  std::ranges::stable_sort(members, {},
                           [](const auto& member) { return std::pair(member->unionPlayerType, -member->fightPower); });
  scrollView.Show(members, [](UnionMemberItem& row, const auto& member) { row.Reload(member); });
}

void UnionMemberItem::Reload(const msg::Ref<msg::UnionMemberShowInfo>& info) {
  item = info;
  member = UnionRankName(info->unionPlayerType);
  playerName = ChatMarkup::OfName(info->playerName);
  level = T("numberLv", info->playerLevel);
  power = info->fightPower;
}

void UnionMemberItem::Click() { OpenMemberCard(item, FriendTabOpenType::ClickUnionMember, false); }
