#pragma once
#include "data/LoginDataOf.h"
#include "protocol/Ref.h"

namespace msg {
struct BountyHuntHatePerson;
struct BountyHuntWantedBoss;
struct BountyHuntWantedPerson;
struct SCBountyHuntBossDamageRank;
struct SCBountyHuntBossList;
struct SCGetHumanActiveLineInfo;
struct SCUpdateAcceptedBountyHuntPerson;
}

struct BountyHuntLists {
  std::vector<msg::Ref<msg::BountyHuntWantedPerson>> WantedPersonList, AcceptedPersonList;
  std::vector<msg::Ref<msg::BountyHuntWantedBoss>> WantedBossList, SeaAreaWantedBossList;
  std::vector<msg::Ref<msg::BountyHuntHatePerson>> HatePersonList;  // on whom the player may put a price
};

struct BountyHuntState : BountyHuntLists {
  int wantedBossId = 0;                                          // the one that is open now
  int RefreshCount = 0, AcceptCount = 0, ReleseCount = 0;        // of today
  msg::Ref<msg::SCBountyHuntBossDamageRank> HuntBossDamageRank;  // of the boss that was asked about last
};

// Who is wanted, whom the player hunts, and who is hunted in the player's name.
class BountyHuntData : public LoginDataOf<BountyHuntState> {
 public:
  void Listen() override;
  void ForgetLists() { static_cast<BountyHuntLists&>(*this) = {}; }

  static void RequestSyncTargetList();
  static void ReleaseABountyHuntTarget(int64_t playerId, int worth);
  static void RequestSyncBountyHuntPersonList();
  static void RequestSyncBountyHuntBossList();
  static void RequestRefreshBountyHuntPersonList();
  static void AcceptABountyHunt(int64_t bountyHuntPersonId);
  static void RequestSyncAcceptedBountyHuntPersonList(bool block);
  static void RequestHumanActiveLineInfo(int64_t playerId);  // the reply sends the player after them
  static void RequestSyncBossInfo(int bossID);

  msg::Ref<msg::BountyHuntWantedPerson> GetAcceptedBountyHuntPersonData(int64_t playerId) const;
  std::vector<msg::Ref<msg::BountyHuntWantedPerson>> GetAcceptedBountyHuntPersonDataList(
      const std::vector<int64_t>& playerIdList) const;

 private:
  void HearWanted();
  void SortBosses(const msg::SCBountyHuntBossList& reply);
  void UpdateAccepted(const msg::SCUpdateAcceptedBountyHuntPerson& told);
  static void GoAfter(const msg::SCGetHumanActiveLineInfo& reply);
};
