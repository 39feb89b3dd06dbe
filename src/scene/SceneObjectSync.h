#pragma once
#include <cstdint>

class GameObj;

namespace msg {
struct SCChangeBuffs;
struct SCSceneProUpdate;
struct SceneObject;
struct SceneObjectStateData;
}

// Makes the scene's objects what the server says they are. What names an unknown one is ignored.
namespace SceneObjectSync {
GameObj* Appear(const msg::SceneObject& told);  // none where the record is of no use
GameObj* AppearAsHost(const msg::SceneObject& told);
void Disappear(int64_t guid);

void SetState(const msg::SceneObjectStateData& told);
void SetState(GameObj& object, const msg::SceneObjectStateData& told);
void SetProperties(const msg::SCSceneProUpdate& told);
void ChangeBuffs(const msg::SCChangeBuffs& told);
}
