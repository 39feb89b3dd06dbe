#pragma once
#include <tuple>

namespace sample {
// How others see the player: `server.Shared<Figure>()`.
struct Figure {
  int heroId = 0, fashionId = 0;  // 0: as the captain, in everyday clothes
  int mountId = 0;
  int medalChatId = 0, medalTitleId = 0;                          // of the player's words
  int fightMapId = 0;                                             // where the player likes to fight; 0: anywhere
  int titleId = 0, nameFrameId = 0, masterId = 0, redNameId = 0;  // over the player's head
  int stars = 6;                                                  // of the hero

  auto Saved() { return std::tie(heroId, fashionId, medalChatId, medalTitleId, fightMapId); }
};
}
