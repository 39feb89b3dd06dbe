/*
 * Answers from the managers' present state and stores nothing, so an answer holds only until the
 * next frame. IsInTown joins all the other questions.
 */
#include "kit/game/Whereabouts.h"

#include "engine/widgets/Graphic.h"
#include "network/NetworkDriver.h"
#include "scene/objects/GameObjManager.h"
#include "startup/stages/GameStageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

bool IsPlaying() {
  const auto* stage = GameStageManager::Instance().CurrentStage();
  return stage && stage->Type() == StageType::World && NetworkDriver::Instance().SocketIsConnected();
}

std::string PageNow() {
  // Exists is asked first, so this also works before there is a page manager; an empty name means
  // no page.
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return page ? page->Name() : "";
}

static bool IsAsked() {
  using enum MessageBoxManager::Group;
  return std::ranges::any_of(std::array{Boxes, FatalBoxes}, [](auto group) {
    const Node* boxes = MessageBoxManager::ParentOf(group);
    return boxes && !boxes->Children().empty();
  });
}

static bool IsHeldBack() {
  const Node* masks = MessageBoxManager::ParentOf(MessageBoxManager::Group::Masks);
  const GameObj* player = GameObjManager::GetHostPlayer();
  // A player who is missing counts as held back, like one who is dead, and the test for null has
  // to come before InState.
  return (masks && masks->GetBelow<Graphic>()) || !player || player->InState(PostureState_Death);
}

bool IsInTown() { return IsPlaying() && PageNow() == "TownPage" && !IsAsked() && !IsHeldBack(); }
