/*
 * Keeps a cell for each robot in the player's team and lets it speak at its own pace. Team updates
 * add and remove cells, OnFrame hands them the time passed, and a cell picks a random phrase when
 * the last one has run out. The words leave as events with the robot's GUID.
 */
#include "features/tasks/pages/TeamTaskRobotBubbleManager.h"

#include "base/AnyOf.h"
#include "base/Clock.h"
#include "features/tasks/Events.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableTeamTaskSuccorBubble.h"

void TeamTaskRobotBubbleCell::Update(float seconds) {
  if (!target) {
    // This is tried at each frame until the robot is found, and no time is counted before that.
    if (playerId > 0) target = GamePlayerManager::Instance().FindObject(playerId);
    return;
  }
  elapsedTime += seconds;
  // The duration starts at 0, so the first phrase comes with the first time counted. After a
  // phrase of 5 the next waits until more than 5 have passed.
  if (elapsedTime <= duration) return;
  elapsedTime = 0;
  RandomPlayBubble();
}

void TeamTaskRobotBubbleCell::RandomPlayBubble() {
  const auto phrases = tableTeamTaskSuccorBubbleDao.CacheList();
  if (phrases.empty()) return;
  const auto& phrase = *AnyOf(phrases);
  duration = phrase.duration;
  EventManager::TriggerEvent(CommonEvent::On_Call_PlayUI_Bubble, target->GUID, std::string(phrase.content),
                             phrase.isSynShowInUI == 1);
}

void TeamTaskRobotBubbleCell::Destroy() {
  if (target) EventManager::TriggerEvent(CommonEvent::On_Call_PlayUI_Bubble_End, target->GUID);
  target = nullptr;
}

void TeamTaskRobotBubbleManager::Initialize() {
  // Starting from nothing keeps a repeated call from doubling cells.
  Uninitialize();
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &TeamTaskRobotBubbleManager::OnUpdateTeamInfo);
}

void TeamTaskRobotBubbleManager::Uninitialize() {
  session.End();
  for (auto& cell : cells) cell.Destroy();
  cells.clear();
}

void TeamTaskRobotBubbleManager::OnFrame() {
  for (auto& cell : cells) cell.Update(TheClock().delta);
}

void TeamTaskRobotBubbleManager::OnUpdateTeamInfo() {
  const auto robots = TeamTools::GetTeamSuccorRobots();
  if (robots.empty()) return cells.clear();
  // Cells of robots that stay are kept with their timers, so a team update doesn't set everyone
  // talking at once.
  std::erase_if(cells, [&](TeamTaskRobotBubbleCell& cell) {
    const bool hasLeft = !Find(robots, &msg::TeamMember::playerId, cell.playerId);
    if (hasLeft) cell.Destroy();
    return hasLeft;
  });
  for (const auto& robot : robots) {
    if (!Find(cells, &TeamTaskRobotBubbleCell::playerId, robot->playerId)) cells.emplace_back(robot->playerId);
  }
}
