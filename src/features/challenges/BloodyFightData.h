#pragma once
#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"

// A hero in a bloody fight, where wounds stay.
struct BFHeroData {
  enum State { Ready, Fallen, Out };
  int heroId = 0, state = Ready;
  bool setFight = false, subHero = false;  // whether they fight or assist in the formation
};

struct BloodyFightState {
  std::shared_ptr<FormationData> formation;  // none before the mode was opened
  bool ChangeFormationPageIsOpen = false;
  std::map<int, BFHeroData> heros;  // by their ids
};

// A run of fights in which heroes don't recover. The limit challenge is a second one of its kind.
class BloodyFightData : public LoginDataOf<BloodyFightState> {
 public:
  static BloodyFightData& Instance() { return Data<BloodyFightData>(); }
  static BloodyFightData& Instance2();

  BFHeroData* GetHero(int heroId);  // none for one who does not take part, with a line in the log
};
