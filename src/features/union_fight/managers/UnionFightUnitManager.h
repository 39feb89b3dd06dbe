/*
 * Adds units to what the object manager does: messages come in through CreateObj and the three
 * Change methods, and callers ask for units by camp, garrison, player or base.
 */
#pragma once
#include "features/union_fight/managers/UnionFightObjManager.h"
#include "features/union_fight/units/UnionFightFortress.h"
#include "features/union_fight/units/UnionFightPlayer.h"

namespace msg {
struct SCUSFUnitBuffChange;
struct SCUSFUnitProChange;
struct SCUSFUnitStateChange;
}

// The ships and fortresses.
class UnionFightUnitManager : public UnionFightObjManager {
 public:
  // The pointer holds until the unit is deleted or another with its uid takes its place.
  UnionFightUnit* CreateObj(const msg::USFClientUnitInfo& info);  // none for what is neither
  void ChangeState(const msg::SCUSFUnitStateChange& changes);
  void ChangeProperty(const msg::SCUSFUnitProChange& changes);
  void ChangeBuff(const msg::SCUSFUnitBuffChange& change);

  // In the order of their coming.
  const std::vector<UnionFightPlayer*>& GetPlayerList() const { return playerList; }
  const std::vector<UnionFightFortress*>& GetFortressList() const { return fortressList; }
  // A new vector at each call, so units may come and go while a caller walks it, unlike the two
  // lists above.
  std::vector<UnionFightPlayer*> GetCampPlayers(msg::USFCampType camp) const;
  std::vector<UnionFightFortress*> GetCampFotress(msg::USFCampType camp) const;
  std::vector<UnionFightPlayer*> GetFortressPlayers(int fortressUid) const;  // those that lie there
  // Goes by playerId, a different field from the uid that GetItem takes. Null if there is no such
  // ship.
  UnionFightPlayer* GetUFPlayer(int64_t playerId) const;
  UnionFightFortress* GetBase(msg::USFCampType camp) const;  // the camp's home

 private:
  void OnRemove(UnionFightObjBase& item) override;

  // These two don't own their units; OnRemove takes a unit out before it is destroyed.
  std::vector<UnionFightPlayer*> playerList;
  std::vector<UnionFightFortress*> fortressList;
};
