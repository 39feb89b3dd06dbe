/*
 * Changes a unit's look or place for a buff and, except for the transfer of position, undoes it on
 * unmount. Models, skins and transparency are changed at once on mount. Materials and the transfer
 * of position wait in Tick, the first for their assets and the second for a short delay. What the
 * undoing needs, such as the model to go back to or the outgoing tasks, is kept in the function in
 * between.
 */
#include "battle/buffs/functions/BuffModelFunctions.h"

#include "assets/AssetPrefixes.h"
#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/MaterialLoadEvent.h"
#include "base/Clock.h"
#include "battle/buffs/BuffParticleCell.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/actors/ModelPartOf.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/MaterialTransData.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/parts/ModelSkinTransTask.h"

namespace {
std::vector<std::string> SkinNames(std::span<const int> ids) {
  std::vector<std::string> names;
  for (const int id : ids) {
    // An id without a skin row is left out, so the list may be shorter than ids.
    if (const auto* skin = TableSailorModelBlo::GetTableSailorModelSkin(id)) names.emplace_back(skin->MSName);
  }
  return names;
}

// Asks for it when nobody has; none until it is there.
template <class Event>
const Event* LoadedEvent(const std::string& path) {
  const auto* load = Battlefield::Loads().GetLoadEvent<Event>(path);
  if (!load) load = Battlefield::Loads().SendEvent<Event>(path);
  // A request that is complete at once is answered in the same call.
  return load && load->IsLoadComplete() ? load : nullptr;
}

// A look that every model can wear names a material, which has to be loaded as well.
bool IsMaterialLoaded(const MaterialTransData* look) {
  // The order of the tests matters: materialName is read only when there is a look and it is a
  // common one.
  const bool needsNone = !look || !look->isCommonMaterial || look->materialName->empty();
  return needsNone || LoadedEvent<MaterialLoadEvent>(AssetPrefixes::materialPrefix + *look->materialName);
}

void FadeTo(ModelRenderKit& kit, float value, float seconds) {
  auto* transparency = kit.GetModelInVisibleKit();
  if (!transparency) return;
  transparency->TransparentValue(value, seconds);
  transparency->DefaultTransparentValue = value;
}
}

void BuffTransferFunction::OnBuffMount() {
  BattleHero& unit = mounter();
  const int targetModelId = TableBuffBlo::GetBuffViewTransferModelId(ownBuff->buffId, unit.fashionId);
  // The unit then keeps its model and place, and this mount adds nothing to undo.
  if (targetModelId < 1) return;
  // Filled once, so a second mount does not overwrite the model to go back to.
  if (!cacheModelId) cacheModelId = unit.sailorActor->defaultModelId;
  unit.sailorActor->SwitchModel(targetModelId);
  // Read after the switch, so the offset is that of the model now worn.
  const ModelCell* worn = unit.CurModelCell();
  if (!worn) return Log::Error("BuffTransferFunction.OnBuffMount异常，角色curModel为null heroid：{}", unit.heroId);
  if (const std::string_view offset = worn->dictModel->TransferOffset; !offset.empty()) {
    unit.battleHeroTransform->LockPosition(
        ViewPositionCalc::GetPositionFormCampCenter(unit.camp, Battlefield::VectorOf(offset)));
  }
}

void BuffTransferFunction::OnBuffUnmount() {
  // The exchange empties the cache, so a further unmount does not switch again and the next mount
  // fills it anew.
  if (cacheModelId) mounter().sailorActor->SwitchModel(*std::exchange(cacheModelId, {}));
  BattleHeroTransform& place = *mounter().battleHeroTransform;
  if (!place.isLockPosition) return;
  place.UnlockPosition();
  place.ResetPosition();
}

void BuffTransferPositionFunction::OnBuffMount() {
  tickNum = 0;
  isEffect = false;
  for (const auto& record : ownBuff->GetOnExport()) {
    const auto* move = record->As<PosChangeExport>();
    BattleHero* moved = move ? Battlefield::Unit(move->target) : nullptr;
    // A unit that moves twice in the records is listed once and so leaves one set of effects.
    if (moved && std::ranges::count(infHeros, Handle(moved)) == 0) infHeros.emplace_back(moved);
  }
}

void BuffTransferPositionFunction::Tick() {
  // With ticks of 0.02 the sum goes 0.02, 0.04, 0.06, and the third tick is the one that acts.
  // After that isEffect ends the call before the sum is touched.
  if (isEffect || (tickNum += TheClock().delta) <= delayTickNum) return;
  isEffect = true;
  const auto ids = dictData->TransferParticle;
  const auto bones = dictData->TransferParticleBone;
  for (BattleHero* unit : infHeros) {
    // The unit may have gone during the delay.
    if (!unit) continue;
    // Ids and bones go in pairs. With 2 ids and 1 bone no effect is played, yet the unit still
    // moves.
    for (size_t i = 0; ids.size() == bones.size() && i < ids.size(); ++i) {
      BuffParticleCell(BuffParticleType::BUFF_EFFECT, BuffParticleMountType::single_world, ids[i], bones[i])
          .PlayBuffParitcle(*unit);
    }
    // Comes after the effects, which are played while the unit is still at its old place.
    unit->battleHeroTransform->ResetPosition();
  }
}

// Stops at the first name that is not ready, so assets may be asked for one after another over
// several ticks. An empty list answers false.
bool BuffMaterialTransFunction::CheckBuffMount(std::span<const std::string_view> materialTransInfo) {
  for (const std::string_view name : materialTransInfo) {
    const auto* load = LoadedEvent<GameObjectInfoLoadEvent>(ModelMaterialTransTaskFactory::PathOf(name));
    if (!load || !IsMaterialLoaded(load->GetInfo<MaterialTransData>())) return false;
  }
  return !materialTransInfo.empty();
}

void BuffMaterialTransFunction::Tick() {
  if (!isHaveMountFun) return;
  const auto names = TableBuffBlo::GetBuffViewMaterialTransInfo(ownBuff->buffId, mounter().fashionId);
  const ModelRenderKit* kit = mounter().GetModelRenderKit();
  // Tried again on each tick. The check stands first, so loading goes on even while the unit has
  // no model.
  if (!CheckBuffMount(names) || !kit) return;
  isHaveMountFun = false;
  auto* materials = kit->GetModelMaterialKit();
  if (!materials) return;
  auto tasks = ModelMaterialTransTaskFactory::CreateModelMaterialTransTask(*materials, names);
  for (const ModelTask& task : tasks.transIn) materials->DoTask(task);
  // Held back for OnBuffUnmount.
  transOut = std::move(tasks.transOut);
}

void BuffMaterialTransFunction::OnBuffUnmount() {
  // While the flag is still set the mount has not been carried out, so no outgoing task is run.
  auto* materials = isHaveMountFun ? nullptr : ModelPartOf<ModelMaterialKit>(mounter());
  if (!materials) return;
  for (const ModelTask& task : transOut) materials->DoTask(task);
}

void BuffSkinTransFunction::OnBuffMount() {
  auto* skins = ModelPartOf<ModelSkinRenderCtrl>(mounter());
  if (!skins) return;
  const int buffId = ownBuff->buffId, fashionId = mounter().fashionId;
  // Kept so that OnBuffUnmount can name the task to stop; it stays empty if the model had no skin
  // part.
  transTask = ModelSkinTransTask::CreateModelSkinTransTask(
      *skins, SkinNames(TableBuffBlo::GetBuffViewSkinTransOnRender(buffId, fashionId)),
      SkinNames(TableBuffBlo::GetBuffViewSkinTransOffRender(buffId, fashionId)));
  skins->DoSkinTransTask(transTask);
}

void BuffSkinTransFunction::OnBuffUnmount() {
  auto* skins = ModelPartOf<ModelSkinRenderCtrl>(mounter());
  if (skins && transTask) skins->StopSkinTransTask(transTask);
}

void BuffModelTransparentFunction::OnBuffMount() {
  FadeOut(mounter(), dictData->TransparentValue, dictData->ModelTransparentDuration);
}

void BuffModelTransparentFunction::OnBuffUnmount() { FadeIn(mounter(), dictData->ModelTransparentDuration); }

// Takes the cells of all models and not just the worn one, so that a switch between them does not
// bring a solid model into view. Empty while the unit wears none.
std::vector<ModelRenderKit*> BuffModelTransparentFunction::KitsOf(const BattleHero& unit) {
  std::vector<ModelRenderKit*> kits;
  if (!unit.CurModelCell()) return kits;
  for (const auto& [modelId, cell] : unit.sailorActor->allModelCells) {
    if (auto* kit = cell->GetModelRenderKit()) kits.push_back(kit);
  }
  return kits;
}

void BuffModelTransparentFunction::FadeOut(BattleHero& unit, float value, float seconds) {
  for (ModelRenderKit* kit : KitsOf(unit)) {
    FadeTo(*kit, value, seconds);
    // Done even for a model that has no transparency kit.
    if (auto* effects = kit->GetParticleCtrl()) effects->ForceParticleLayer(layers::FightBuffParticleHide);
  }
}

void BuffModelTransparentFunction::FadeIn(BattleHero& unit, float seconds) {
  for (ModelRenderKit* kit : KitsOf(unit)) {
    FadeTo(*kit, 1, seconds);
    if (auto* effects = kit->GetParticleCtrl()) effects->ResetParticleLayer();
  }
}

void BuffModelTransparentFunction::HoldTransparency(BattleHero& unit, bool holds) {
  for (ModelRenderKit* kit : KitsOf(unit)) {
    if (auto* transparency = kit->GetModelInVisibleKit()) transparency->IsBuffAddTransparenting = holds;
  }
}

void BuffModelTransparentFunction::Unveil(BattleHero& unit, float seconds) {
  // Let go first, since the hold is there to keep other fades out.
  HoldTransparency(unit, false);
  FadeIn(unit, seconds);
}
