#pragma once
#include "engine/animation/Curve.h"
#include "features/union_fight/views/entities/UFShipEntity.h"

class SeaUnitView;

// The ship that a view shows, and the wreck that she becomes: she sinks, fades and comes back. A part of every view of
// a ship in a fight at sea.
class ShipAndWreck : public Object {
 public:
  ShipAndWreck(SeaUnitView& view, const char* headName) : view(view), headName(headName) {}

  Handle<UFShipEntity> ship, wreck;

  void Take(UFShipEntity& aShip, UFShipEntity& aWreck);
  void Load(int shipId, float scale = 1);
  void Unload();

  void PlayAnimation(std::string aniName);  // as soon as there is a model
  void PlayDeathAnimation(float duration, const Curve& fading, Callback<void()> then = {});
  void Raise();  // the ship in place of her wreck
  void FadeIn(float duration);
  void FadeOut(float duration, Callback<void()> then);  // of one that is hidden: after it is hidden the next time
  void SetBattleResultEffect(bool isWin) const;

 private:
  Routine Sink(float duration, Curve fading);
  void DelayHide(float delay);
  Routine HideAfter(float delay);
  void ShowHeads(bool shown) const;

  SeaUnitView& view;
  const char* const headName;  // of the panel over the ship
  Callback<void()> _fadeOutCallBack;
  Running sinking, hiding;
};
