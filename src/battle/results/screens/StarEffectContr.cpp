/*
 * Fires the stars one after another and stamps in each lit node 0.6 seconds after its burst; a
 * count above the number of stars is cut to it.
 */
#include "battle/results/screens/StarEffectContr.h"

#include "battle/results/PopIn.h"
#include "engine/templates/Class.h"

static Class<StarEffectContr> starEffectEntry{"StarEffectContr"};

Routine StarEffectContr::Light(int count) {
  co_await Seconds(0.4f);
  for (int i = 0; i < std::min(count, Star.Count()); ++i) {
    Star[i].Fire();
    co_await Seconds(0.6f);
    if (Node* lit = Star[i].node.FindDeep("lit")) StampIn(*lit);
  }
}
