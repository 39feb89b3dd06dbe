#pragma once
#include "data/activities/TheRoadOfTheStrong.h"
#include "data/LoginDataOf.h"

class FormationData;

struct DominateSeaState {
  int _curLevelId = 0;               // the boss that is fought next; -1: all are beaten
  int LastSelectBattlePos = 0;       // where the next hero goes; 0: the first free place
  bool ReturnFromOperaPage = false;  // the player has just arranged the formation
};

// How far the player has come in the sea challenge of the road to strong.
class DominateSeaData : public LoginDataOf<DominateSeaState> {
 public:
  void Listen() override;

  static void CSGetTimeLimitDominateSea();
  static void CSUpdateDominateFormation(const FormationData& formation);
  std::vector<TheRoadOfTheStrong::DSListHeroData> OrderedListHeros() const;  // whom the player may choose
  void OnListHero(int heroId);
  std::string GetRecomandHeroText() const;  // of the level that is shown
};
