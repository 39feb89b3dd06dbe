/*
 * Loads a fortress's model together with the materials for its camps, then dresses it. Load looks
 * up the table rows, requests the assets and starts LoadModel, which waits for them, creates the
 * model and applies the camp and buffs kept so far. Later changes reach ShowCamp and ShowBuffs
 * through the two held values. Unload undoes all this and also opens each Load, so loading again
 * is allowed at any time.
 */
#include "features/union_fight/views/entities/UFFortressEntity.h"

#include "common/Nodes.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "tables/TableSailorModel.h"

using enum msg::USFCampType;

void UFFortressEntity::SetData(int fortressId, int fortressDetailId, msg::USFCampType camp) {
  _fortressId = fortressId;
  _fortressDetailId = fortressDetailId;
  _campType.Set(camp, true);
}

void UFFortressEntity::Load() {
  Unload();
  _fortressData = TableUnionFightBlo::GetUnionFightFortress(_fortressId);
  if (_fortressData) {
    _fortressDetailData = _fortressDetailId > 0
                              ? TableUnionFightBlo::GetUnionFightFortressDetail(_fortressDetailId)
                              : TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(_fortressData->type);
  }
  const auto* files = _fortressDetailData ? tableSailorModelDao.GetById(_fortressDetailData->modelId) : nullptr;
  if (!files) {
    // With no art to wait for, the entity counts as loaded but has no model, and GetModel stays
    // null.
    isLoaded = true;
    return;
  }
  SetColliderSize(_fortressDetailData->collisionSize);
  LoadMaterialTrans();
  model = std::make_unique<UFModel>(fmt::format("Models/{}/{}", files->ModelRes, files->ModelRes));
  RunLoad(LoadModel());
}

// So that a camp that takes the fortress shows at once.
void UFFortressEntity::LoadMaterialTrans() {
  const auto load = [this](std::string_view name) {
    if (!name.empty()) loadedMaterialTrans.emplace_back().Request(ModelMaterialTransTaskFactory::PathOf(name));
  };
  for (const auto name : {"changecamp_neutral", "changecamp_neutral_empty", "changecamp_red", "changecamp_blue",
                          "flag_neutral", "flag_neutral_empty", "flag_red", "flag_blue", "flagSign_0"}) {
    load(fmt::format("seabattle_fortress_{}", name));
  }
  for (const auto& camp : UnionFightBattleCtrl::Instance().campList) {
    load(FieldOr(TableUnionFightBlo::GetUnionFightFlag(camp->unionFlagId), &TableUSFFlag::materialTransName, {}));
  }
}

Routine UFFortressEntity::LoadModel() {
  // Waits for the materials as well as the model, since ShowCamp needs one of them right after
  // creation.
  co_await Until(
      [this] { return std::ranges::all_of(loadedMaterialTrans, &HeldAsset::IsLoaded) && model->IsLoaded(); });
  model->Create(node, _fortressDetailData->modelId);
  // Must be set before the two updates, because both held values are built with IsLoaded() as
  // their condition.
  isLoaded = true;
  _campType.Update();
  _fortressBuffData.Update();
}

void UFFortressEntity::Unload() {
  // The routine uses the model and the table rows, so it has to end before they are dropped.
  StopLoad();
  for (const auto& [id, effect] : std::exchange(_fortressBuffEffects, {})) effect->Clear();
  model.reset();
  loadedMaterialTrans.clear();
  _fortressData = nullptr;
  _fortressDetailData = nullptr;
  UFEntityBase::Unload();
}

void UFFortressEntity::ShowCamp(msg::USFCampType camp) {
  // A model is made only once both table rows are found, so _fortressData can be read below
  // whenever there is a kit.
  const auto* kit = model ? model->Kit() : nullptr;
  auto* materials = kit ? kit->GetModelMaterialKit() : nullptr;
  if (!materials || camp < USF_CAMP_NEUTRAL || camp > USF_CAMP_RED) return;
  const std::string_view look = camp == USF_CAMP_RED               ? "red"
                                : camp == USF_CAMP_BLUE            ? "blue"
                                : _fortressData->enemyGroupId != 0 ? "neutral"
                                                                   : "neutral_empty";
  materials->Wear(fmt::format("seabattle_fortress_changecamp_{}", look));
}

// One effect for each kind of particles, however many buffs share it.
void UFFortressEntity::ShowBuffs(const Buffs& buffs) {
  Node* root = GetModel();
  if (!root || !buffs) return;
  Node* anchor = CommonMethod::GetGameObjectAtPath(_fortressDetailData->activeEffectAnchorPath, root);
  // Effects still wanted move from the old map to the new one and run on without a restart. If 5
  // and 7 were running and the buffs ask for 7, 7 and 9, then 7 is kept, its repeat is skipped, 9
  // starts and 5 is cleared.
  auto old = std::exchange(_fortressBuffEffects, {});
  for (const auto& buff : buffs->AllBuffList()) {
    const auto id = CommonEffectResId(FieldOr(buff.tableData, &TableUSFBuff::fortrestParticle, 0));
    // Buffs without a table row or particles give 0 here and show nothing.
    if (id <= CommonEffectResId::None || _fortressBuffEffects.contains(id)) continue;
    auto running = old.extract(id);
    // The anchor is optional; without it the effect sits on the model's root.
    _fortressBuffEffects[id] = running
                                   ? std::move(running.mapped())
                                   : CommonEffectManager::Instance().PlayEffectImmediate(id, anchor ? anchor : root);
  }
  for (const auto& [id, effect] : old) effect->Clear();
}
