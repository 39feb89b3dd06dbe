#pragma once
#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"
#include "protocol/union_sea_fight.h"

struct UFDisposeArgs {
  msg::SCUSFBattleRoundInfo msg;
};

struct UFFormationState {
  bool haveFormation = false;         // at the server, when it was asked last
  bool isFighting = false;            // they must stay as they are
  bool isSettingUFFormation = false;  // the editor is open, and leads back to the union's page
  int currentIndex = 0;               // the slot that was filled last
  int64_t currentShipGuid = -1;       // -1: none
  int currentType = msg::CommonFormationType::SEA_FIGHT_TYPE_1;
  std::map<int, msg::Ref<msg::CommonFormationData>> CommonFormations;  // the stored ones, by their type
  std::shared_ptr<FormationData> current;
};

// The two formations that a member sails into the union's sea fight with.
class UFFormationData : public LoginDataOf<UFFormationState> {
 public:
  static UFFormationData& Instance() { return Data<UFFormationData>(); }
  static int NumberOf(int type);  // 1 or 2; 0 for a formation of another mode
  static std::string NameOf(int number);

  void Listen() override;
  const std::shared_ptr<FormationData>& CurrentFormation();  // the one being edited
  void InitCurrentFormation(const msg::Ref<msg::CommonFormationData>& data);
  bool UpFormationData(int heroId);  // into the first empty slot; false if there is none
  void DownFormationData(int heroId);
  msg::PlayerFormation GetPlayerFormationData();
  msg::Ref<msg::CommonFormationData> GetHaveBeenSetFormation() const;  // the stored one of the current type
  void SetListCommonFormation(const msg::Ref<msg::CommonFormationData>& commonFormation);
  void SetCurrentShipGuid();         // the stored one's
  bool CheckFormationChage();        // whether the one being edited differs from the stored one
  bool CheckCurrentData();           // whether it can be saved, else with a tip
  bool IsServing(int heroId) const;  // in the stored formation of the other type
};
