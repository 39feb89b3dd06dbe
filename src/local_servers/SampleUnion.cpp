/*
 * Keeps the player's union in memory and fills it with invented members. Found lays down a
 * complete union with the player as president; the constructor and Join both call it first and
 * then overwrite what differs. The info, the player's own entry in it, the members and the
 * applicants are shared state, so the methods that change the union set several of them together.
 * Building and Store look up entries of that state, and Pay spends through Store.
 */
#include "local_servers/SampleUnion.h"

#include "base/Find.h"
#include "protocol/union_buildings.h"

namespace sample {
using enum msg::UnionBuilding;
using enum msg::UnionPlayerType;

// Zero hours away means online. The remainder is taken of the product, so the contribution stays
// between 101 and 1200: 16 hours give 1440 % 1100 = 340, hence 860.
static msg::UnionMemberShowInfo Member(const msg::PlayerDisplayInformation& player, int rank, int hoursAway) {
  return {.unionPlayerType = rank,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .fightPower = player.fightPower,
          .allContribution = 1200 - 90 * hoursAway % 1100,
          .state = hoursAway == 0,
          .lastLoginTime = InHours(-hoursAway),
          .playerId = player.playerId,
          .icon = player.icon};
}

// Spreads the other players so that six members of each union never meet. The first three unions
// take every fourth player from 0, 1 and 2 on, and Mate takes those from 3 on, up to 23. The last
// two alternate from there: 24, 26, 28 and 25, 27, 29. Ids out of range count as the nearest
// union.
msg::PlayerDisplayInformation MemberOf(int64_t unionId, int which) {
  const int nth = static_cast<int>(std::clamp<int64_t>(unionId - firstUnion, 0, 4));
  return Other(nth < 3 ? nth + 4 * which : nth + 21 + 2 * which);
}
msg::PlayerDisplayInformation Mate(int which) { return Other(4 * which + 3); }

Union::Union(GameServer& server) : server(&server) {
  // A newcomer starts without a union, so nothing below may run for one.
  if (PlayerOf(server).isNewcomer) return;
  Found("Harbour Lights");
  info.unionLev = 2;
  info.maxMember = 40;
  for (const auto& building : info.buildings) building->buildLev = building->type == UNION_SHOP ? 1 : 2;
  info.unionExp = 420;
  info.unionNotice = "All hands are welcome. The wharf needs paint.";
  info.unionDeclaration = "We sail at dawn, or a little later.";
  for (int i = 0; i < 6; ++i) {
    // Squares spread the absences: 0, 1, 4, 9, 16 and 25 hours, so the first mate is online.
    members.push_back(Member(Mate(i), i < 2 ? UNION_VICEPRESIDENT : UNION_MEMBER, i * i));
  }
  // Found has counted the president alone; with the six mates this becomes 7.
  info.curMember = static_cast<int>(members.size());
  for (int i = 12; i < 15; ++i) {
    const auto other = Other(i);
    applicants.push_back(msg::UnionApplyInfo{.id = 100 + i,
                                             .playerId = other.playerId,
                                             .unionId = info.unionId,
                                             .level = other.level,
                                             .nickName = other.nickName,
                                             .icon = other.icon,
                                             .fightPower = other.fightPower});
  }
}

void Union::Found(const std::string& name) {
  // Replaces the whole info, so the buildings and currencies pushed below never pile up on those
  // of an earlier union.
  info = {.unionId = 1,
          .unionType = 1,
          .unionName = name,
          .presidentName = PlayerOf(*server).info.nickName,
          .unionLev = 1,
          .curMember = 1,
          .maxMember = 30,
          .strongerName = Mate(0).nickName,
          .strongerModel = Mate(0).modelId,
          .strongerPlayerId = Mate(0).playerId};
  for (const auto type : {UNION_MEETINGHALL, UNION_SHOP, UNION_STOREROOM, UNION_DINNERHALL, UNION_TRAININGROOM,
                          UNION_WHARF, UNION_COMMAND_CENTER}) {
    info.buildings.push_back(msg::UnionBuildingInfo{.type = type, .buildLev = 1});
  }
  using enum msg::UnionCurrencyType;
  for (const auto type : {UNION_FUND, UNION_WOOD, UNION_STONES, UNION_CRYSTAL, UNION_SOIL, UNION_IRON}) {
    info.unionCurrency.push_back(
        msg::UnionCurrencyInfo{.currencyType = type, .currencyNum = type == UNION_FUND ? 8000 : 300});
  }
  // Taken only now, since Display is given the finished info.
  const auto president = PlayerOf(*server).Display(info);
  me = {.playerId = president.playerId, .unionId = info.unionId, .unionName = name, .roleId = UNION_PRESIDENT};
  members = {Member(president, UNION_PRESIDENT, 0)};
  applicants.clear();
}

void Union::Join(const msg::UnionBaseInfo& other) {
  // Has to come first: it resets everything, and makes the player a president, which the lines
  // below take back.
  Found(other.unionName);
  info.unionId = me.unionId = other.unionId;
  info.presidentName = other.presidentName;
  info.unionDeclaration = other.unionDeclaration;
  info.curMember = other.curMember + 1;
  info.maxMember = other.maxMember;
  // The meeting hall keeps the level of the union, while the other buildings stay at 1 as Found
  // left them.
  info.unionLev = Building(UNION_MEETINGHALL).buildLev = other.unionLev;
  me.roleId = UNION_MEMBER;
  members = {Member(PlayerOf(*server).Display(info), UNION_MEMBER, 0)};
  // Member grants 1200 to whoever is online, but someone who has just joined has given nothing
  // yet.
  members.front()->allContribution = 0;
  for (int i = 0; i < 6; ++i)
    members.push_back(Member(MemberOf(other.unionId, i), i == 0 ? UNION_PRESIDENT : UNION_MEMBER, i + 1));
}

void Union::Leave() {
  info = {};
  // The player's id outlasts the union; the rest of the entry returns to its defaults.
  me = {.playerId = me.playerId};
  members.clear();
}

bool Union::Has(int64_t playerId) const {
  return Find(members, &msg::UnionMemberShowInfo::playerId, playerId) != nullptr;
}

void Union::Tell() { server->PushAfterReply(msg::SCRefreshUnionBaseInfo{info}); }

msg::UnionBuildingInfo& Union::Building(int type) {
  const auto found = Find(info.buildings, &msg::UnionBuildingInfo::type, type);
  // Refuses the request instead of adding a building, unlike Store, which enters a currency that
  // it does not find.
  if (!found) throw Refusal{"There is no such building."};
  return *found;
}

int64_t& Union::Store(int currency) {
  const auto found = Find(info.unionCurrency, &msg::UnionCurrencyInfo::currencyType, currency);
  return (found ? found : info.unionCurrency.emplace_back(msg::UnionCurrencyInfo{.currencyType = currency}))
      ->currencyNum;
}

void Union::Pay(const std::vector<msg::Ref<msg::ItemBase>>& price) {
  // The whole price is checked before anything is taken, so a refusal costs nothing: with 300
  // wood, a price of 100 from the fund and 400 wood leaves both as they were.
  const auto isShort = [&](const auto& each) { return Store(each->type) < each->num; };
  if (std::ranges::any_of(price, isShort)) throw Refusal{"The union lacks resources for that."};
  for (const auto& each : price) Store(each->type) -= each->num;
}
}
