/*
 * Keeps what a fortress should look like apart from whether its model is there yet. SetData comes
 * before Load, while camp and buffs may change at any time: each is held in a value that applies
 * itself only when loaded, and LoadModel applies both once the model stands.
 */
#pragma once
#include "features/union_fight/UFSetAndUpdate.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/units/UFBuffCollection.h"
#include "features/union_fight/views/entities/UFEntityBase.h"
#include "features/union_fight/views/entities/UFModel.h"

struct TableUSFFortress;
struct TableUSFFortressDetail;

// The model of a fortress, in the colours of its camp and with what its buffs show on it.
class UFFortressEntity : public UFEntityBase {
 public:
  // For the next load. A detail below 1 stands for the first of the fortress's type.
  void SetData(int fortressId, int fortressDetailId, msg::USFCampType camp);
  void Load() override;
  void Unload() override;

  void ChangeCamp(msg::USFCampType camp) { _campType.SetAndUpdate(camp, true); }
  void SetFortressBuffData(const UFBuffCollection& buffs) { _fortressBuffData.SetAndUpdate(buffs, true); }
  const UFStateEffects& GetFortressBuffEffects() const { return _fortressBuffEffects; }

  // Null before the model is created, after Unload, and where there is no art.
  Node* GetModel() const { return model ? model->Root() : nullptr; }
  int UFHandlerPriority() const override { return UFEventHandlerPriority::PRIORITY_FORTRESS; }

 private:
  using Buffs = Handle<const UFBuffCollection>;
  Routine LoadModel();
  void LoadMaterialTrans();
  void ShowCamp(msg::USFCampType camp);
  void ShowBuffs(const Buffs& buffs);

  int _fortressId = 0, _fortressDetailId = 0;
  // Rows owned by the tables, looked up in Load and null while unloaded.
  const TableUSFFortress* _fortressData = nullptr;
  const TableUSFFortressDetail* _fortressDetailData = nullptr;
  std::vector<HeldAsset> loadedMaterialTrans;
  std::unique_ptr<UFModel> model;
  // Keyed by effect id, so buffs with the same particles share one entry.
  UFStateEffects _fortressBuffEffects;
  // The starting -1 stands until SetData or ChangeCamp names a camp.
  UFSetAndUpdate<msg::USFCampType> _campType{msg::USFCampType(-1), [this] { return IsLoaded(); },
                                             [this](auto camp) { ShowCamp(camp); }};
  UFSetAndUpdate<Buffs> _fortressBuffData{[this] { return IsLoaded(); },
                                          [this](const auto& buffs) { ShowBuffs(buffs); }};
};
