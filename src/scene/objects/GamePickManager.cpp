/*
 * Finds gathering spots and handles a click on one. A click passes checks for availability, skill
 * and energy, then either opens the mini game or asks the server to gather. Removal goes through
 * DestroyObj, which may let the spot fade before the base class takes it away.
 */
#include "scene/objects/GamePickManager.h"

#include "base/AnyOf.h"
#include "features/mini_games/BoxQTEParams.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/SceneResourceBlo.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

Resource* GamePickManager::FindNearestResource(const Vec3& position, float radius) const {
  Resource* nearest = nullptr;
  for (Resource* resource : Objects()) {
    const float distance = resource->GroundDistanceTo(position);
    // The radius shrinks to the best so far: with 10, distances 9, 4, 6 give the one at 4. Of two
    // equally near, the first stays.
    if (distance >= radius) continue;
    nearest = resource;
    radius = distance;
  }
  return nearest;
}

Resource* GamePickManager::FindRandomResByResDetailId(int detailId, const Vec3& position, float radius) const {
  auto near = AllByTableId(detailId);
  std::erase_if(near, [&](Resource* one) { return !one->IsAvailable() || one->GroundDistanceTo(position) > radius; });
  return near.empty() ? nullptr : AnyOf(near);
}

std::vector<int> GamePickManager::FindResSceneIdByResType(int resType) {
  std::vector<int> sceneIds;
  for (const auto* spot : SceneResourceBlo::GetAllResources()) {
    if (spot->type == resType && !std::ranges::count(sceneIds, spot->sceneId)) sceneIds.push_back(spot->sceneId);
  }
  return sceneIds;
}

void GamePickManager::OnClickResource(Resource& resource) {
  if (!resource.IsAvailable()) return;
  // Botting ends even if the click then fails for want of skill or energy.
  if (LogicBotManager::bottingState()) LogicBotManager::breakDownBotting();
  if (NeedsMoreSkill(resource)) return;
  if (!resource.HasPlayerEnergy()) return Tip(TableTextBlo::GetModuleText("collecting_pause1"));
  if (resource.tableSceneRes && resource.tableSceneRes->isMiniGame == 1) {
    return OpenPage("TaskPickBoxQTEPage", BoxQTEParams{resource.tableSceneRes, resource.GUID});
  }
  Tell(msg::CSSceneGather{.guid = resource.GUID});
}

bool GamePickManager::NeedsMoreSkill(const Resource& resource) {
  // A level equal to the spot's is enough.
  if (resource.PlayerSkillLevel() >= resource.Level) return false;
  const std::string skill = TableTextBlo::GetModuleText(fmt::format("get_title_col{}", resource.type()));
  Tip(text::Format(TableTextBlo::GetModuleText("collecting_txt1"), skill, resource.Level));
  return true;
}

void GamePickManager::RefreshTaskStates() {
  for (Resource* resource : Objects()) resource->RefreshTaskState();
}

void GamePickManager::DestroyObj(int64_t guid, DestroyReason reason) {
  Resource* resource = FindObject(guid);
  // Holds the GUID and not the pointer, as it may run later, when the object could be gone. Naming
  // the base version keeps it from starting another fade.
  const auto destroy = [=, this] { GameObjManager::DestroyObj(guid, reason); };
  // Whatever cannot fade is destroyed at once.
  if (!resource || resource->GatheredRemainder > 0 || !resource->FadeOut(destroy)) destroy();
}
