#pragma once
#include <optional>
#include <string>

#include "base/maths/Maths.h"
#include "story/dialogs/DialogRecords.h"

class Camera;
class UIModelKit;

// The scene around a talk: who stands in it, its light, its camera and where that may look.
namespace DialogUtils {
struct Anchor {
  Vec3 pos, dir;  // where a camera stands, and which way it looks
};
std::optional<Anchor> SceneAreaToTransform(int sceneAreaId);  // at the area's middle
std::optional<Anchor> NpcToTransform(int npcId);              // into the NPC's face, also where they are to stand
std::optional<Anchor> RaidCopyUnitToTransform(std::string_view raidCopyUnitName);

void SwitchDialogCamera();
void CameraSwitchBack();
Camera* GetDialogCamera();

// The light of the scene's figures, as it was and for the talk.
void SaveSceneLightProperties();
void SetupSceneLight(const Vec3& dir, const Color& color, float intensity);
void RestoreSceneLightProperties();

void SetUIVisibility(bool visible);

std::optional<float> TryGetGroundY(const Vec3& worldPos);
float GetModelHeight(int modelId);
float GetNpcModelHeight(int npcId);
std::string GetDefaultFaceAnimName(DialogActorType actorType, std::string_view actorName);

// Both answer whether there is such a model. The same one again is not loaded anew.
bool SetupUiModelKitForModel(UIModelKit& kit, int modelId, Vec2 offset = {}, float angle = 0, float scale = 1,
                             std::string_view modelAniType = "_town");
bool SetupUiModelKitForNpc(UIModelKit& kit, int npcId, Vec2 offset = {}, float angle = 0, float scale = 1);

std::string GetShortString(std::string_view text, size_t maxLength);
}
