/*
 * Gives tests in the field a player, counts of the requests sent and ways to wait for them. Sent
 * and UntilSent look through all that the server has received, so their numbers are totals since
 * the start.
 */
#pragma once
#include "framework/events/EventManager.h"
#include "kit/game/InScene.h"
#include "scene/objects/GamePickManager.h"

// A test that begins on Palm Shore, at (30, 30). Monsters stand still.
struct Afield : InScene {
  static constexpr int nearWood = 3;

  void SetUp() override {
    // Calls the SetUp of Paged directly, so that the scene entered is the field.
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenScene(field);
    // Fights are not answered, but the requests are still recorded and counted.
    server.Ignore<msg::CSScenePreBattle>();
  }

  template <class M>
  int Sent() const {
    return std::ranges::count_if(server.Received(), [](const Message& message) { return message.As<M>() != nullptr; });
  }
  template <class M>
  bool UntilSent(int times = 1) {
    return Until([&] { return Sent<M>() >= times; }, 20);
  }
  // The server ends what the player is working at.
  bool UntilWorkIsDone() {
    const auto works = [] { return TheHost().InState(PostureState_Pick | PostureState_Chest); };
    // Waits for the work to begin first, as otherwise an idle player would count as done. Then the
    // server's world is stepped until the work ends.
    return Until(works, 20) && Until([&] { return sample::WorldOf(server).Step(), !works(); });
  }
  bool Shows(std::string_view words) const { return std::ranges::count(Texts(), words) > 0; }

  static Resource& Spot(int resourceId) {
    const auto resources = GamePickManager::Instance().Objects();
    // The resource must exist, since the result of the search is used unchecked.
    return **std::ranges::find(resources, resourceId, &Resource::resourceId);
  }
};
