/*
 * Lays a translucent disc around the host player, with a radius of 5 at first and whatever an
 * event asks for later. The disc is a child of the player's node and so moves along with it.
 */
#include "scene/kinds/SceneMaze.h"

#include "engine/looks/MeshRenderer.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/markers/ShapeMeshTools.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneFactory.h"

static const SceneClass<SceneMaze> sceneMazeEntry{msg::SceneMapTypeEnum::MAP_TYPE_MAZE};

void SceneMaze::Init(const TableSceneClient& row, Any extra) {
  SceneBase::Init(row, std::move(extra));
  // The disc hangs on the player, so it can't be made before the player is.
  On(CommonEvent::On_MainPlayerCreate, [this] { SetFogRadius(5); });
  On(CommonEvent::MazeFogRadius, &SceneMaze::SetFogRadius);
}

void SceneMaze::SetFogRadius(int radius) {
  constexpr int segments = 30;
  const GameObj* host = GameObjManager::GetHostPlayer();
  // A radius of 0 or less leaves the present disc as it is; it does not remove it.
  if (!host || radius <= 0) return;
  Node* disc = host->Root().Find("FogOfView");
  // Node and material are made once for a player; later calls only exchange the mesh.
  if (!disc) {
    disc = &MakeNode("FogOfView", &host->Root());
    disc->SetLocalPosition({0, 0.12f, 0});  // else it flickers with the ground
    const auto glow = std::make_shared<Material>();
    glow->SetShader(Shader::Find("Particles/Alpha Blended"));
    glow->SetColor("_Color", {1, 0.9f, 0.6f, 0.14f});
    disc->Add<MeshRenderer>().SetSharedMaterial(glow);
  }
  disc->GetOrAdd<MeshRenderer>().SetMesh(ShapeMeshTools::DrawCircle(static_cast<float>(radius), segments));
}
