#include "battle/BattleFactory.h"

#include "@MutiAnimatorBinder"
#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/MaterialLoadEvent.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/Battlefield.h"

BattleHero& BattleFactory::CreateEmptyBattleHero() {
  Node& node = MakeNode("BattleHero", &Battlefield::Centre());
  node.Add<MutiAnimatorBinder>();
  return node.Add<BattleHero>();
}

BattleHeroFollower& BattleFactory::CreateEmptyBattleHeroFollower() {
  return MakeNode("Follower", &Battlefield::Centre()).Add<BattleHeroFollower>();
}

Node* BattleFactory::CreatePopupText(PopupTextType type) {
  using enum PopupTextType;
  const bool isPlain = type == Normal || type == MISS || type == TEXT || type == TEXTURE;
  if (!isPlain && type != SHIELD) return nullptr;
  const auto path = fmt::format("restobundle/{}", isPlain ? DAMAGE_TIP_RES_URL : SHIELD_TIP_RES_URL);
  return GameObjectPoolManager::Instance().SpawnBundleObject(path);
}

std::shared_ptr<Material> BattleFactory::GetCommonMaterial(std::string_view materialName) {
  if (materialName.empty()) return nullptr;
  const auto* material = Battlefield::Loads().SendEvent<MaterialLoadEvent>(fmt::format("Materials/{}", materialName));
  return material ? material->GetMaterialAsset() : nullptr;
}
