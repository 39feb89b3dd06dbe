/*
 * Makes what stands between the camera and the player see-through, and later gives it back its
 * materials. Each pass builds a new set: nodes still in the way move over with the materials saved
 * at first, new ones are faded, and those left in the old set are restored.
 */
#include "render/cameras/CameraCullTool.h"

#include "base/Log.h"
#include "engine/space/Cast.h"
#include "engine/templates/Class.h"

static Class<CameraCullTool> cameraCullToolEntry{"CameraCullTool"};

// The ray begins as far behind the camera as the character is before it, so that what the camera stands in is hit too.
void CameraCullTool::OnBeforeCull() {
  if (!mainPlayer) return RestoreAll();
  const Vec3 own = node.Position(), way = mainPlayer->Position() - own;
  Occluders blocking;
  // With the character 10 away, the ray starts 10 behind the camera and runs for 20, so it ends at
  // the character.
  for (const RayHit& hit : CastAll({own - way, Normalize(way)}, 2 * Length(way), 1 << layers::Occluders)) {
    // Fading a node twice would save its faded materials as the originals.
    if (blocking.contains(hit.node)) continue;
    auto known = currentOcclusion.extract(hit.node);
    if (known) {
      blocking.insert(std::move(known));
    } else {
      blocking.emplace(hit.node, Fade(*hit.node));
    }
  }
  RestoreAll();
  currentOcclusion = std::move(blocking);
}

Renderer::MaterialList CameraCullTool::Fade(const Node& occluder) {
  static const PropertyId color = "_Color";
  auto* renderer = occluder.Get<Renderer>();
  if (!renderer) {
    Log::Error("Occlusion error {}", occluder.Name());
    // The empty list is still stored, so the error is not logged again while the node stays in the
    // way, and Restore skips it.
    return {};
  }
  const auto saved = renderer->SharedMaterials();
  auto faded = saved;
  for (auto& material : faded) {
    // Copied, because other objects may share the original and would fade too.
    material = material ? std::make_shared<Material>(*material) : std::make_shared<Material>();
    material->SetShader(Shader::Find("Legacy Shaders/Transparent/Diffuse"));
    material->SetQueue(-1);
    material->SetColor(color, {1, 1, 1, 0.3f});
  }
  renderer->SetSharedMaterials(std::move(faded));
  return saved;
}

void CameraCullTool::Restore(Occluders& occluders) {
  for (auto& [occluder, materials] : std::exchange(occluders, {})) {
    // The node may have been destroyed while it was faded.
    auto* renderer = occluder ? occluder->Get<Renderer>() : nullptr;
    if (renderer && !materials.empty()) renderer->SetSharedMaterials(materials);
  }
}
