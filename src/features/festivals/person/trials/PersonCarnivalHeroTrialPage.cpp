/*
 * Lets the player choose a trial stage, arrange a line-up for it and fight. Opening registers the
 * handlers and then asks for the stages; their arrival leads to a request for the formations these
 * stages use, and the answer is kept by formation type. The buttons work on the table row of the
 * chosen stage: the challenge is checked here against the kept line-up before the server is asked,
 * while the other two hand the stage's heroes to the formation editor or to the limit popup.
 */
#include "features/festivals/person/trials/PersonCarnivalHeroTrialPage.h"

#include "base/Cells.h"
#include "battle/FightType.h"
#include "data/player/PlayerRoleData.h"
#include "features/festivals/person/trials/PersonCarnivalHeroLimitPage.h"
#include "features/formations/holders/NormalFormationData.h"
#include "protocol/carnival.h"
#include "protocol/hero.h"
#include "startup/GameMain.h"
#include "tables/TableCelebrationPersonNewTrialStage.h"

using TrialRow = TableCelebrationPersonNewTrialStage;

static PageClass<PersonCarnivalHeroTrialPage> personCarnivalTrialEntry{"PersonCanival/PersonCarnivalHeroTrialPage"};

static std::vector<int> AllowedHeroes(const TrialRow& stage) { return Numbers(stage.canHero); }

void PersonCarnivalHeroTrialPage::DoOpen() {
  CarnivalTrialPage::DoOpen();
  leftTitleText = Params().GetOr<std::string>("");
  On(&PersonCarnivalHeroTrialPage::InitChapterTabs);
  On(&PersonCarnivalHeroTrialPage::KeepFormations);
  On([](const msg::SCCelebrationPersonNewTrailFight&) { GameMain::ToBattle(FightType::PersonCanivalNewTrial); });
  Ask(msg::CSEnterCelebrationPersonNewTrail{});
}

void PersonCarnivalHeroTrialPage::InitChapterTabs(const msg::SCEnterCelebrationPersonNewTrail& reply) {
  ShowStages(StagesOf(reply.stages, tableCelebrationPersonNewTrialStageDao));
  // With no stages the request would name no formation at all, so none is sent.
  if (!Stages().empty()) AskFormations();
}

void PersonCarnivalHeroTrialPage::AskFormations() const {
  msg::CSGetCommonFormation request;
  for (const auto& stage : Stages())
    request.formationType.push_back(tableCelebrationPersonNewTrialStageDao.GetById(stage.id)->formationId);
  Ask(std::move(request));
}

void PersonCarnivalHeroTrialPage::KeepFormations(const msg::SCGetCommonFormation& reply) {
  // A later reply replaces the entry of the same type, so the check works on the line-up received
  // last.
  for (const auto& each : reply.commonFormations) formationDic[each->formationType] = each;
}

const TrialRow* PersonCarnivalHeroTrialPage::Stage() const {
  return Chosen() ? tableCelebrationPersonNewTrialStageDao.GetById(Chosen()->id) : nullptr;
}

bool PersonCarnivalHeroTrialPage::CheckFormation(const TrialRow& stage) const {
  const auto kept = formationDic.find(stage.formationId);
  if (kept == formationDic.end() || !kept->second->playerFormation) return false;
  const auto allowed = AllowedHeroes(stage);
  bool hasForced = false;
  // With 112001 forced and 112002 allowed, the two together pass, 112002 alone fails for want of
  // the forced hero, and 112001 beside 111002 fails at the latter.
  for (const auto& item : kept->second->playerFormation->formationItems) {
    // Empty slots count neither for nor against the line-up.
    if (!item || item->heroId == 0) continue;
    const bool isForced = item->heroId == stage.forcedHero;
    hasForced |= isForced;
    if (!isForced && !std::ranges::count(allowed, int{item->heroId})) return false;
  }
  return hasForced;
}

void PersonCarnivalHeroTrialPage::OnClickChallenge() {
  const TrialRow* stage = Stage();
  if (!stage) return;
  if (!CheckFormation(*stage)) return Tip(T("CelebrationPersonNewWrong"));
  Ask(msg::CSCelebrationPersonNewTrailFight{.stageId = stage->stageId});
}

void PersonCarnivalHeroTrialPage::OnClickOpenFormation() {
  const TrialRow* stage = Stage();
  if (!stage || AllowedHeroes(*stage).empty()) return;
  auto ids = AllowedHeroes(*stage);
  // The check accepts the forced hero without looking in the allowed list, so that list need not
  // name it; the pool must, or it could not be picked.
  ids.push_back(stage->forcedHero);
  Heroes pool;
  for (const int id : ids) {
    // Heroes the player does not own are left out of the pool.
    if (const auto hero = Role().GetHeroData(id); hero && hero->IsHave()) pool.push_back(hero);
  }
  NormalFormationData::Instance().AllowOnly(std::move(pool));
  NormalFormationFacadePattern::EnterFormation(stage->formationId, SwitchType::TrialStage);
}

void PersonCarnivalHeroTrialPage::OnClickOpenHeroLimit() {
  const TrialRow* stage = Stage();
  if (!stage) return;
  OpenPage<PersonCarnivalHeroLimitPage>({.requiredHeroId = stage->forcedHero,
                                         .optionalHeroIds = AllowedHeroes(*stage),
                                         .requiredHeroDesc = std::string(stage->forcedHeroDesc)});
}
