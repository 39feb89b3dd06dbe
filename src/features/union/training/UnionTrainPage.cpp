/*
 * Runs the training room, from which members reach the skills, the champion's notes and the fight
 * against the champion. DoOpen registers the handlers and then asks for the room, whose reply
 * decides whether the challenge button shows. A challenge takes two steps: Challenge checks and
 * asks the player, and ReceiveChallenge starts the battle when the server answers. ShowNotes
 * instead waits for its own reply and opens the page with it.
 */
#include "features/union/training/UnionTrainPage.h"

#include "battle/FightType.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/pvp/LadderManager.h"
#include "features/union/strategies/StrongerRaidersPage.h"
#include "features/union/training/UnionSkillPage.h"
#include "protocol/union_buildings.h"
#include "startup/GameMain.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<UnionTrainPage> unionTrainPageEntry{"UnionTrainPage", {.showScene = true}};

void UnionTrainPage::DoOpen() {
  UIUnionPageBase::DoOpen();
  // The base may have closed the page already; going on would register handlers and send a request
  // for a page that is gone.
  if (!IsOpen()) return;  // outside the manor
  On(&UnionTrainPage::ReceiveUnionTrainRoom);
  On(&UnionTrainPage::ReceiveChallenge);
  // The event's value goes straight to RefreshBtn as isSelf, so it has to say whether the player
  // is the champion.
  On(CommonEvent::CHANGE_UNION_MODEL, &UnionTrainPage::RefreshBtn);
  // Sent last, so that the handlers are in place when the reply comes.
  Ask(msg::CSEnterUnionTrainRoom{.unionId = Data<UnionData>().unionId});
}

void UnionTrainPage::ReceiveUnionTrainRoom(const msg::SCEnterUnionTrainRoom& room) {
  RefreshBtn(room.strongerPlayerId == Me().playerId);
  buildingLevel = room.trainRoomLevel;
}

void UnionTrainPage::ClickSkillBtn() {
  OpenPage<UnionSkillPage>({.skillType = UnionSkillType::Train, .skills = Data<UnionData>().allSkills});
}

Routine UnionTrainPage::Challenge() {
  // Someone waiting for a ladder or auto chess match could be called into it during this fight, so
  // both are ruled out before the question.
  if (LadderManager::Instance().IsExistenceMatchState()) co_return Tip(T("NotCanFight"));
  if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH) {
    co_return Tip(T("AutoChessMatchingCantFightHint"));
  }
  const MessageBox question{.title = T("StrongerChallengeTitle"),
                            .content = T("StrongerChallengeTip"),
                            .destorySame = true,
                            .boxType = BoxType::TwoButtom};
  // The reply is not awaited here, as ReceiveChallenge is registered for it.
  if (co_await Confirm(question)) Ask(msg::CSTRStrongerChallenge{.unionId = Data<UnionData>().unionId});
}

// At once, since the fight's recording follows the reply.
void UnionTrainPage::ReceiveChallenge(const msg::SCTRStrongerChallenge&) {
  // Set before ToBattle, so the battle finds its source when it starts.
  Root().fight.fightSourceType = StaticData::FightSourceDataType::NetReplay;
  GameMain::ToBattle(FightType::GreatGod);
}

Routine UnionTrainPage::ShowNotes() {
  const auto notes = co_await Ask(msg::CSEnterUnionTRStrategy{.unionId = Data<UnionData>().unionId});
  // No reply ends this silently, while a reply with an empty list tells the player that there are
  // no notes.
  if (!notes) co_return;
  if (notes->infos.empty()) co_return Tip(T("StrongerRaidersIsEmpty"));
  OpenPage<StrongerRaidersPage>(*notes);
}

void UnionTrainPage::OnDetail() { OpenPage<ExplainPage>({.type = ExplainType::UnionTrain}); }
