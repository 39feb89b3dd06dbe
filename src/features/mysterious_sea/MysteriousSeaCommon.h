#pragma once
#include "data/heroes/HeroData.h"
#include "data/LoginDataOf.h"
#include "protocol/mysterious_sea.h"

struct MysteriousSeaState {
  int SelectedLevel = 1;  // a row of TableMSea
  // A friend's invitation that the player has accepted; it ends as they join the room, or turn back.
  bool isInvited = false, isInvitedAndFirstTimeOpenSeaTraderPage = false;
  // The crews that the player keeps for this sea alone, and how strong each is.
  std::vector<msg::Ref<msg::PlayerFormation>> PlayerFormationList;
  std::vector<int64_t> PlayerFormationFightPowerList;
  msg::Ref<msg::SCMSeaInfo> voyage;  // as it stands, for a page that opens in the middle of it
  int64_t voyageToldAt = 0;          // with the time that was left then
  msg::Ref<msg::FPoint3> islandPos;  // where on the sea the island lies that the player is on
};

// What the mysterious sea has to hear whatever page is open: invitations, the beginning and the end of a voyage.
class MysteriousSeaCommon : public LoginDataOf<MysteriousSeaState> {
 public:
  using FormationItems = std::vector<msg::Ref<msg::FormationItem>>;
  void Listen() override;
  void Decline();  // a friend's invitation
  void ClearFriendState() { isInvited = isInvitedAndFirstTimeOpenSeaTraderPage = false; }

  std::string LevelName() const;             // of the selected sea
  int LevelLimit() const;                    // that a player needs there; beyond every level for an unknown sea
  static int BestLevelFor(int playerLevel);  // the wildest sea that is open to them, or else the first

  void TakeVoyage(const msg::SCMSeaInfo& told);
  int64_t TimeLeft() const;  // milliseconds of the voyage

  bool CheckContainsHero(int heroId) const;  // in one of the crews
  Heroes UnGoBattleHeroes() const;           // who are left
  // The crew with another hero: on its first free place, or instead of whoever stands on `slotIndex`.
  FormationItems UpdateFormationItem(int index, int slotIndex, int formationId, const HeroData& hero, bool isAdd) const;

 private:
  void ReceiveSCMSeaInviteFriend(const msg::SCMSeaInviteFriend& invitation);
  void OnTriggerSceneEntered();
  void FollowVoyage();
  void TakeFormations(const std::vector<msg::Ref<msg::PlayerFormation>>& formations,
                      const std::vector<int64_t>& powers);
};
