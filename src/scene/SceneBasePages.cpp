/*
 * Decides which pages, questions and messages are seen over the scene. `LoadUI` brings back the
 * earlier pages, removes those of other scenes, opens its own and hooks up the minimap and the
 * joystick; `UnloadUI` notes what was open and clears the screen. In between, the events bound in
 * `HearPages` report stories, plots and dialogs to `HidePagesFor`, which keeps each reason as a
 * bit and touches the screen when the first one comes or the last one goes. Pages with a stage of
 * their own are tracked apart, to control the culling of entities.
 */
#include "assets/ResourceManager.h"
#include "common/Events.h"
#include "common/SceneChecks.h"
#include "common/SettleWorld.h"
#include "data/Events.h"
#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/scenes/SceneExtraData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/chat/emojis/EmojiManager.h"
#include "features/friends/card/FriendTabPage.h"
#include "features/heroes/CharacterJoinOrLeave.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/pvp/Events.h"
#include "features/tasks/TaskLogic.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/core/Turns.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/IScenePage.h"
#include "scene/JoyStickManager.h"
#include "scene/minimap/MiniMapManager.h"
#include "scene/SceneFactory.h"
#include "startup/loading/MakeWay.h"
#include "startup/SystemMessageHandler.h"
#include "story/dialogs/DialogManager.h"
#include "story/Events.h"
#include "story/PlotManager.h"
#include "story/scripting/Story.h"
#include "ui/boxes/FallenWindow.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/boxes/ReadyFightWindow.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/Events.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/JoystickModule.h"
#include "ui/pages/PageManager.h"

namespace {
// Each reason is a bit of `pageHiders`, so several can hold at once: a story and a dialog make 5,
// and when the dialog ends 1 is left and the pages stay hidden. A further reason needs a free bit,
// such as 8.
enum PageHider { ByStory = 1, ByPlot = 2, ByDialog = 4 };
}

static void ShowCharacter(int heroId, bool isJoin) {
  const auto fill = [=](Node& effect) {
    if (auto* banner = effect.Get<CharacterJoinOrLeave>()) banner->SetData(heroId, isJoin);
  };
  UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_CharactorJoinOrLeave, nullptr, fill,
                                   UIEffectQueueId::CHARACTOR_JOIN_OR_LEAVE);
}

void SceneBase::HearPages() {
  using namespace CommonEvent;
  // This lifts the bit but leaves `hidingStories` alone; the next story message sets the bit from
  // that set again.
  On(On_ShowTownPage, [this](bool) { HidePagesFor(ByStory, false); });
  On(On_StoryMsg, &SceneBase::OnStory);
  On(On_PlotShowTownPage, [this] { HidePagesFor(ByPlot, false); });
  On(On_PlotHideTownPage, [this] { HidePagesFor(ByPlot, true); });
  On(On_DialogShowTownPage, [this] { HidePagesFor(ByDialog, false); });
  On(On_DialogHideTownPage, [this] { HidePagesFor(ByDialog, true); });
  On(On_NpcDialogStart, [this](int /*npcId*/, int /*dialogId*/) { OnNpcDialog(true); });
  On(On_NpcDialogEnd, [this](int /*npcId*/, int /*dialogId*/) { OnNpcDialog(false); });
  On(ON_PLOT_PRE_BEGIN, [this](int /*plotSeqId*/) { OnPlot(true); });
  On(ON_PLOT_END, [this](int /*plotSeqId*/) { OnPlot(false); });
  // A cancelled plot has to count as ended, or the messages that `OnPlot` holds back would stay
  // held.
  On(ON_PLOT_CANCELLED, [this](int /*plotSeqId*/) { OnPlot(false); });
  On(ON_STOP_PLOT, [] { PlotManager::Instance().SkipCurrentPlotSequences(true); });
  On(ON_STOP_DIALOG, [] { DialogManager::CloseCurrentModalDialog(); });
  On(On_ScenePageOpen, &SceneBase::OnScenePageOpen);
  On(On_ScenePageClose, &SceneBase::OnScenePageClose);
  On(CHECK_OTHER_PLAYER_FORMATION, &SceneBase::OpenFormationPage);
  On(CHECK_OTHER_PLAYER_INFO, &SceneBase::OpenFriendTabPage);
  On(On_PageOpen, [] {
    if (auto* joystick = JoystickModule::Find()) joystick->ResetJoystick();
  });
  On(CharactorJoin, [](int heroId) { ShowCharacter(heroId, true); });
  On(CharactorLeave, [](int heroId) { ShowCharacter(heroId, false); });
}

void SceneBase::LoadUI() {
  isUiLoaded = true;
  auto& pages = PageManager::Instance();
  // The history comes first, so that the loop can weed out the scene pages it brings back and
  // `OpenScenePage` can tell whether its own is among them.
  pages.RestoreHistory();
  for (const std::string_view name : SceneFactory::Instance().PageNames()) {
    if (name == PageName()) continue;
    if (pages.IsOpen(name)) pages.ClosePage(std::string(name), true);
    // A page can wait in the history without being open, so closing alone is not enough: it would
    // return once the page over it is closed.
    pages.RemoveHistory(name);
  }
  OpenScenePage();
  MiniMapManager::Instance().InitMiniMap(SceneID);
  RegisterJoyStick();
  TakeTurns({{"emojis", Do<&EmojiManager::LoadEmojiBundle>},
             {"rows of chats", Do<&ResourceManager::InitChatItemPool>},
             {"arrests", Do<&BountyHuntManager::CheckBountyHuntArrestState>}});
}

bool SceneBase::HasScenePage() const {
  const auto& pages = PageManager::Instance();
  return pages.IsOpen(PageName()) || Find(pages.History(), &PageParams::pageName, PageName());
}

void SceneBase::OpenScenePage() {
  auto& pages = PageManager::Instance();
  const std::string name(PageName());
  const bool isThere = std::ranges::count(EnteredPages(), name, &EnteredPage::name) > 0;
  // This must come before `ForceCloseAllUI`: when the scene page has come back with the history,
  // the pages restored over it are to stay.
  if (!isThere || HasScenePage()) return;
  pages.ForceCloseAllUI();  // those of a scene of another class, under which this one would be refused
  pages.OpenPage(name, {}, PageLayer::UI_Scene);
}

void SceneBase::UnloadUI() {
  // The exchange makes a second call stop here. When the program ends, the manager may be gone
  // before the scene, and then there is nothing left to clear.
  if (!std::exchange(isUiLoaded, false) || !PageManager::Exists()) return;
  // The pages are noted while they are still up; after `ClearScreen` there would be none to bring
  // back.
  PageManager::Instance().MarkHistory();
  UnRegisterJoyStick();
  ClearScreen();
}

void SceneBase::RegisterJoyStick() {
  JoyStickManager::Instance().RegisterJoyStick({this, &SceneBase::OnJoystickMoveStart},
                                               {this, &SceneBase::OnJoystickMove},
                                               {this, &SceneBase::OnJoystickMoveEnd});
}

void SceneBase::UnRegisterJoyStick() { JoyStickManager::Instance().UnRegisterJoyStick(); }

IScenePage* SceneBase::FindScenePage() const {
  // Null when the page is not there or is no `IScenePage`, so callers test the result.
  return PageManager::Exists() ? dynamic_cast<IScenePage*>(PageManager::Instance().FindPage(PageName())) : nullptr;
}

void SceneBase::ShowTownPage(bool show, bool useHideTween, bool immediately) {
  // Either flag alone skips the tween: `ShowTownPage(false)` passes true and false,
  // `ShowTownPage(false, false)` passes true and true.
  if (IScenePage* page = FindScenePage()) page->PlayHideTween(!show, immediately || !useHideTween);
}

void SceneBase::HideUIEffect() { EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect); }

// Somebody else waits for the answer, and not for long.
static bool CountsDown(const Node& box) {
  const auto* question = box.Get<MessageBoxWindow>();
  // A message box knows whether it runs out. The other two windows count as running out by being
  // there at all.
  return question ? question->AnswersItself() : box.Get<ReadyFightWindow>() || box.Get<FallenWindow>();
}

// Questions lie above what is told. Those that count down stay there; the others belong to what sleeps below it. While
// another page has the asker's place, `Question::ShowThoseOfAwake` hides them.
static void ShowQuestions(bool isShown) {
  struct Hidden {
    std::vector<Handle<Node>> boxes;
  };
  auto& hidden = The<Hidden>().boxes;
  // What was hidden last time is shown first, even if it is to be hidden again. Otherwise a second
  // hiding would find those boxes inactive, skip them and lose them from the list. A box may have
  // been destroyed meanwhile, hence the test of the handle.
  for (const auto& box : std::exchange(hidden, {})) {
    if (box) box->SetActive(true);
  }
  const Node* boxes = isShown ? nullptr : MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes);
  // The loop goes over a copy of the children, since switching a box off may run code that changes
  // the list.
  for (Node* box : boxes ? std::vector(boxes->Children()) : std::vector<Node*>()) {
    // A box that is already inactive was hidden by somebody else and must not be noted here, or it
    // would be shown later against their will.
    if (!box->Active() || CountsDown(*box)) continue;
    box->SetActive(false);
    hidden.emplace_back(*box);
  }
}

// A story waits for its plots. Behind the pages that it hides nobody can close the one that they wait for.
static void LetPlotsGoOn(bool areAwaited) {
  if (!TaskLogic::Instance().TownPagePausedPlotQueue) return;
  // While a story hides the pages the queue runs despite the pause. When the last such story is
  // over it stops again, as the town page still asks for it.
  ActionQueueManager::Instance().SetQueueActive(ActionQueueId::ACTION_QUEUE_PLOT_DEFAULT, areAwaited);
}

// Who knows of a reason to hide the pages says so here. What only waits for them would keep the player waiting.
void SceneBase::HidePagesFor(int reason, bool hide) {
  // From 2, hiding for reason 4 gives 6 and the screen stays as it is. Lifting 2 leaves 4, and
  // only lifting 4 gives 0 and shows the pages. Repeating a reason changes nothing.
  const int before = std::exchange(pageHiders, hide ? pageHiders | reason : pageHiders & ~reason);
  // The exclusive or tells whether the story's bit has changed. This stands before the return
  // below because a story can begin or end while a plot or dialog hides the pages anyway.
  if ((before ^ pageHiders) & ByStory) LetPlotsGoOn(hide);
  if (bool(before) == bool(pageHiders) || !PageManager::Exists()) return;
  ShowQuestions(!pageHiders);
  if (pageHiders) {
    PageManager::Instance().HideUI();
    MakeWay();
  } else {
    PageManager::Instance().ShowUI();
  }
}

void SceneBase::OnStory(const StoryMessage& told) {
  if (!told.m_story) return;
  // Any message other than the beginning of a story without visible UI takes that story out of the
  // set.
  const bool hides = told.m_story_msg == StoryMsgId::StoryBegin && !told.m_story->settings.uiVisible;
  if (hides) {
    hidingStories.insert(told.m_story);
  } else {
    hidingStories.erase(told.m_story);
  }
  // Stories may overlap: if A and B both hide the pages and A ends, B is still in the set and the
  // bit stays. The pointers are only compared, so a finished story is not read through them.
  HidePagesFor(ByStory, !hidingStories.empty());
}

void SceneBase::OnNpcDialog(bool isOpen) {
  ShowTownPage(!isOpen);
  if (IScenePage* page = FindScenePage(); page && CommonMethod::IsPlayerInMatchState()) page->SetLadderPropWin(!isOpen);
}

void SceneBase::OnPlot(bool isPlaying) {
  // This is a flag and not a count: a repeated beginning or a second end stops here, so `Hide` and
  // `Show` take turns.
  if (std::exchange(isBehindPlot, isPlaying) == isPlaying) return;
  SystemMessageHandler::SetQueueActive(!isPlaying);
  if (isPlaying) {
    MessageBoxManager::Hide();
  } else {
    MessageBoxManager::Show();
  }
}

void SceneBase::OnScenePageOpen(const std::string& pageName) {
  openScenePages.insert(pageName);
  RefreshEntityCull();
}

void SceneBase::OnScenePageClose(const std::string& pageName) {
  openScenePages.erase(pageName);
  RefreshEntityCull();
}

void SceneBase::RefreshEntityCull() const {
  // The switch is global and holds the last value written, so a change of `isBehindBattle` or of
  // the set takes effect only when this is called afterwards.
  SceneExtraData::GlobalDisableEntityCull = isBehindBattle || !openScenePages.empty();
}

void SceneBase::OpenFormationPage() {
  if (Me().otherPlayerData && Me().otherPlayerData->formationData)
    OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::OTHER});
}

void SceneBase::OpenFriendTabPage() {
  static const std::string pageNames[] = {"FriendTabPage", "FriendTabPageBlack", "FriendTabPageNoMap"};
  auto& login = Root().login;
  const auto& other = Me().otherPlayerData;
  // The types count from 1: type 1 gives index 0, `FriendTabPage`, and type 3 gives index 2,
  // `FriendTabPageNoMap`. The null test below covers a type that has no page.
  const auto* pageName = At(pageNames, std::to_underlying(login.friendTabPageParam.pageType) - 1);
  if (!other || !pageName) return;
  // `clickInfo` and `isTransfing` are taken out of `login` and reset there, so that the next card
  // does not inherit them. The return above leaves them in place when no card opens.
  const UIPlayerInfoMenu menu{.playerId = other->playerId,
                              .serverId = other->serverId,
                              .playerName = other->playerName,
                              .level = other->playerLv,
                              .fightPower = other->fightPower,
                              .icon = other->icon,
                              .unionName = other->unionName,
                              .isSuccorRobot = other->isSuccorRobot,
                              .clickInfo = std::exchange(login.unionMemberInfo, {}),
                              .isTransfing = std::exchange(login.isTransfing, false)};
  PageManager::Instance().OpenPage(*pageName, PlayerCardParams{login.friendTabPageParam, menu}, PageLayer::UI_Normal);
}
