/*
 * Declares the pop-up with the boss's skills, one cell for each.
 */
#pragma once
#include "features/bosses/invade/ExploreBossSkillItem.h"
#include "ui/pages/QXPage.h"

class HeadInvadeBossPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  Cell<ExploreBossSkillItem> prefab{this, "prefab"};
};
