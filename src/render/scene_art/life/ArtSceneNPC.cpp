/*
 * Makes and unloads the models of one crowd figure and decides whether the figure is needed. Each
 * check sorts it into the view, the band around it or beyond, either by the camera's cone or by
 * distance from the player. Both ways measure from the place stored by `Locate`, so that has to
 * run first and again after a move.
 */
#include "render/scene_art/life/ArtSceneNPC.h"

#include "data/scenes/SceneExtraData.h"
#include "engine/animation/Animator.h"
#include "scene/objects/GamePlayerManager.h"

static Class<ArtSceneNPC> artSceneNpcEntry{"ArtSceneNPC"};

// Squared, to compare with `facing` without a square root; it stands for the angle only up to 90
// degrees.
static float SquaredCosine(float degrees) { return std::pow(std::cos(ToRadians(degrees)), 2.f); }

Vec3 ArtSceneNPC::PlaceOf(size_t model) const {
  // A model without a position of its own stands at the node's origin.
  return model < modelPrefabLocalPositions->size() ? (*modelPrefabLocalPositions)[model] : Vec3();
}

void ArtSceneNPC::Locate() {
  npcRealPos = node.ToWorld(PlaceOf(0));
  npcRealTPos = TInt3(npcRealPos);
}

void ArtSceneNPC::InstantiateNPCPrefab() {
  // The flag is set even if there are no models, so a figure is made once until it is unloaded.
  if (std::exchange(HasLoaded, true)) return;
  for (size_t i = 0; i < modelPrefabGroup->size(); ++i) {
    if (!(*modelPrefabGroup)[i]) continue;
    Node& model = *modelInstance.emplace_back(Copy(*(*modelPrefabGroup)[i], &node));
    model.SetLocalPosition(PlaceOf(i));
    model.SetActive(true);
    auto* animator = model.Get<Animator>();
    if (animator && i < modelAnimatorController->size()) animator->SetController((*modelAnimatorController)[i]);
  }
}

void ArtSceneNPC::UnloadNPCPrefab() {
  for (Node* model : std::exchange(modelInstance, {})) Destroy(model);
  HasLoaded = false;
}

bool ArtSceneNPC::IsNPCMatchCullDistance(bool dontUseSceneExtraCullDistance, const CrowdView& view) {
  // Without a usable camera the figure counts as needed.
  if (dontUseSceneExtraCullDistance && (view.cameraHalfFovX == 0 || !view.cameraTransform)) return false;
  if (dontUseSceneExtraCullDistance) {
    GetCullConditionByExternalData(view);
  } else {
    GetCullConditionBySceneData();
  }
  // In the band the answer depends on the past: a loaded figure is kept and hidden, one not loaded
  // is left so. This spares reloading at the edge of the view.
  if (isInsideHideArea ? !HasLoaded : !isInsideViewArea) return true;
  for (Node* model : modelInstance) {
    if (model) model->SetActive(!isInsideHideArea);
  }
  return false;
}

void ArtSceneNPC::GetCullConditionByExternalData(const CrowdView& view) {
  const Vec3 way = npcRealPos - view.cameraTransform->Position();
  const Vec2 toFigure{way.x, way.z}, forward{view.cameraForward.x, view.cameraForward.z};
  const float ahead = std::max(Dot(toFigure, forward), 0.f), distance = SqrLength(toFigure);
  // The squared cosine of the angle between the camera's forward and the figure, on the ground.
  // Forward (0, 1) and a figure at (3, 4) give 16 / 25 = 0.64. A half-angle of 35 degrees needs
  // more than 0.67, so it is out of view; 5 degrees more need only 0.59, so it can be in the band.
  // Anything beside or behind gives 0, which also avoids dividing by zero.
  const float facing = ahead > 0 ? ahead * ahead / (SqrLength(forward) * distance) : 0;
  const float band = view.cullRange + triggerDestroyOffsetFloat;
  isInsideViewArea = facing > SquaredCosine(view.cameraHalfFovX) && distance < view.cullRange * view.cullRange;
  isInsideHideArea =
      !isInsideViewArea && facing > SquaredCosine(view.cameraHalfFovX + triggerDestroyAngle) && distance <= band * band;
}

void ArtSceneNPC::GetCullConditionBySceneData() {
  const auto& host = GamePlayerManager::Instance().PlayerObj;
  // Without a player the distance is taken from the origin.
  const int64_t distance = TInt3::XZSqrMagnitude(host ? host->TPosition() : TInt3(), npcRealTPos);
  isInsideViewArea = distance <= SceneExtraData::SceneEntityHideDistance;
  // The offset is added to a square, not to a radius: a limit of 900,000,000 (30 m) and an offset
  // of 400,000,000 end the band at about 36 m.
  isInsideHideArea = !isInsideViewArea && distance <= SceneExtraData::SceneEntityHideDistance + triggerDestroyOffset;
}
