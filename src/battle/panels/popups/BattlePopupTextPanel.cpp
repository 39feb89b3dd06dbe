/*
 * Collects texts during a frame and spawns them in OnLateFrame, each over its unit's head, held
 * inside the panel and shifted by the number of like texts before it. The queue is emptied every
 * frame, while the tips live on until their time is up or Clear returns them to the pool.
 */
#include "battle/panels/popups/BattlePopupTextPanel.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "battle/BattleFactory.h"
#include "battle/BattleManager.h"
#include "battle/panels/HeadAnchor.h"
#include "battle/panels/popups/PopupText.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "engine/layout/Rect.h"

void BattlePopupTextPanel::PopupText(const PopupTextArgs& args) {
  if (args.mounter) queue.push_back(args);
}

void BattlePopupTextPanel::Clear() {
  queue.clear();
  // The children are copied first, as returning a tip to the pool can change the list being
  // walked.
  for (Node* tip : std::vector(node.Children())) GameObjectPoolManager::Instance().Unspawn(tip);
}

void BattlePopupTextPanel::OnLateFrame() {
  for (auto args = queue.begin(); args != queue.end(); ++args) {
    const auto fliesAlike = [&](const PopupTextArgs& other) {
      return other.mounter.Get() == args->mounter.Get() && other.curve == args->curve;
    };
    // The unit may have gone since the text was queued. Only earlier entries count, so a unit's
    // third text on one curve gets index 2.
    if (args->mounter) Show(*args, static_cast<int>(std::count_if(queue.begin(), args, fliesAlike)));
  }
  queue.clear();
}

void BattlePopupTextPanel::Show(const PopupTextArgs& args, int index) {
  if (BattleManager::Instance().IsWarChessFight() && !args.mounter->node.Active()) return;
  Node* tip = BattleFactory::CreatePopupText(args.t);
  if (!tip) return;
  Battlefield::Put(*tip, node);
  if (auto* shown = tip->Get<PopupTip>()) shown->SetData(args);
  Place(*tip, *args.mounter, index);
}

void BattlePopupTextPanel::Place(Node& tip, const BattleHero& unit, int index) const {
  constexpr Vec2 fan{8, -32};
  PlaceOverHead(tip, unit, -0.2f);
  const Vec2 half = node.rect->Size() / 2;
  Vec2 place = tip.LocalPosition().XY();
  const Vec2 outwards{unit.camp == FightCampEnum::Left ? -fan.x : fan.x, fan.y};
  for (const int axis : {0, 1}) {
    const float edge = std::abs(place[axis]) > half[axis] ? std::copysign(1.f, place[axis]) : 0;
    // With a half width of 640 and an offset of 64, a place at 700 is pulled back to 576.
    if (edge != 0) place[axis] = (half[axis] - (*offset)[axis]) * edge;
    // The fan is left out on an axis where it would push a text further over the edge it was just
    // pulled back from.
    if (edge * outwards[axis] <= 0) place[axis] += outwards[axis] * static_cast<float>(index);
  }
  tip.SetLocalPosition({place.x, place.y, 0});
}
