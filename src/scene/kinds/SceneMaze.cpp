#include "scene/kinds/SceneMaze.h"

#include "framework/events/EventManager.h"
#include "scene/SceneFactory.h"

static const SceneClass<SceneMaze> sceneMazeEntry{msg::SceneMapTypeEnum::MAP_TYPE_MAZE};

void SceneMaze::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  On(CommonEvent::On_MainPlayerCreate, [this] { SetFogRadius(5); });
  On(CommonEvent::MazeFogRadius, &SceneMaze::SetFogRadius);
}

void SceneMaze::SetFogRadius(int) { NOT_BUILT("the disc under the player"); }
