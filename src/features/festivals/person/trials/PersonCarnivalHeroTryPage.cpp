/*
 * Lists trial stages and sends the player into the chosen one. Opening registers the handlers
 * before it asks for the stages; one reply fills the list, and the reply to a fight request
 * switches to the battle.
 */
#include "features/festivals/person/trials/PersonCarnivalHeroTryPage.h"

#include "battle/FightType.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "protocol/carnival.h"
#include "startup/GameMain.h"
#include "tables/TableCelebrationPersonTrialStage.h"

static PageClass<PersonCarnivalHeroTryPage> personCarnivalTryEntry{"PersonCanival/PersonCarnivalHeroTryPage"};

void PersonCarnivalHeroTryPage::DoOpen() {
  CarnivalTrialPage::DoOpen();
  titleLeft = Params().GetOr<std::string>("");
  On(&PersonCarnivalHeroTryPage::ReceiveMsg);
  On([](const msg::SCCelebrationPersonTrailFight&) { GameMain::ToBattle(FightType::PersonCanival); });
  Tell(msg::CSEnterCelebrationPersonTrail{});
}

void PersonCarnivalHeroTryPage::ReceiveMsg(const msg::SCEnterCelebrationPersonTrail& reply) {
  ShowStages(StagesOf(reply.stages, tableCelebrationPersonTrialStageDao));
  // One stage not yet passed keeps the red point as it is; an empty list counts as all passed.
  if (std::ranges::all_of(reply.stages, [](const auto& stage) { return stage->isPass == 1; })) {
    ShowRedPoint(msg::RedPointType::CELEBRATION_PERSON_HEROTRY, false);
  }
}

void PersonCarnivalHeroTryPage::OnClickEnterBattle() {
  if (!Chosen()) return;
  const auto* row = tableCelebrationPersonTrialStageDao.GetById(Chosen()->id);
  // Stored before the fight is asked for, so it is in place when the reply starts the battle.
  Root().login.personCanivalStageGuide = FieldOr(row, &TableCelebrationPersonTrialStage::guideId, 0);
  Tell(msg::CSCelebrationPersonTrailFight{.stageId = Chosen()->id});
}
