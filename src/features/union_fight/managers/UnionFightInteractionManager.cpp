/*
 * Turns a tap into calls on the handlers under it. Init places a panel with CheckClickObj as its
 * callback; the check casts a ray from the current camera, gathers handlers from the nodes it hits
 * and offers them one shared event until one discards it.
 */
#include "features/union_fight/managers/UnionFightInteractionManager.h"

#include "engine/space/Cast.h"
#include "features/union_fight/views/hud/UFEventPanal.h"
#include "render/cameras/CameraTools.h"

void UnionFightInteractionManager::Init() {
  if (!Inited()) panel = UFEventPanal::Place({this, &UnionFightInteractionManager::CheckClickObj});
}

void UnionFightInteractionManager::UnInit() {
  if (const auto old = std::exchange(panel, nullptr)) DestroyNow(&old->node);
}

bool UnionFightInteractionManager::CheckClickObj(Vec2 clickPos) const {
  constexpr float reach = 500;
  constexpr int mask = 1 << layers::Models | 1 << layers::Ships;
  Camera* camera = CameraTools::Exists() ? CameraTools::Instance().GetCurrentCamera() : nullptr;
  // Both switches start as false, so taps do nothing until they are set.
  if (!Inited() || !EnableInteraction || !EnableClickObj || !camera) return false;
  std::vector<IUFClickHandler*> handlers;
  for (const RayHit& hit : CastAll(camera->ScreenToRay(clickPos), reach, mask)) {
    if (auto* handler = hit.node ? hit.node->Get<IUFClickHandler>() : nullptr) handlers.push_back(handler);
  }
  // The highest comes first, so 1000 goes before 0; equals keep the order of the cast.
  std::ranges::stable_sort(handlers, std::greater(), &IUFClickHandler::UFHandlerPriority);
  UFClickEvent click;
  for (auto* handler : handlers) {
    handler->HandleUFClickEvent(click);
    if (click.Discarded()) break;
  }
  // True even if no handler discarded the event: it tells that one was found.
  return !handlers.empty();
}
