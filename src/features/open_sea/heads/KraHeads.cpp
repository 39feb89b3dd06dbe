/*
 * Fills and updates what floats over ships and resources at sea: names and hit points, the gather
 * button, and the numbers of hits and repairs. Each class is registered by name and gets its data
 * through DoOpen. The resource head also checks its distance every frame and turns a press into a
 * gather request.
 */
#include "features/open_sea/heads/KraHeads.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/Resource.h"
#include "tables/TableConfig.h"
#include "ui/progress/ProgressBarByMask.h"
#include "ui/tweens/UGUITweens.h"

static Class<KraPlayerHead> kraPlayerHeadEntry{"KraPlayerHead"};
static Class<KraMonsterHead> kraMonsterHeadEntry{"KraMonsterHead"};
static Class<KraResourceHead> kraResourceHeadEntry{"KraResourceHead"};
static Class<KraShipHit> kraShipHitEntry{"KraShipHit"};

void KraPlayerHead::DoOpen(const Any& args) {
  // Other arguments leave the head as it is.
  if (!args.Is<KraActorHeadParam>()) return;
  const auto& param = args.Get<KraActorHeadParam>();
  hpBar->SetProgress(static_cast<float>(param.hp) / 100, true);
  UpdateUIPos(param.uiAnchoredPosY);
  UpdataName(param.name);
}

void KraPlayerHead::UpdateHp(int hp) { hpBar->SetProgress(static_cast<float>(hp) / 100); }
void KraPlayerHead::UpdataName(const std::string& name) { nameText = name; }

void KraMonsterHead::OnMonsterAttackHostPlayer() {
  atkHintAlphaTweener.SetActive(true);
  atkHintAlphaTweener->ResetToBeginning();
  atkHintAlphaTweener->PlayForward();
}

void KraResourceHead::DoOpen(const Any& args) {
  belongOBj = args.GetOr(Handle<Resource>());
  // The icons stand for consecutive kinds from Kra_Salvage on, so the second shows for that value
  // plus one. Their order must match the enum; without a resource all are off.
  for (int kind = std::to_underlying(ResourceTypeDef::Kra_Salvage); const auto& icon : icons) {
    icon->SetActive(belongOBj && belongOBj->type() == kind);
    ++kind;
  }
}

void KraResourceHead::OnFrame() {
  const KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj;
  if (!ship || !belongOBj) return;
  root.SetActive(Length(belongOBj->Position() - ship->Position()) <= TableConfig::kraResTagVisibleRange);
}

void KraResourceHead::Gather() {
  if (!belongOBj) return;
  if (KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj) {
    const Vec3 way = belongOBj->Position() - ship->Position();
    // The direction is turned a quarter in the ground plane: a resource at (0, 0, 10) from the
    // ship makes her face (1, 0, 0).
    ship->SetDirection(Normalize(Vec3{way.z, 0, -way.x}));  // broadside on
  }
  CollectResource(*belongOBj);
}

void KraResourceHead::CollectResource(const Resource& resource) {
  if (GamePickManager::NeedsMoreSkill(resource)) return;
  const bool isMiniGame = resource.tableSceneRes && resource.tableSceneRes->isMiniGame == 1;
  // A mini-game resource sends no gather request from here.
  if (!isMiniGame) Tell(msg::CSSceneGather{.guid = resource.GUID});
}

void KraShipHit::DoOpen(const Any& args) {
  const auto hit = args.GetOr(KraShipHidArgs());
  dropOfBlood.SetActive(hit.isHarmful);
  // Just one of the two texts is shown: 25 harmful reads "-25", 25 repaired "+25".
  addOfBlood.SetActive(!hit.isHarmful);
  (hit.isHarmful ? dropOfBlood : addOfBlood) = fmt::format("{}{}", hit.isHarmful ? '-' : '+', hit.bloodValue);
}
