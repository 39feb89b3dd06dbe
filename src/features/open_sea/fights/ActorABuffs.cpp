/*
 * Keeps the effects on a ship's model in step with her buffs. Show compares the two, removes the
 * effects whose buff is gone and then adds the missing ones, so it can be called again with the
 * same buffs.
 */
#include "features/open_sea/fights/ActorABuffs.h"

#include "base/Find.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/scene.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/objects/KraShip.h"

void ActorABuffs::Show(const KraShipObj& ship) {
  // The effects were made for the former model; forgetting them lets AddBuffEffect make them anew
  // on this one.
  if (effectRoot != ship.modelObj()) ClearAllBuff();
  ResetABuffRoot(ship.modelObj());
  // Collected first, as RemoveBuffEffect erases from the map being walked here.
  std::vector<int> ended;
  for (const auto& [id, effect] : buffs) {
    if (!Find(ship.buffs, &msg::ABuffInfo::buffId, id)) ended.push_back(id);
  }
  for (const int id : ended) RemoveBuffEffect(id);
  for (const auto& buff : ship.buffs) AddBuffEffect(buff->buffId, buff->buffDictId);
}

void ActorABuffs::AddBuffEffect(int buffId, int buffDictId) {
  const int effect = TableSeaAreaBlo::GetBuffEffectById(buffDictId);
  if (effect <= 0 || !effectRoot || buffs.contains(buffId)) return;
  buffs[buffId] = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId{effect}, effectRoot);
}

void ActorABuffs::RemoveBuffEffect(int buffId) {
  if (const auto effect = buffs.extract(buffId)) effect.mapped()->Clear();
}

void ActorABuffs::ClearAllBuff() {
  for (const auto& [id, effect] : std::exchange(buffs, {})) effect->Clear();
}
