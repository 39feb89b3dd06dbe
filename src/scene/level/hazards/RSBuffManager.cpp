/*
 * Keeps the buffs on the player: an added buff runs at once, and the update drops those that are
 * over.
 */
#include "scene/level/hazards/RSBuffManager.h"

#include "scene/level/hazards/RSBuff.h"

void RSBuffManager::AddRSBuff(const std::shared_ptr<RSBuff>& buff) {
  if (!buff) return;
  std::erase_if(BuffList, [&](const auto& known) { return known->BuffId() == buff->BuffId(); });
  BuffList.push_back(buff);
  buff->ExcuteBuff();
}

void RSBuffManager::RemoveBuff(const Player*, int buffId) {
  const auto found = std::ranges::find(BuffList, buffId, &RSBuff::BuffId);
  if (found == BuffList.end()) return;
  // This copy keeps the buff alive once its entry is erased.
  const auto buff = *found;
  BuffList.erase(found);
  buff->OnRemoveBuff();
}

void RSBuffManager::Update() {
  const auto running = BuffList;  // who hears of a hit may change the list
  for (auto buff = running.rbegin(); buff != running.rend(); ++buff) {
    (*buff)->Update();
    // Erasing tells whether the buff was still listed, so one that was removed during its own
    // update does not get `OnRemoveBuff` again.
    if ((*buff)->IsBuffOver() && std::erase(BuffList, *buff)) (*buff)->OnRemoveBuff();
  }
}
