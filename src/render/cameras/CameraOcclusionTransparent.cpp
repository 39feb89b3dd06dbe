/*
 * Shows the player behind scenery in two ways. Every few frames a ray finds the occluders, whose
 * first materials are swapped for see-through copies until the ray no longer hits them. Around
 * each picture of this camera, shader globals carry the player's place on the screen and are
 * cleared afterwards. `m_cachedRender` says which nodes are faded and `m_cachedMat` holds what
 * their meshes wore, so fading and restoring must keep both in step.
 */
#include "render/cameras/CameraOcclusionTransparent.h"

#include "base/Clock.h"
#include "engine/cameras/Camera.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/space/Cast.h"
#include "engine/templates/Class.h"
#include "render/pipeline/RenderDepth.h"
#include "render/tools/ShaderLoadHelper.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"
#include "startup/device/ShaderLODManager.h"

static Class<CameraOcclusionTransparent> cameraOcclusionTransparentEntry{"CameraOcclusionTransparent"};
static Class<CameraTransparentObjAlpha> cameraTransparentObjAlphaEntry{"CameraTransparentObjAlpha"};

namespace {
const PropertyId heroId("_Hero"), feetId("_HeroFeet");
constexpr int framesBetweenCasts = 5;
constexpr float castsFromBehind = 10;  // so that what the camera stands in is hit too

// Only the sea of the Kra scenes reads the depth of scenery.
RenderDepth* DepthOf(const Node& part) {
  return SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_KRA ? part.Get<RenderDepth>() : nullptr;
}
}

Vec3 CameraOcclusionTransparent::GetPlayerObjPos() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  return player ? player->Position() : Vec3{};
}

void CameraOcclusionTransparent::OnFrame() {
  if (TheClock().frame % framesBetweenCasts != 0) return;
  const Ray ray{node.Position() - node.Forward() * castsFromBehind, node.Forward()};
  const Vec3 feet = GetPlayerObjPos();
  // The direction is the camera's view; the player only sets the length. It ends half a unit above
  // the feet, so scenery further off is not faded.
  auto hits = CastAll(ray, Distance(ray.origin, feet + Vec3::up * 0.5f), Mask);
  constexpr float step = 0.4f;
  // With feet at height 2, hits below 2.4 are dropped.
  std::erase_if(hits, [&](const RayHit& hit) { return hit.point.y < feet.y + step; });  // what one walks on
  if (hits.empty()) return RestoreTransparentRenderers();

  // Occluders that are no longer hit get their materials back before new ones fade. A node
  // destroyed meanwhile matches no hit and just leaves the list.
  std::erase_if(m_cachedRender, [&](const Handle<Node>& occluder) {
    if (std::ranges::find(hits, occluder, &RayHit::node) != hits.end()) return false;
    RestoreTransparentRender(occluder);
    return true;
  });
  for (const RayHit& hit : hits) {
    // Fading a node twice would save the see-through copies as its originals. Fade lists the node
    // at once, so two hits on one node are harmless too.
    if (std::ranges::find(m_cachedRender, hit.node) == m_cachedRender.end()) Fade(*hit.node);
  }
}

// Only this camera's picture opens.
void CameraOcclusionTransparent::OnBeforeCull() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  const auto* camera = player ? node.Get<Camera>() : nullptr;
  if (!camera) return;
  const Vec3 feet = player->RealPosition(), seen = camera->WorldToViewport(feet + Vec3::up);
  TheShaderGlobals().SetNumber(feetId, feet.y);
  // Behind the camera there is no place to open. The last number scales size by depth: with a 60
  // degree perspective it is about 0.866, so one unit at depth 10 covers about 0.087 of the
  // picture's height.
  if (seen.z > 0) TheShaderGlobals().SetVector(heroId, {seen.x, seen.y, seen.z, camera->Projection()(1, 1) / 2});
}

void CameraOcclusionTransparent::OnAfterRender() { TheShaderGlobals().SetVector(heroId, {}); }

void CameraOcclusionTransparent::Fade(Node& occluder) {
  m_cachedRender.emplace_back(occluder);
  const auto* ownTint = occluder.Get<CameraTransparentObjAlpha>();
  for (Node* part : occluder.Children()) {
    auto* renderer = part->Get<MeshRenderer>();
    if (!renderer) continue;
    // The originals stay in the cache while this copy of the list is changed.
    auto materials = m_cachedMat[renderer] = renderer->SharedMaterials();
    // A mesh with no material still gets a first slot to fade; further slots keep what they had.
    if (materials.empty()) materials.emplace_back();
    if (!materials.front()) materials.front() = std::make_shared<Material>();
    materials.front() = SeeThrough(*materials.front(), ownTint ? *ownTint->alphaColor : *TransparentColor);
    renderer->SetSharedMaterials(std::move(materials));
    if (auto* depth = DepthOf(*part)) depth->RemoveRenderer();
  }
}

// Builds a new material, because the original may be shared with meshes that must stay solid. If
// the shader is not found, the copy keeps its own shader and queue and changes only its values.
std::shared_ptr<Material> CameraOcclusionTransparent::SeeThrough(const Material& own, const Color& tint) const {
  static const PropertyId color = "_Color", tile = "_TileTex", cutoff = "_Cutoff";
  const auto shader = ShaderLoadHelper::FindOrBuiltIn(TransparentShaderName);
  auto copy = std::make_shared<Material>();
  copy->CopyValues(own);
  copy->SetShader(shader ? ShaderLODManager::Instance().AdpateShader(shader) : own.Shader());
  if (shader) copy->SetQueue(-1);
  copy->SetColor(color, tint);
  if (*tileTex) copy->SetTexture(tile, tileTex);
  // Lowered along with the alpha, so that fading does not push pixels under the cutoff: 0.5 at
  // alpha 0.4 becomes 0.2.
  copy->SetNumber(cutoff, own.Has(cutoff) ? own.Number(cutoff) * TransparentColor->a : 0);
  return copy;
}

void CameraOcclusionTransparent::RestoreTransparentRender(const Node* render) {
  if (!render) return;
  for (Node* part : render->Children()) {
    auto* renderer = part->Get<MeshRenderer>();
    // Taking the entry out of the cache makes a second restore do nothing. Children without a
    // saved list are passed over.
    auto saved = m_cachedMat.extract(renderer);
    if (!saved) continue;
    renderer->SetSharedMaterials(std::move(saved.mapped()));
    if (auto* depth = DepthOf(*part)) depth->UpdateRenderer();
  }
}

void CameraOcclusionTransparent::RestoreTransparentRenderers() {
  for (const auto& occluder : std::exchange(m_cachedRender, {})) RestoreTransparentRender(occluder);
  // Drops what was saved for meshes that vanished while faded.
  m_cachedMat.clear();
}
