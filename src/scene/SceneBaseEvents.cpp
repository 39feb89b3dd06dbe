/*
 * Answers the scene events that taps, dialogs and the server raise with a bag of arguments.
 * `HearSceneEvents` binds each row of `sceneEventActions` to the visit. Many of the actions find
 * their object through `SubjectOf`, read the rest from the arguments, and then open a dialog or
 * page, start a walk or send a request. The challenge of the bounty boss is bound apart from the
 * table, since it has to remember when it was last sent.
 */
#include "common/Walks.h"
#include "data/union/UnionData.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "features/tasks/TaskLogic.h"
#include "features/union/manor/UnionManor.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/collection.h"
#include "protocol/union_buildings.h"
#include "queries/TableSceneBlo.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Npc.h"
#include "scene/SceneManager.h"
#include "story/dialogs/DialogHelper.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using CommonMethod::GetSceneEventArg;

namespace {
// The object that was tapped, who speaks in the open talk, or the one that the server names.
GameObj* SubjectOf(const SceneEventArgs& args) {
  // The order is the priority: a tapped object is taken before the speaker. A value that is not a
  // `GameObj` is passed over, and the search goes on.
  for (const char* name : {"clickObj", DialogConstDefine::DIALOG_EVENT_ARG_TALKEROBJ}) {
    const Any* named = CommonMethod::FindSceneEventArg(args, name, false);
    if (named && named->Is<GameObj>()) return named->Get<GameObj>();
  }
  // The result may be null, so whoever calls this has to test it before use.
  return GameObjManager::FindObjectScanAll(GetSceneEventArg<int64_t>(args, "__guid__"));
}

void OpenDialogOfEvent(const SceneEventArgs& args) {
  DialogHelper::OpenDialog(GetSceneEventArg<int>(args, "Dialogid"));
}

// Whoever reads a page when they arrive reads on, and the talk waits with the plots.
void OpenNpcDialogOfEvent(const SceneEventArgs& args) {
  // The NPC is kept by handle and the number of the talk is read now, because the queue may run
  // this later, when `args` is gone and the NPC may be too. An object that is no `Npc` gives null,
  // and no talk opens.
  const auto begin = [npc = Handle(dynamic_cast<Npc*>(SubjectOf(args))),
                      talk = GetSceneEventArg<int>(args, "Dialogid")] {
    if (npc) DialogHelper::OpenNpcDialog(npc->npcId, talk);
  };
  // With a dialog already open the player is not reading a page, so the next talk follows at once
  // even while the plot queue is paused.
  const bool isReading = TaskLogic::Instance().TownPagePausedPlotQueue && !DialogHelper::IsDialogOpen();
  if (!isReading) return begin();
  ActionQueueManager::Instance().EnqueueAction(begin, ActionQueueId::ACTION_QUEUE_PLOT_DEFAULT);
}

void OpenShopDialogOfEvent(const SceneEventArgs& args) {
  const auto* npc = dynamic_cast<Npc*>(SubjectOf(args));
  // Without an NPC the shop dialog still opens, with 0 in place of the number.
  DialogHelper::OpenSeaAreaShopDialog(npc ? npc->npcId : 0, GetSceneEventArg<int>(args, "Dialogid"));
}

// Just the pointer is kept, so `page` has to outlive the callback. String literals do.
Callback<void()> Opening(const char* page) {
  return [page] { OpenPage(page); };
}

void RenameUnion() {
  const bool isPresident = Data<UnionData>().identity == msg::UnionPlayerType::UNION_PRESIDENT;
  if (isPresident) {
    OpenPage("ChangeUnionNamePage");
  } else {
    Tip(T("ModifyUnionNameTips"));
  }
}

void OpenUnionDialogOfEvent(const SceneEventArgs& args) {
  const auto* npc = dynamic_cast<Npc*>(SubjectOf(args));
  if (!npc) return;
  // Texts and callbacks belong together by position: the first text runs the first callback. Keep
  // both lists equally long and in the same order. These two are for a player whose `unionId` is
  // 0.
  DialogChoices choices{{T("UnionJoin"), T("UnionCreate")}, {Opening("UIUnionListPage"), Opening("CreateUnionPage")}};
  if (Data<UnionData>().unionId != 0) {
    choices = {{T("UnionEnter"), T("UnionRename")}, {[] { UnionManor::EnterUnion(); }, &RenameUnion}};
  }
  DialogHelper::OpenNpcDialog(npc->npcId, GetSceneEventArg<int>(args, "Dialogid"), std::move(choices));
}

void OnSceneEventOpenPage(const SceneEventArgs& args) {
  const auto condition = GetSceneEventArg<std::string>(args, "condition");
  const auto& switches = SwitchManager::Instance();
  // An empty condition lets the page open without asking. A named switch that is off shows its tip
  // instead, and no page opens.
  if (!condition.empty() && !switches.GetSwitchStates(condition)) return switches.CreateMessagePropTips(condition);
  PageManager::Instance().OpenPage(GetSceneEventArg<std::string>(args, "pageName"),
                                   GetSceneEventArg<std::string>(args, "pageArgs"), PageLayer::UI_Normal);
}

void ChallengeMonster(const SceneEventArgs& args) {
  if (const GameObj* monster = SubjectOf(args)) NetSceneReference::SendScenePreBattle(monster->GUID);
}

void TransferByEvent(const SceneEventArgs& args) {
  const int sceneId = GetSceneEventArg<int>(args, "sceneId");
  if (!NetSceneReference::IsCanTransferScene(sceneId)) return;
  CommonMethod::Transfer2SceneWithBar(sceneId, {}, true, false);  // or an errand would lead back at once
}

// A talk that ends with these words still hides who says them.
Routine Say(Handle<GameObj> speaker, std::string words, float seconds) {
  // The limit is fixed before the wait. Started at 20.0, the words come as soon as the speaker is
  // visible, or just after 21.0 if it is still hidden. If the speaker is gone, the wait ends early
  // and nothing is said.
  const double deadline = TheClock().time + 1;
  co_await Until{[=] { return !speaker || speaker->visible() || TheClock().time > deadline; }};
  if (speaker) speaker->PlayBubble(words, seconds);
}

void PlayBubbleOfEvent(const SceneEventArgs& args) {
  const auto words = T(GetSceneEventArg<std::string>(args, "text"));
  // This runs on the general manager and not on the scene's `Run`, so the end of the visit does
  // not stop it by itself. The handle in `Say` covers a speaker who is removed meanwhile.
  CoroutineManager::Instance().Run(Say(SubjectOf(args), words, GetSceneEventArg<float>(args, "time")));
}

void AutoGoByEvent(const SceneEventArgs& args) { CommonMethod::AutoGoToNpc(GetSceneEventArg<int>(args, "npcId")); }

// These have no request of their own. What came from the server is not sent back.
template <GameEvent<SceneEventArgs> event>
void PassToServer(const SceneEventArgs& args) {
  // The template knows the event by its number, but the request wants the name, so the table is
  // searched by `eventId`.
  const auto* row = Find(tableSceneEventDao, &TableSceneEvent::eventId, event.number);
  if (row && !args.Has("__guid__")) NetSceneReference::SendSceneTriggerEvent(std::string(row->eventName), "");
}

constexpr int unionTaskType = 4001;

// An event that needs no memory of its own gets a row here. The second half is a plain function
// pointer, so a lambda fits as long as it captures nothing. Events may share an action, as the
// first two do.
constexpr std::pair<GameEvent<SceneEventArgs>, void (*)(const SceneEventArgs&)> sceneEventActions[] = {
    {CommonEvent::On_SE_ClickNpcOpenDialog, OpenNpcDialogOfEvent},
    {CommonEvent::On_SE_OpenNpcDialog, OpenNpcDialogOfEvent},
    {CommonEvent::On_SE_OpenDialog, OpenDialogOfEvent},
    {CommonEvent::On_SE_OpenPage, OnSceneEventOpenPage},
    {CommonEvent::On_SE_ChallengeMonster, ChallengeMonster},
    {CommonEvent::On_SE_DialogTransferScene, TransferByEvent},
    {CommonEvent::ON_SE_AutoGoPath, AutoGoByEvent},
    {CommonEvent::ON_SE_PlayChatBubble, PlayBubbleOfEvent},
    {CommonEvent::On_SE_OnDialogRecoverAllHerosHp, PassToServer<CommonEvent::On_SE_OnDialogRecoverAllHerosHp>},
    {CommonEvent::On_SE_OnClearDealLimit, PassToServer<CommonEvent::On_SE_OnClearDealLimit>},
    {CommonEvent::On_SE_OnClearIllegalMoney, PassToServer<CommonEvent::On_SE_OnClearIllegalMoney>},
    {CommonEvent::On_SE_OnQueryDealLimitTime, PassToServer<CommonEvent::On_SE_OnQueryDealLimitTime>},
    {CommonEvent::ON_SE_ClickTaskNpc,
     [](const SceneEventArgs&) { Ask(msg::CSGetUnionTask{.unionId = Data<UnionData>().unionId}); }},
    {CommonEvent::ON_SE_CompleteAllTask,
     [](const SceneEventArgs&) { Ask(msg::CSFinishAllTask{.taskType = unionTaskType}); }},
    {CommonEvent::On_SE_ChallengeTeamBoss,
     [](const SceneEventArgs& args) {
       if (const GameObj* boss = SubjectOf(args)) TeamBossActivityManager::CSTeamBossStartFight(boss->GUID);
     }},
    {CommonEvent::On_SE_ClickUnionNpcOpenDialog, OpenUnionDialogOfEvent},
    {CommonEvent::On_Open_SeaAreaShop_Dialog, OpenShopDialogOfEvent},
};
}

void SceneBase::HearSceneEvents() {
  for (const auto& [event, action] : sceneEventActions) On(event, action);

  // The time lives behind a shared pointer so that copies of the handler agree on it and a handler
  // that is itself constant can still write it. It starts empty, so the first challenge is not
  // held back.
  const auto lastChallenge = std::make_shared<std::optional<double>>();
  On(CommonEvent::ON_SE_ChallengeBountyBossMonster, [lastChallenge](const SceneEventArgs& args) {
    constexpr double restSeconds = 3;
    const GameObj* boss = SubjectOf(args);
    // Unscaled time keeps the rest at three real seconds when the game runs slower or faster.
    // After a request at 100.0 a tap at 102.9 is dropped and one at 103.0 goes out. A dropped tap
    // does not prolong the rest.
    if (!boss || (*lastChallenge && TheClock().unscaledTime - **lastChallenge < restSeconds)) return;
    *lastChallenge = TheClock().unscaledTime;
    Tell(msg::CSFightBountyHuntBoss{.bossGuid = boss->GUID});
  });
}
