#pragma once

// The way into the ladder war: where it leads depends on the stage, and on whether the player takes part.
struct LadderWarPageFacade {
  static void Open();
};
