#pragma once
#include "kit/game/Paged.h"
#include "local_servers/state/World.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"

// The sample player stands in a scene, among all that the tables place there, a moment after this call:
//   GivenScene(2001);
// It does `GivenSamples` first; a second call travels on. Others stand still unless the test calls
// `sample::WorldOf(server).Step()`. Needs a `Paged` test.
enum class Ground {
  Flat,   // an empty map that can be walked from (0, 0) to its size: much quicker
  Drawn,  // the real one, for pictures
};
void GivenScene(int sceneId = sample::World::firstScene, Ground ground = Ground::Flat);
void GivenWorld(Ground ground = Ground::Flat);  // all of that but the entry, for tests that watch it

inline SceneBase& TheScene() { return *SceneManager::Instance().currentScene; }
inline Player& TheHost() { return *GamePlayerManager::Instance().PlayerObj; }

// A test that begins in the harbour town.
class InScene : public Paged {
 public:
  static constexpr int town = 1001, field = 2001, sea = 14001;

  // The server tells of an object, or of a state.
  template <class Detail>
  static msg::SceneObject Told(SceneObjectType type, int64_t guid, Vec3 place, const Detail& detail) {
    return {.type = std::to_underlying(type),
            .guid = guid,
            .pos = msg::FPoint3{place.x, place.y, place.z},
            .extCustom = msg::SceneObjectExtCustom{.data = Codec::Write(detail)}};
  }
  Player& PlayerAppears(int64_t guid, Vec3 place);
  void PushState(int64_t guid, msg::SceneObjectState state, std::string data = "");

  bool UntilEntered();                         // a scene that is on its way
  void PressEvent(const std::string& button);  // of the town's strip, on whichever page it is

 protected:
  void SetUp() override;
};
