#pragma once
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/raid.h"
#include "tables/ItemStrings.h"

class CopyBox;

// What the player finds in the boxes of a run map. It is shown when the box is open, whatever page is up by then.
class RunMapFinds : public Singleton_Plano<RunMapFinds> {
 public:
  bool Receive(const msg::SCOpenRunMapRaidBox& opened);  // whether a chest opens now
  void LoseOpeningBox();                                 // a fight begins before it is open

  static constexpr float chestSeconds = 1.5f, gatheringSeconds = 2;

 private:
  Routine WaitForBoxAnim(ItemList rewards);
  static Routine WaitForResAnim(ItemList rewards, int resId);
  void RemoveBox();

  Handle<CopyBox> box;
  Running opening;
};
