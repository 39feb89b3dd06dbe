#pragma once
#include "local_servers/SampleReplies.h"
#include "protocol/union.h"

namespace sample {
constexpr int64_t firstUnion = 101;                                  // of those that others lead
msg::PlayerDisplayInformation MemberOf(int64_t unionId, int which);  // the president comes first
msg::PlayerDisplayInformation Mate(int which);                       // of the union that the sample player begins in

// The union of the sample player, as the server keeps it. Whoever changes it by hand calls `Tell`.
//   auto& own = server.Shared<Union>();
struct Union {
  explicit Union(GameServer& server);

  auto Saved() { return std::tie(info, me, members, applicants, asked); }

  msg::UnionBaseInfo info;  // without an id while the player is in none
  msg::UnionPlayerInfo me;
  std::vector<msg::Ref<msg::UnionMemberShowInfo>> members;
  std::vector<msg::Ref<msg::UnionApplyInfo>> applicants;
  std::set<int64_t> asked;  // unions that have not answered yet whether the player may join

  void Found(const std::string& name);  // the player leads it
  void Join(const msg::UnionBaseInfo& other);
  void Leave();
  void Tell();  // what the client shall know of it
  bool Has(int64_t playerId) const;
  bool IsLed() const;                                        // by the player
  std::vector<msg::PlayerDisplayInformation> Mates() const;  // the other members
  void Attract(int count);                                   // people who would like to join
  void Accept(const msg::UnionApplyInfo& applicant);
  void Crown(const msg::PlayerDisplayInformation& champion);
  void Honour(int64_t playerId, int contribution);  // for what they have given

  msg::UnionBuildingInfo& Building(int type);
  int64_t& Store(int currency);
  void Pay(const std::vector<msg::Ref<msg::ItemBase>>& price);  // out of the store, or the request is refused

 private:
  GameServer* server;
};
}
