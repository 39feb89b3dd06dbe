/*
 * Builds the objects a battle needs: hero and follower nodes, buffs, popup texts and shared
 * materials. Heroes and followers are components on new nodes under the battlefield's centre.
 * Buffs are chosen by their table row and initialised before they are handed out. Popup texts come
 * from the object pool, and materials are asked for through the battlefield's load events.
 */
#include "battle/BattleFactory.h"

#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/MaterialLoadEvent.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "battle/buffs/EmptyBuff.h"
#include "battle/buffs/global/GlobalBuff.h"
#include "battle/buffs/NormalBuff.h"
#include "battle/buffs/OverlayBattleBuff.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHeroFollower.h"
#include "queries/TableBuffBlo.h"

BattleHero& BattleFactory::CreateEmptyBattleHero() {
  Node& node = MakeNode("BattleHero", &Battlefield::Centre());
  // The binder shares the node with the hero, which is returned as a component of it.
  node.Add<MutiAnimatorBinder>();
  return node.Add<BattleHero>();
}

BattleHeroFollower& BattleFactory::CreateEmptyBattleHeroFollower() {
  return MakeNode("Follower", &Battlefield::Centre()).Add<BattleHeroFollower>();
}

std::shared_ptr<IBuff> BattleFactory::CreateBuff(int buffId, bool isImmediate) {
  const auto* row = TableBuffBlo::GetTableBuffViewByBuffId(buffId);
  std::shared_ptr<IBuff> buff;
  if (!row) {
    // An id without a row still gets a buff object, so callers do not receive null.
    buff = std::make_shared<EmptyBuff>();
  } else if (row->IsGroup > 0) {
    buff = std::make_shared<OverlayBattleBuff>();
  } else {
    // `isImmediate` reaches only this kind; the other two ignore it.
    buff = std::make_shared<NormalBuff>(isImmediate);
  }
  // Whichever class was chosen, it learns its id here, before a caller sees it.
  buff->Init(buffId);
  return buff;
}

std::shared_ptr<GlobalBuff> BattleFactory::CreateGlobalBuff(int buffId) {
  auto buff = std::make_shared<GlobalBuff>();
  buff->Init(buffId);
  return buff;
}

Node* BattleFactory::CreatePopupText(PopupTextType type) {
  using enum PopupTextType;
  const bool isPlain = type == Normal || type == MISS || type == TEXT || type == TEXTURE;
  // Kinds with neither prefab give null, which callers must expect.
  if (!isPlain && type != SHIELD) return nullptr;
  const auto path = fmt::format("restobundle/{}", isPlain ? DAMAGE_TIP_RES_URL : SHIELD_TIP_RES_URL);
  return GameObjectPoolManager::Instance().SpawnBundleObject(path);
}

std::shared_ptr<Material> BattleFactory::GetCommonMaterial(std::string_view materialName) {
  if (materialName.empty()) return nullptr;
  const auto* material = Battlefield::Loads().SendEvent<MaterialLoadEvent>(fmt::format("Materials/{}", materialName));
  // Null covers both a missing load event and an asset that is not there yet.
  return material ? material->GetMaterialAsset() : nullptr;
}
