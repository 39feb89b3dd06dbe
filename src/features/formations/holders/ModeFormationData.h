#pragma once
#include "data/formations/FormationWire.h"
#include "data/LoginData.h"
#include "engine/routines/Routine.h"
#include "network/Talk.h"

// The formation that a mode keeps on the server, beside the player's own five. Each mode has a holder of its own:
//   class AreanDefensiveData : public ModeFormationData { ... };
//   holder.InitCurrentFormation(reply.commonFormations[0]);
//   page.FormationUpdate(holder.SwitchToFormation(arrayId));  // as it is kept, or a copy of it on another layout
//   holder.Save(*formation);
// It hears what the server answers to any save of its type. See also `ModeFormationPage`.
class ModeFormationData : public LoginData {
 public:
  std::shared_ptr<FormationData> CurrentDefineFormation;  // shown or edited; none before the server has told of it
  int formationType = 0;                                  // a CommonFormationType
  int CurOnFightArray = 0;                                // the layout that it is kept on
  int64_t shipGuid = 0;

  void Listen() override;
  void Reset() override;

  void InitCurrentFormation(const msg::Ref<msg::CommonFormationData>& data);  // none: nothing is kept
  // Asks for it; none where the server does not answer. A mode that is entered for the first time begins with the
  // player's own formation, or with nobody.
  Routine Fetch(int type, bool beginsWithOwn = true);
  virtual void RefreshFormation(const msg::CommonFormationData& data);
  virtual std::shared_ptr<FormationData> SwitchToFormation(int arrayId);
  const std::shared_ptr<FormationData>& GetCurrentFormation() const { return kept; }
  msg::PlayerFormation GetPlayerFormation() const;  // the current one, as the server wants it
  Reply<msg::SCSetCommonFormation> Save(const FormationData& formation) const;

 protected:
  void HearOf(int type);  // takes in whatever the server tells of the formation of that type
  explicit ModeFormationData(WireOptions::Assists assists = WireOptions::Open) : assists(assists) {}

 private:
  const WireOptions::Assists assists;  // which of those who assist the mode has
  std::shared_ptr<FormationData> kept;
};
