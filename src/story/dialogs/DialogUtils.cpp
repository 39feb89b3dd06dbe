/*
 * Works out where a camera stands for a talk, lends the view and the figures' light to that talk,
 * and fits models into UI kits. What was there before is kept in two shared records, one for the
 * camera type and one for the light. So SwitchDialogCamera comes before CameraSwitchBack, and
 * SaveSceneLightProperties before SetupSceneLight and RestoreSceneLightProperties. The lookups by
 * id or name give an empty result or a fallback for something unknown.
 */
#include "story/dialogs/DialogUtils.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/space/Cast.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "render/page_models/UIModelKit.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/Events.h"
#include "story/scripting/StoryHelper.h"
#include "tables/TableSailorModel.h"

namespace {
constexpr int groundMask = 1 << layers::Ground;
// A face is taken to be at 0.8 of the height, so a figure 2 high is looked at from 1.6 above its
// feet.
constexpr float usualHeight = 2, faceLevel = 0.8f;

struct FigureLight {
  bool receivesShadow, hasDirection;
  Vec3 direction;
  Color color;
  float intensity;
};
// Empty if the scene had no such light when it was saved; restoring then leaves the figure light
// alone.
struct SavedFigureLight {
  std::optional<FigureLight> light;
};

using CameraType = CameraTools::CameraType;
struct FilmedBefore {
  CameraType type = CameraType::SceneCamera;
};

// Types without a case of their own, the dialog camera among them, end at the scene camera.
void SwitchTo(CameraTools& cameras, CameraType type) {
  const Node& idleFleet = *cameras.seaHangShipCamera;
  switch (type) {
    case CameraType::MysteriousSeaCamera: return cameras.SwitchMysteriousSeaCamera();
    case CameraType::MainRaidCamera: return cameras.SwitchMainRaidCamera();
    case CameraType::UnionCamera: return cameras.SwitchUnionCamera();
    case CameraType::WarChessCamera: return cameras.SwitchWarChessCamera();
    case CameraType::SeaTreasureCamera: return cameras.SwitchSeaTreasureCamera();
    case CameraType::HomelandOverviewCamera: return cameras.SwitchHomelandOverviewCamera();
    case CameraType::SeaHangShipCamera: return cameras.SwitchSeaHangShipCamera(idleFleet.Position(), idleFleet.Euler());
    default: return cameras.SwitchSceneCamera(false, true);
  }
}

SceneCharactorLight* FindFigureLight() { return First(FindAll<SceneCharactorLight>()); }

void Apply(SceneCharactorLight& light, const FigureLight& look) {
  light.ReceiveShadowFromScene = look.receivesShadow;
  light.CustomDirection = look.hasDirection;
  light.Direction = look.direction;
  light.CharactorLightColor = look.color;
  light.Intensity = look.intensity;
  light.UpdateProperty();
  light.UpdateKeyWord();
}

const TableSailorModel* ModelRow(int modelId) { return tableSailorModelDao.GetById(modelId); }
Vec3 OnGround(double x, double z) { return {static_cast<float>(x), 0, static_cast<float>(z)}; }
}

// Steps from the centre along the area's direction and looks back. With centre (10, 20), direction
// (0, 1) and seek_radius 3 it stands at (10, 23) and looks along (0, -1); ground at 5 puts it at
// height 7. The step is as long as seek_radius only for a direction of length 1.
std::optional<DialogUtils::Anchor> DialogUtils::SceneAreaToTransform(int sceneAreaId) {
  const auto* area = TableSceneBlo::GetTableSceneAreaById(sceneAreaId);
  if (!area) return {};
  const Vec3 way = OnGround(area->directionX, area->directionZ);
  Vec3 place = OnGround(area->centerX, area->centerZ) + way * static_cast<float>(area->seek_radius);
  place.y = TryGetGroundY(place).value_or(0) + usualHeight;
  return Anchor{place, -way};
}

// An NPC present in the scene counts with its real position and facing, otherwise its table row
// does. The area is needed in both cases, as the distance comes from it.
std::optional<DialogUtils::Anchor> DialogUtils::NpcToTransform(int npcId) {
  const auto* row = TableSceneBlo::GetTableSceneNpc(npcId);
  const auto* area = row ? TableSceneBlo::GetTableSceneArea(row->sceneId, row->positionId) : nullptr;
  if (!area) return {};
  const float distance = static_cast<float>(area->seek_radius), face = GetNpcModelHeight(npcId) * faceLevel;
  if (const Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId)) {
    const Vec3 facing = npc->Direction();
    return Anchor{npc->RealPosition() + facing * distance + Vec3::up * face, -facing};
  }
  const Vec3 facing = OnGround(row->directionX, row->directionZ);
  Vec3 place = OnGround(area->centerX, area->centerZ) + facing * distance;
  // The ground is sought below the camera's place, not below the NPC's.
  place.y = TryGetGroundY(place).value_or(0) + face;
  return Anchor{place, -facing};
}

// No distance is added here: the point lies above the unit itself. Units that are not characters
// give none.
std::optional<DialogUtils::Anchor> DialogUtils::RaidCopyUnitToTransform(std::string_view raidCopyUnitName) {
  const auto* unit = dynamic_cast<CharacterObj*>(StoryHelper::FindUnitByGameObjName(std::string(raidCopyUnitName)));
  if (!unit) return {};
  return Anchor{unit->RealPosition() + Vec3::up * GetModelHeight(unit->ModelId) * faceLevel, -unit->Direction()};
}

// It begins with what was seen, also where another camera than the scene's has filmed.
void DialogUtils::SwitchDialogCamera() {
  auto& cameras = CameraTools::Instance();
  // Type and camera are read before the switch, since afterwards the current one is the dialog's.
  const auto before = cameras.CurrentCameraType();
  const Camera* filming = cameras.GetCurrentCamera();
  cameras.SwitchDialogCamera();
  // A repeated call must not record the dialog camera as the earlier one, or the way back would
  // lead to the scene camera instead of, say, the raid's.
  if (before == CameraType::DialogCamera) return;
  The<FilmedBefore>().type = before;
  if (before != CameraType::SceneCamera) CameraTools::CopySettingsToCamera(filming, cameras._dialogCamera, false);
}

// Does nothing if another camera has taken over in the meantime.
void DialogUtils::CameraSwitchBack() {
  auto& cameras = CameraTools::Instance();
  if (cameras.CurrentCameraType() == CameraType::DialogCamera) SwitchTo(cameras, The<FilmedBefore>().type);
}

Camera* DialogUtils::GetDialogCamera() { return CameraTools::Instance()._dialogCamera; }

void DialogUtils::SaveSceneLightProperties() {
  auto& saved = The<SavedFigureLight>().light;
  // Cleared first, so that a scene without a figure light does not inherit the look saved in an
  // earlier one.
  saved.reset();
  if (const auto* light = FindFigureLight()) {
    saved = {light->ReceiveShadowFromScene, light->CustomDirection, light->Direction, light->CharactorLightColor,
             light->Intensity};
  }
  // Pushed even without a figure light; each save therefore needs one restore, which pops just as
  // unconditionally.
  SceneSHLight::PushCurrentState();
}

// Overwrites the light's look, so save it first. The light is given the reverse of dir, and no
// shadow from the scene.
void DialogUtils::SetupSceneLight(const Vec3& dir, const Color& color, float intensity) {
  if (auto* light = FindFigureLight()) Apply(*light, {false, true, -dir, color, intensity});
  SceneSHLight::DisableSHLight(false);
}

void DialogUtils::RestoreSceneLightProperties() {
  const auto& saved = The<SavedFigureLight>().light;
  if (auto* light = FindFigureLight(); light && saved) Apply(*light, *saved);
  SceneSHLight::PopCurrentState();
}

void DialogUtils::SetUIVisibility(bool visible) {
  EventManager::TriggerEvent(visible ? CommonEvent::On_DialogShowTownPage : CommonEvent::On_DialogHideTownPage);
}

// The ray falls from height 1000 to -1000 and meets only the ground layer. The height in worldPos
// is ignored; empty means no ground there.
std::optional<float> DialogUtils::TryGetGroundY(const Vec3& worldPos) {
  const auto hit = Cast({{worldPos.x, 1000, worldPos.z}, -Vec3::up}, 2000, groundMask);
  return hit ? std::optional(hit->point.y) : std::nullopt;
}

float DialogUtils::GetModelHeight(int modelId) {
  const auto* row = ModelRow(modelId);
  return row ? static_cast<float>(row->Height) : 0;
}

// A row's height is scaled: 1.8 at scale 1.5 gives 2.7. An unknown NPC counts as 2 high, but a
// known one with an unknown model as 0.
float DialogUtils::GetNpcModelHeight(int npcId) {
  const auto* row = TableSceneBlo::GetTableSceneNpc(npcId);
  return row ? GetModelHeight(row->modelId) * static_cast<float>(row->modelScale) : usualHeight;
}

// Images have no face and get an empty name. Only an NPC can have its own animation; models and
// NPCs without one share the default.
std::string DialogUtils::GetDefaultFaceAnimName(DialogActorType actorType, std::string_view actorName) {
  if (actorType != DialogActorType::Model && actorType != DialogActorType::Npc) return "";
  const bool isNpc = actorType == DialogActorType::Npc;
  const auto* row = isNpc ? TableSceneBlo::GetTableSceneNpc(text::ParseOr(actorName, 0)) : nullptr;
  const auto own = row ? row->defaultDialogFaceAniName : std::string_view();
  return own.empty() ? DialogConstDefine::DIALOG_ACTOR_DEFAULT_FACE_ANIM_NAME : std::string(own);
}

bool DialogUtils::SetupUiModelKitForModel(UIModelKit& kit, int modelId, Vec2 offset, float angle, float scale,
                                          std::string_view modelAniType) {
  const GameObj* player = GameObjManager::GetHostPlayer();
  // Without a host player the placeholder id itself is looked up.
  if (modelId == DialogConstDefine::DIALOG_MODELID_PLAYER && player) modelId = player->ModelId;
  const auto* row = ModelRow(modelId);
  kit.node.SetActive(row);
  if (!row) return false;
  // The offset is divided by the kit's own scale, and half the standing height is taken off to
  // centre the figure. Offset 30 at scale 10 with StandHeight 2 gives 30 / 10 - 1 = 2. A scale of
  // 0 counts as no offset instead of dividing by it.
  const Vec3 size = kit.node.LocalScale();
  kit.SetOffset({size.x != 0 ? offset.x / size.x : 0,
                 (size.y != 0 ? offset.y / size.y : 0) - static_cast<float>(row->StandHeight) / 2, 0});
  kit.SetModelAngle({0, angle, 0});
  kit.SetModelScale(scale);
  // Offset, angle and scale are set on every call; only a different resource or animation type
  // causes a load.
  if (kit.ModelRes() != row->ModelRes || kit.ModelAniType() != modelAniType) kit.SetModel(row->ModelRes, modelAniType);
  return true;
}

// The NPC's id goes into the animation type, such as "_npc7", so two NPCs sharing a model still
// count as different.
bool DialogUtils::SetupUiModelKitForNpc(UIModelKit& kit, int npcId, Vec2 offset, float angle, float scale) {
  const auto* row = TableSceneBlo::GetTableSceneNpc(npcId);
  if (!row || !SetupUiModelKitForModel(kit, row->modelId, offset, angle, scale, fmt::format("_npc{}", npcId))) {
    return false;
  }
  if (!row->defaultAniName.empty()) kit.modelAniName = std::string(row->defaultAniName);
  return true;
}

// The note comes on top of the limit: 12 characters with a limit of 5 become the first five and "
// ...(12 chars total)".
std::string DialogUtils::GetShortString(std::string_view text, size_t maxLength) {
  const size_t length = text::Length(text);
  if (length <= maxLength) return std::string(text);
  return fmt::format("{} ...({} chars total)", text::Cut(text, 0, maxLength), length);
}
