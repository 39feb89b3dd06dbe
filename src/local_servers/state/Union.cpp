/*
 * Keeps the one union that the sample player can belong to, and peoples it with the numbered
 * players that `Other` makes up. The constructor and `Join` both start from `Found`, which resets
 * the whole record, and then write over parts of it. `Leave` empties the record again, so that no
 * union id is left. The methods change `info`, `me` and the lists in place, and the client hears
 * of it only when the caller sends `Tell`.
 */
#include "local_servers/state/Union.h"

#include "base/Find.h"
#include "protocol/union_buildings.h"

namespace sample {
using enum msg::UnionBuilding;
using enum msg::UnionPlayerType;

static msg::UnionMemberShowInfo Member(const msg::PlayerDisplayInformation& player, int rank, bool isAway) {
  return {.unionPlayerType = rank,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .fightPower = player.fightPower,
          .state = !isAway,
          .lastLoginTime = player.lastLoginTime,
          .playerId = player.playerId,
          .icon = player.icon};
}

// Deals the players out so that no two unions share one among their first six. The first three
// unions take every fourth player, `Mate` takes the fourth of each such group, and the last two
// unions alternate from 24 on. So union 102 has 1 + 4 * 2 = 9 as its member 2, and union 104 has 3
// + 21 + 2 * 2 = 28. Ids outside the five are clamped to the nearest.
msg::PlayerDisplayInformation MemberOf(int64_t unionId, int which) {
  const int nth = static_cast<int>(std::clamp<int64_t>(unionId - firstUnion, 0, 4));
  return Other(nth < 3 ? nth + 4 * which : nth + 21 + 2 * which);
}
msg::PlayerDisplayInformation Mate(int which) { return Other(4 * which + 3); }

Union::Union(GameServer& server) : server(&server) {
  if (PlayerOf(server).isNewcomer) return;
  Found("Harbour Lights");
  info.unionLev = 2;
  info.maxMember = 40;
  Crown(Mate(0));
  for (const auto& building : info.buildings) building->buildLev = building->type == UNION_SHOP ? 1 : 2;
  info.unionExp = 420;
  info.unionNotice = "All hands are welcome. The wharf needs paint.";
  info.unionDeclaration = "We sail at dawn, or a little later.";
  for (int i = 0; i < 6; ++i) members.push_back(Member(Mate(i), i < 2 ? UNION_VICEPRESIDENT : UNION_MEMBER, i > 0));
  // The player, first in the list, gets 1290 - 90 = 1200, and each mate 90 less than the one
  // before, down to 660 for the sixth.
  for (int merits = 1290; const auto& member : members) member->allContribution = merits -= 90;
  info.curMember = static_cast<int>(members.size());
  // Comes after the mates are in `members`, because `Attract` passes over whoever is there
  // already.
  Attract(3);
}

void Union::Found(const std::string& name) {
  info = {.unionId = 1,
          .unionType = 1,
          .unionName = name,
          .presidentName = PlayerOf(*server).info.nickName,
          .unionLev = 1,
          .curMember = 1,
          .maxMember = 30};
  for (const auto type : {UNION_MEETINGHALL, UNION_SHOP, UNION_STOREROOM, UNION_DINNERHALL, UNION_TRAININGROOM,
                          UNION_WHARF, UNION_COMMAND_CENTER}) {
    info.buildings.push_back(msg::UnionBuildingInfo{.type = type, .buildLev = 1});
  }
  using enum msg::UnionCurrencyType;
  for (const auto type : {UNION_FUND, UNION_WOOD, UNION_STONES, UNION_CRYSTAL, UNION_SOIL, UNION_IRON}) {
    info.unionCurrency.push_back(
        msg::UnionCurrencyInfo{.currencyType = type, .currencyNum = type == UNION_FUND ? 8000 : 300});
  }
  // `Display` is given `info`, so the union's id and name have to be filled in before this.
  const auto president = PlayerOf(*server).Display(info);
  Crown(president);
  me = {.playerId = president.playerId, .unionId = info.unionId, .unionName = name, .roleId = UNION_PRESIDENT};
  members = {Member(president, UNION_PRESIDENT, false)};
  applicants.clear();
  asked.clear();
}

// The role, the president and the champion that `Found` gave to the player have to be replaced
// here.
void Union::Join(const msg::UnionBaseInfo& other) {
  Found(other.unionName);
  info.unionId = me.unionId = other.unionId;
  info.presidentName = other.presidentName;
  info.unionDeclaration = other.unionDeclaration;
  // The count is the other union's own plus the player, while `members` gets just seven records.
  // With 25 members before, it says 26.
  info.curMember = other.curMember + 1;
  info.maxMember = other.maxMember;
  // The union's level and that of its meeting hall are kept equal.
  info.unionLev = Building(UNION_MEETINGHALL).buildLev = other.unionLev;
  Crown(MemberOf(other.unionId, 0));
  me.roleId = UNION_MEMBER;
  members = {Member(PlayerOf(*server).Display(info), UNION_MEMBER, false)};
  for (int i = 0; i < 6; ++i)
    members.push_back(Member(MemberOf(other.unionId, i), i == 0 ? UNION_PRESIDENT : UNION_MEMBER, true));
}

void Union::Leave() {
  info = {};
  me = {.playerId = me.playerId};
  members.clear();
  applicants.clear();
}

bool Union::Has(int64_t playerId) const {
  return Find(members, &msg::UnionMemberShowInfo::playerId, playerId) != nullptr;
}

bool Union::IsLed() const { return info.unionId > 0 && me.roleId == UNION_PRESIDENT; }

std::vector<msg::PlayerDisplayInformation> Union::Mates() const {
  std::vector<msg::PlayerDisplayInformation> mates;
  // A member record lacks some of what is displayed, so each is looked up again by its id. The
  // player is left out, being none of the `Other` ones.
  for (const auto& member : members)
    if (member->playerId != PlayerOf(*server).info.playerId) mates.push_back(Other(WhichOther(member->playerId)));
  return mates;
}

// Goes through players 12 to 35 and adds fewer than `count` when these run out. The id of an
// application follows from the player's number, so 12 always applies as 112.
void Union::Attract(int count) {
  constexpr int first = 12, last = 35;
  for (int which = first; count > 0 && which <= last; ++which) {
    const auto other = Other(which);
    if (Has(other.playerId) || Find(applicants, &msg::UnionApplyInfo::playerId, other.playerId)) continue;
    applicants.push_back(msg::UnionApplyInfo{.id = 100 + which,
                                             .playerId = other.playerId,
                                             .unionId = info.unionId,
                                             .level = other.level,
                                             .nickName = other.nickName,
                                             .icon = other.icon,
                                             .fightPower = other.fightPower});
    --count;
  }
}

// Room is judged by `curMember`, not by the length of `members`, since the two differ after
// `Join`. The application itself stays in `applicants` until the caller removes it.
void Union::Accept(const msg::UnionApplyInfo& applicant) {
  if (info.curMember >= info.maxMember) throw Refusal{"The union has no bunk left."};
  members.push_back(Member(Other(WhichOther(applicant.playerId)), UNION_MEMBER, false));
  ++info.curMember;
}

void Union::Crown(const msg::PlayerDisplayInformation& champion) {
  info.strongerName = champion.nickName;
  info.strongerModel = champion.modelId;
  info.strongerPlayerId = champion.playerId;
}

void Union::Honour(int64_t playerId, int contribution) {
  if (const auto member = Find(members, &msg::UnionMemberShowInfo::playerId, playerId))
    member->allContribution += contribution;
}

void Union::Tell() { server->PushAfterReply(msg::SCRefreshUnionBaseInfo{info}); }

msg::UnionBuildingInfo& Union::Building(int type) {
  const auto found = Find(info.buildings, &msg::UnionBuildingInfo::type, type);
  if (!found) throw Refusal{"There is no such building."};
  return *found;
}

// A currency that the store doesn't have yet gets an entry of its own, so the caller can add to
// the result without asking first.
int64_t& Union::Store(int currency) {
  const auto found = Find(info.unionCurrency, &msg::UnionCurrencyInfo::currencyType, currency);
  return (found ? found : info.unionCurrency.emplace_back(msg::UnionCurrencyInfo{.currencyType = currency}))
      ->currencyNum;
}

// Everything is checked before anything is taken. With 300 wood and 300 stones, a price of 200
// wood and 400 stones is refused and the wood stays whole.
void Union::Pay(const std::vector<msg::Ref<msg::ItemBase>>& price) {
  const auto isShort = [&](const auto& each) { return Store(each->type) < each->num; };
  if (std::ranges::any_of(price, isShort)) throw Refusal{"The union lacks resources for that."};
  for (const auto& each : price) Store(each->type) -= each->num;
}
}
