/*
 * Puts a badge on the pieces that have at least two stars and keeps it over their models.
 * StarPanel picks the pieces once, in Init; after that a StarGrid follows its own hero each frame
 * through a handle.
 */
#include "battle/panels/overlays/StarPanel.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "common/MiniMap.h"
#include "engine/cameras/Camera.h"
#include "features/auto_chess/field/EntityManager.h"
#include "render/models/ModelRenderKit.h"

void StarGrid::Init(BattleHero& hero, int starNum) {
  mCurHero = hero;
  starObj.Show(std::views::iota(0, starNum), [](Image&, int) {});
}

void StarGrid::OnLateFrame() {
  ModelRenderKit* kit = mCurHero && mCurHero->isAlive ? mCurHero->GetModelRenderKit() : nullptr;
  // Without a living hero, a model or a camera the badge is moved far away, not switched off, and
  // returns once all three are there.
  if (!kit || !MainCamera()) return node.SetLocalPosition({10000, 10000, 10000});
  Vec3 waist = kit->GetDefaultFoundBone()->Position();
  // Only the height is replaced: a model 2 high at scale 1.5 puts it 1.5 above the model's node.
  waist.y = kit->node.Position().y + kit->ModelHeight() * kit->node.LocalScale().y / 2;
  const Vec3 place = node.Parent()->ToLocal(CommonMethod::WorldPosToUI(*MainCamera(), waist));
  node.SetLocalPosition({place.x, place.y, 0});
}

void StarPanel::Init() {
  const auto starsOf = [](const BattleHero* hero) {
    return EntityManager::Ins().GetChessStarNum(hero->camp, hero->fPosition.ToFPId());
  };
  BattleHeros starred = CurrentBattle() ? CurrentBattle()->GetAllBattleHeros() : BattleHeros();
  std::erase_if(starred, [&](const BattleHero* hero) { return starsOf(hero) < 2; });
  starGrid.Show(starred, [&](StarGrid& badge, BattleHero* hero) { badge.Init(*hero, starsOf(hero)); });
}

void StarPanel::Clear() {
  starGrid.Show(BattleHeros(), [](StarGrid&, BattleHero*) {});
}
