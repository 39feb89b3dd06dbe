#include "platform/device/GameExit.h"

#include "base/Text.h"
#include "engine/input/Input.h"
#include "engine/input/Presses.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/Class.h"
#include "platform/PlatformSDK.h"
#include "startup/GameMain.h"
#include "startup/login/views/LoginTexts.h"
#include "startup/notices/AnnounceManager.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static Class<GameExit> gameExitEntry{"GameExit"};

static bool Closes(const Node& pressable) {
  return pressable.Get<CloseMark>() || text::Lower(pressable.Name()).starts_with("close");  // pages without an outline
}

// Like a reward that still flies in. What the page of a scene keeps hidden is for the end of the game there.
static bool WillHaveWayOut() {
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return page && page->IsActive() && page->Layer() == PageLayer::UI_Normal && !page->ShowScene() &&
         page->node.GetBelow<CloseMark>(true);
}

// One that has slid off the screen has nothing above it.
static bool IsCovered(const Node& button) {
  const Node* above = nullptr;
  return !PointToPress(button, button, button.rect->Area(), &above) && above;
}

// By its own button, since a page may have something to ask or to keep. One that lies below a mask waits for it. False
// where nothing is open.
static bool CloseTopmostPage() {
  const auto shown = PressablesShown() | std::views::reverse;
  const auto button =
      std::ranges::find_if(shown, Closes, [](const Pressable& each) -> const Node& { return *each.node; });
  if (button == shown.end())
    return WillHaveWayOut() ||
           std::ranges::any_of(TakingPresses(), [](const Node* each) { return Closes(*each) && IsCovered(*each); });
  PressAt((*button).point);
  return true;
}

void GameExit::OnFrame() {
  if (!The<Input>().WentUp(Key::Escape)) return;
  if (AnnounceManager::Instance().CurWeb()) return AnnounceManager::Instance().CloseWeb();
  if (boxObj) return DestroyNow(std::exchange(boxObj, nullptr).Get());
  if (CloseTopmostPage()) return;
  if (PlatformSDK::IsSupportExit() && PlatformSDK::IsHaveExitDialog()) return PlatformSDK::Exit();
  Ask();
}

void GameExit::Ask() {
  auto* box = MessageBoxManager::CreateMessageBox({.title = T(LoginText::Exit),
                                                   .content = T(LoginText::ReallyExit),
                                                   .callback = IfConfirmed(&GameExit::Leave),
                                                   .boxType = BoxType::TwoButtom});
  if (!box) return;
  box->node.SetParent(MessageBoxManager::ParentOf(MessageBoxManager::Group::FatalBoxes), Keep::Local);
  boxObj = box->node;
}

void GameExit::Leave() {
  if (PlatformSDK::IsSupportExit()) return PlatformSDK::Exit();
  TheEngine().Quit();
}
