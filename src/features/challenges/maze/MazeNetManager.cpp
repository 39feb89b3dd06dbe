/*
 * Turns the maze's camping messages into a page and two events, and sends the player's camp
 * action, question for rewards and wish to leave. The requests await no answer here; whoever needs
 * one must listen for its message, as MazeRewardPage does.
 */
#include "features/challenges/maze/MazeNetManager.h"

#include "features/mysterious_sea/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<MazeNetManager> mazeNetManagerEntry;

void MazeNetManager::Listen() {
  On([](const msg::SCMazeCampingInit&) { OpenPage("CampPage"); });
  On([](const msg::SCMazeCampingStart& told) {
    EventManager::TriggerEvent(CommonEvent::ON_MAZE_CAMP_START, told.memberCampingInfo);
  });
  On([](const msg::SCMazeCampingEnd&) { EventManager::TriggerEvent(CommonEvent::ON_MAZE_CAMP_END); });
}

void MazeNetManager::RequestCampingAction(msg::MazeCampingActionEnum action) {
  Ask(msg::CSMazeCampingActionConfirm{.action = action});
}
void MazeNetManager::RequestGetRewards() { Ask(msg::CSMazeGetRewards{}); }
void MazeNetManager::RequestQuit() { Ask(msg::CSMazeQuit{}); }
