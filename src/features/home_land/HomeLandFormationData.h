#pragma once
#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"
#include "protocol/home_land.h"

struct HomeLandFormationState {
  int currentIndex = 0;                                              // the one being edited
  int haveRentHeroIndex = -1;                                        // the one that holds a rented hero
  int maxHeroNum = 3;                                                // by the level of the war house
  std::map<int, msg::Ref<msg::HomeLandFormation>> CommonFormations;  // by their index
  std::shared_ptr<FormationData> current;
};

// The formations that defend the player's home land.
class HomeLandFormationData : public LoginDataOf<HomeLandFormationState> {
 public:
  static HomeLandFormationData& Instance() { return Data<HomeLandFormationData>(); }

  const std::shared_ptr<FormationData>& CurrentFormation();
  bool InitCurrentFormation(int index);  // whether there is such a one
  msg::Ref<msg::HomeLandFormation> GetCurrentFormationData() const;
  static msg::HomeLandFormation GetPlayerFormationData(const FormationData& formation);
  void UploadCurrentFormaiton(const FormationData& formation);
  bool CheckCurrentData();     // whether anybody defends, else with a tip
  bool CantChoseRent() const;  // the others hold as many rented heroes as are allowed
  void ClearData();
};
