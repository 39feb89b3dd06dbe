/*
 * Runs the page around a war chess board, from placing the team to ending a round. DoOpen hides
 * the panels, subscribes to the board's events and then calls some of the handlers once by hand,
 * so that the page is filled before the first event comes. The handlers read the shared state
 * through WarChess() and Copy() and switch nodes and child panels to match. The buttons for longer
 * work start coroutines that ask the player first and then hand the decision to WarChess(). As the
 * copy may go while a question is open, beginning and skipping look at it again after each wait.
 */
#include "features/war_chess/pages/board/WarChessMainPage.h"

#include "base/Cells.h"
#include "battle/Events.h"
#include "battle/units/BattleHero.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "features/war_chess/board/WarChessMapManager.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/pages/missions/WCMissionPageParam.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<WarChessMainPage> warChessMainPageEntry{"WarChessMainPage", {.showScene = true}};

// Null while there is no copy. The pointer owns nothing, so it is fetched anew rather than kept
// across a co_await.
static const WCCopyData* Copy() { return WarChess().warChessData.get(); }

void WarChessMainPage::DoOpen() {
  QXPage::DoOpen();
  for (const Ui<Node>* later : {&gridDescObj, &actorTypePanel}) later->SetActive(false);
  // Handed over before the subscriptions below, since a click on a grid can fill the preview from
  // then on.
  normalAttackContent->skillCtrl = *skillCtrl;
  normalAttackContent.SetActive(false);
  HideHeroInfoPanel();
  dragIcon.SetActive(false);
  skillCtrl->HideSkillContent();
  for (const Ui<Node>* ofFight : {&fightStage, &fightContent}) ofFight->SetActive(false);
  heorSelectPanel->InitData();
  // Without a copy the page stays in its hidden state and takes none of the subscriptions below,
  // whose handlers partly read Copy() without a test.
  if (!Copy()) return;

  On(CommonEvent::ON_WC_ROUND_CHANGE, &Self::OnRoundChanged);
  On(CommonEvent::ON_WC_Grid_Click, &Self::OnGridClick);
  On(CommonEvent::ON_WC_NORMAL_ATTACK, &Self::BeginNormalAttack);
  On(CommonEvent::ON_HERO_ACTION_POINT_CHANGE, [this](BattleHero*) { skillCtrl->RefreshSkillBtn(); });
  On(CommonEvent::ON_WC_CLICK_SKILL_Grid, &Self::OnClickSkillGrid);
  On(CommonEvent::ON_WC_SINGLE_PK_READY, &Self::OnSinglePKReady);
  On(CommonEvent::ON_WC_BATTLE_DISPLAY_END, &Self::OnSinglePKEnd);
  On(CommonEvent::ON_WC_RELEASE_SKILL, &Self::OnWCReleaseSkill);
  On(CommonEvent::WC_OPEN_HERO_INFO_PANEL, &Self::OpenHeroDescPanel);
  On(CommonEvent::ON_WC_RELEASE_SKILL_PREPARE, &Self::OnWCAIReleaseSkill);
  On(CommonEvent::ON_WC_HERO_CHANGED_SUCCESSFULLY, &Self::OnTeamMemberCountChanged);
  On(CommonEvent::WC_REFRESH_HERO_SELECT_PANEL, [this] { heorSelectPanel->InitData(); });

  OnRoundChanged();
  OnTeamMemberCountChanged();
  SpawnParticles();
  SetupAccelerateIcon();
  const auto& operation = WarChess().operateManager;
  // A piece may already be chosen when the page opens. Its grid is then treated as if it had just
  // been clicked, which brings up the description and, if it may act, the skills.
  if (operation && operation->IsExsitOperateGrid()) OnGridClick(operation->GetFirstOperateGrid());
}

// The celebration of a new level takes the place of the buttons.
void WarChessMainPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  if (coverPageName != "WarChessLevelUp") return;
  skillCtrl.SetActive(false);
  fightContent.SetActive(false);
}
// No name is passed here, so this runs for whichever page was on top. It therefore restores by the
// current state: SetFightContent works out anew whether the fight buttons belong on the screen.
void WarChessMainPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  skillCtrl.SetActive(true);
  SetFightContent();
}

void WarChessMainPage::OnRoundChanged() {
  const bool isReady = WarChess().IsReadyState();
  preparationStage.SetActive(isReady);
  fightStage.SetActive(!isReady);
  skipButton.SetActive(WarChess().CanSkip());
  strip.SetActive(isShowingGridInfo);
  SetFightContent();
  // While the team is being placed there is no turn and no round to tell, so the texts below are
  // filled only once the fight is on.
  if (isReady) return;
  HideHeroInfoPanel();
  enemyRoundText.SetActive(Copy()->currRound == msg::WarChessRoundTurnEnum::TURN_RED);
  playerRoundText.SetActive(Copy()->currRound == msg::WarChessRoundTurnEnum::TURN_BLUE);
  const auto* chapter = TableWarChessBlo::GetWarChessChapter(Copy()->chapterId);
  // Round 3 of a chapter with a maxRound of 20 reads 3/20; if the chapter has no row it reads 3/0.
  round = fmt::format("{}/{}", Copy()->round, FieldOr(chapter, &TableWarChessChapter::maxRound, 0));
}

// Shared by round changes and the closing of a cover page. Exactly one of the two contents is on
// afterwards, and skills are hidden whenever it is not the player's round.
void WarChessMainPage::SetFightContent() {
  prepareContent.SetActive(WarChess().IsReadyState());
  fightContent.SetActive(!WarChess().IsReadyState());
  if (!WarChess().IsPlayerRound()) skillCtrl->HideSkillContent();
}

// The team.

void WarChessMainPage::OnTeamMemberCountChanged() {
  if (!WarChess().IsReadyState()) return;
  // An empty place is an id of 0 or less and is not counted: heroes 12, 0 and 15 on three grids
  // read 2/3.
  const auto placed = std::ranges::count_if(Copy()->heroList, [](int heroId) { return heroId > 0; });
  inTeamMemberCountText = fmt::format("{}/{}", placed, Copy()->heroGrids.size());
}

void WarChessMainPage::SpawnParticles() {
  // Both effects belong to the preparation, so a page opened in the middle of a fight plays
  // neither. ClearParticles drops them when the battle begins or the player quits.
  if (!WarChess().IsReadyState()) return;
  outParticle = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ZhanQi_ChuJi, outParticleRoot);
  prepareParticle =
      UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ZhanQi_ZhanQianZhunBei, prepareParticleRoot);
}

void WarChessMainPage::ClearParticles() {
  outParticle.Clear();
  prepareParticle.Clear();
}

// Pairs heroes and grids by index, stops at the end of the shorter list and leaves out empty
// places. Heroes 12, 0 and 15 on grids A, B and C give 12 on A and 15 on C. An empty team can mean
// that nobody is placed or that there is no copy.
WarChessMainPage::Team WarChessMainPage::InitHerosReadyToFight() {
  Team team;
  if (!Copy()) return team;
  const auto& [heroes, grids] = std::tie(Copy()->heroList, Copy()->heroGrids);
  for (size_t i = 0; i < std::min(heroes.size(), grids.size()); ++i) {
    if (heroes[i] > 0) team.push_back(msg::WarChessHeroGrid{.pos = grids[i], .heroId = heroes[i]});
  }
  return team;
}

// True if a placed hero is below the chapter's recommended level. Heroes without data do not
// count, and a chapter without a row asks for level 0. Copy() is read without a test here, so the
// caller has to make sure of it first.
static bool HasBeginner() {
  const auto* chapter = TableWarChessBlo::GetWarChessChapter(Copy()->chapterId);
  const int wanted = FieldOr(chapter, &TableWarChessChapter::recommendedLevel, 0);
  return std::ranges::any_of(Copy()->heroList, [=](int heroId) {
    const auto hero = heroId > 0 ? Role().GetHeroData(heroId) : nullptr;
    return hero && hero->warChessLevel < wanted;
  });
}

Routine WarChessMainPage::BeginBattle() {
  if (!Copy() || !WarChess().IsReadyState()) co_return;
  if (InitHerosReadyToFight().empty()) co_return Tip(T("formationNotComplete"));
  // Fewer heroes than grids is allowed, but the player has to agree to it; with three heroes on
  // five grids the question comes up.
  const bool isFull = InitHerosReadyToFight().size() >= Copy()->heroGrids.size();
  if (!isFull && !co_await Confirm(T("warchessNotFull"))) co_return;
  // The copy is tested before HasBeginner because it may have gone during the first question. The
  // second question is left out if nobody is below the level.
  if (!Copy() || (HasBeginner() && !co_await Confirm(T("WarChessHeroLevelLow")))) co_return;
  if (!Copy() || !WarChess().IsReadyState()) co_return;
  // The team is built again instead of being kept from above, so a change made while a question
  // was open is still taken along.
  WarChess().OnHeroChange(InitHerosReadyToFight());
  HideHeroInfoPanel();
  ClearParticles();
}

Routine WarChessMainPage::SkipChapter() {
  if (!Copy()) co_return;
  if (InitHerosReadyToFight().empty()) co_return Tip(T("formationNotComplete"));
  if (Copy()->skipState == msg::WarChessChapterSkipEnum::cantSkipWithoutCleared) {
    co_return Tip(T("WarChessCantSkipUncleanedChapter"));
  }
  const auto costs = Cells<int, int, int>(TableConfig::warChessSkipChapterCost);
  // The cost has to be exactly one triple of type, id and amount; with none or several the skip
  // ends without a message.
  if (costs.size() != 1) co_return;
  const auto [type, id, needed] = costs.front();
  const int64_t owned = Root().GetItemCountById(id, type);
  const std::string question =
      T("WarChessSkipTipContent", TableWarChessBlo::GetSkipXPByChapterId(Copy()->chapterId), owned);
  if (!co_await Confirm({.title = T("WarChessSkipTipTitle"), .content = question, .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  // The count was taken before the question and shown in it, so the answer is judged by the number
  // the player saw. With 1 needed and 0 owned this tip comes after the player has agreed.
  if (owned < needed) co_return Tip(T("WarChessSkipTicketNotEnough"));
  if (Copy()) WarChess().OnWarChessSkip(InitHerosReadyToFight());
}

// Dragged heroes.

void WarChessMainPage::OnBeginDragSceneActor(int heroId) {
  dragIcon.SetActive(true);
  dragIcon = TableHeroBlo::GetHeroDefaultIcon(heroId);
}

void WarChessMainPage::OnDragSceneActor(const PointerEvent& event) {
  const auto place = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  // The pointer is first turned from screen into the page's own coordinates. If that gives no
  // place, the icon stays where it was for this move.
  if (place) dragIcon->node.SetLocalPosition({place->x, place->y, 0});
}

bool WarChessMainPage::OnEndDragSceneActor(const PointerEvent& event) {
  dragIcon.SetActive(false);
  return Contains(*substitudeArea, event.position, event.pressCamera);
}

// The player's round.

void WarChessMainPage::ShowGridInfo(const WCUnitGrid& grid) {
  // Set by the first click on a grid and not taken back by a later one. OnRoundChanged and
  // OnSinglePKEnd read it to decide whether the strip is on.
  isShowingGridInfo = true;
  strip.SetActive(true);
  const auto* unit = TableWarChessBlo::GetGridBuffDataByGridId(Copy()->chapterId, grid.Node.indexX, grid.Node.indexZ);
  gridDescObj.SetActive(unit);
  // A grid without a buff row still shows the strip, only without a description, and the old texts
  // stay in the hidden node.
  if (!unit) return;
  gridIcon = unit->Icon;
  gridName = std::string(unit->Name);
  gridDesc = std::string(unit->Des);
}

void WarChessMainPage::OnGridClick(WCUnitGrid* grid) {
  if (!grid || !Copy()) return;
  ShowGridInfo(*grid);
  // The description above is shown in both sides' rounds; skills are only touched in the player's
  // own round and outside a fight.
  if (!WarChess().IsPlayerRound() || WarChess().IsFighting) return;
  const auto& operation = *WarChess().operateManager;
  WCUnitHero* hero = operation.IsExsitOperateGrid() ? operation.GetOperateHero() : nullptr;
  // What counts is the hero being operated, not the grid that was clicked. With none, one of the
  // other camp or one who cannot act, the skills are put away.
  if (!hero || !WarChess().IsPlayerCamp(hero->camp) || !hero->IsCanOperate(true)) {
    return skillCtrl->ShowSkillContent(false);
  }
  const bool isOwn = grid->IsHaveHero() && WarChess().IsPlayerCamp(grid->GetHero()->camp);
  // The buttons are set up only by a click on one of the player's own pieces. While a skill is
  // being aimed they are left alone, since such a click can then be the choice of a target.
  if (isOwn && operation.GetCurrStep()->operateType != msg::WarChessActionEnum::ACTION_SKILL) {
    skillCtrl->InitSkillBtns(*hero);
  }
}

// A skill that strikes one enemy is shown like a blow.
static WCUnitHero* OnlyTarget(const WCUnitOperateManager& operation) {
  // Null sends OnClickSkillGrid to the plain confirmation of the skill. A target comes back only
  // if the step has a known skill whose rule has a SelectRuleMuti of 0, and its second grid holds
  // a piece of another camp than the operating hero.
  const auto* step = operation.GetCurrStep();
  const auto* skill = step && step->skillId > 0 ? TableHeroSkillBlo::GetTableSkill(step->skillId) : nullptr;
  const auto* rule = skill ? TableSailorBlo::GetTableSailorSkill(skill->SailorSkillId) : nullptr;
  if (!rule || rule->SelectRuleMuti != 0 || !step->secondGrid || !step->secondGrid->IsHaveHero()) return nullptr;
  WCUnitHero* target = step->secondGrid->GetHero();
  return operation.GetOperateHero() && target->camp != operation.GetOperateHero()->camp ? target : nullptr;
}

// The target is read from the current step and not from the grid in the event, so the step must
// hold its second grid before the event is sent.
void WarChessMainPage::OnClickSkillGrid(WCUnitGrid*) {
  const auto& operation = *WarChess().operateManager;
  WCUnitHero* target = OnlyTarget(operation);
  if (!target) return skillCtrl->OnClickSkillGrid();
  normalAttackContent->SetSkillAttackItem(*operation.GetOperateHero(), *target);
}

void WarChessMainPage::BeginNormalAttack() {
  const auto& operation = *WarChess().operateManager;
  const auto* step = operation.GetCurrStep();
  // The preview needs both a hero who strikes and a piece on the second grid; if either is lacking
  // it is not filled.
  if (!step || !operation.GetOperateHero() || !step->secondGrid || !step->secondGrid->IsHaveHero()) return;
  normalAttackContent->SetNoramlAttackItem(*operation.GetOperateHero(), *step->secondGrid->GetHero());
}

// A hero who has walked stays where they are.
Routine WarChessMainPage::EndRound() {
  if (!WarChess().IsPlayerRound() || WarChess().IsFighting) co_return Tip(T("wc_enermy_round_skip_error"));
  auto& operation = *WarChess().operateManager;
  // An open choice of skill or attack is called off before anything else, so that the hero is no
  // longer aiming when told to wait below.
  if (operation.IsAiming()) operation.OnSkillOrAttackCancle();
  if (const Handle<WCUnitHero> walker = operation.HasWalked() ? operation.GetOperateHero() : nullptr) {
    constexpr double patience = 3;
    const double latest = TheClock().time + patience;
    operation.Wait();
    // Wait() need not take effect at once, so the round goes on only when another hero or none is
    // being operated, or the manager is gone. The time limit keeps a wait that is never settled
    // from holding up the end of the round: begun at 10 on the clock, it gives up past 13. The
    // manager is read anew on each pass, because it may go in the meantime.
    co_await Until([&] {
      const auto& now = WarChess().operateManager;
      return !now || now->GetOperateHero() != walker.Get() || TheClock().time > latest;
    });
  }
  if (WarChess().IsPlayerRound()) WarChess().OnRoundSkip();  // it may have been the last hero's turn
}

// What is being shown.

void WarChessMainPage::OnWCReleaseSkill(const msg::SCWarChessOperateChess&, int, Vec3) {
  // Once a skill is released there is nothing left to confirm. Hiding the preview also ends an
  // announcement made by OnWCAIReleaseSkill, which stays up until it is hidden.
  skillCtrl->HideSkillContent();
  normalAttackContent.SetActive(false);
}

// The player's side stands on the left.
void WarChessMainPage::OnWCAIReleaseSkill(const msg::SCWarChessOperateChess& operated) {
  const auto& units = *WarChess().unitManager;
  WCUnitHero *left = units.GetGrid(operated.srcPos)->GetHero(), *right = units.GetGrid(operated.tarPos)->GetHero();
  // Left begins as the piece that acts and right as its target. If an enemy strikes one of the
  // player's heroes, the target is the player's, so the two change places and the attacker ends up
  // on the right.
  if (WarChess().IsPlayerCamp(right->camp)) std::swap(left, right);
  normalAttackContent->Announce(*left, *right);
}

// Clears the screen before a fight is shown. The ids of the fighters are not needed, as the same
// parts go whoever fights.
void WarChessMainPage::OnSinglePKReady(const std::vector<int64_t>&) {
  for (const Ui<Node>* part : {&bottomContent, &fightStage, &gridDescObj, &strip}) part->SetActive(false);
  skillCtrl->ShowSkillContent(false);
  HideHeroInfoPanel();
  if (WarChess().warChessRoot) WarChess().warChessRoot->HideDangerousMesh();
}

// Brings the controls back after OnSinglePKReady. The fight stage follows the current state
// instead of simply being switched on. The hero panel and the mesh of dangerous grids are not
// brought back here; the player has to ask for them again.
void WarChessMainPage::OnSinglePKEnd(bool isSinglePk) {
  bottomContent.SetActive(true);
  fightStage.SetActive(!WarChess().IsReadyState());
  gridDescObj.SetActive(isShowingGridInfo);
  strip.SetActive(isShowingGridInfo);
  skillCtrl->ShowSkillContent(true);
  if (isSinglePk) WarChess().SetWinGridVisible(true);
}

void WarChessMainPage::OpenHeroDescPanel(const WCHeroParam& param) {
  // Switched on first, so that the panel's OnEnable can subscribe to the server's answer before
  // SetData asks for it.
  heroInfoPanel.SetActive(true);
  heroInfoPanel->SetData(param);
}

void WarChessMainPage::OnClickDangerousArea() {
  // Hiding goes through the root and drawing through the map manager, so both must exist for the
  // button to work either way.
  if (!WarChess().warChessRoot || !WarChess().mapManager) return;
  if (WarChess().warChessRoot->ShowsDangerousMesh()) {
    WarChess().warChessRoot->HideDangerousMesh();
  } else {
    WarChess().mapManager->DrawDangerousArea();
  }
}

// The speed of the fights: once, twice, thrice, and from the start again.

void WarChessMainPage::SetupAccelerateIcon() {
  const bool isOpen = SwitchManager::Instance().GetSwitchStates("WarChessAccelerate");
  // With a highest speed of 1 there is nothing to switch to, so the button is offered from 2
  // upwards, and only if the feature is switched on.
  accelerateBtn.SetActive(isOpen && TableConfig::WarChessMaxAccelerate >= 2);
  ShowSpeed();
}

void WarChessMainPage::ShowSpeed() { accelerateBtn = fmt::format("×{}", WarChess().fightSpeed); }

void WarChessMainPage::OnClickAccelerateButton() {
  // The remainder brings the highest speed back to the start: with a highest of 3, speed 1 becomes
  // 2, 2 becomes 3, and 3 becomes 0 + 1 = 1. The clamp holds the highest between 1 and 3, so a
  // table value of 0 cannot lead to a division by zero.
  WarChess().SetFightSpeed(WarChess().fightSpeed % std::clamp(TableConfig::WarChessMaxAccelerate, 1, 3) + 1);
  ShowSpeed();
}

// The way out, and what else there is to read.

Routine WarChessMainPage::Quit() {
  if (!co_await Confirm(T("War_Chess_Quit"))) co_return;
  WarChess().OnWarChessQuit();
  ClearParticles();
}

void WarChessMainPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::WarChess); }

void WarChessMainPage::OnClickWinCondition() {
  // The mission page is told which chapter to show by the copy's id, so without a copy the button
  // does nothing.
  if (Copy()) OpenPage("WarChessMissionPage", WCMissionPageParam{.inBattle = true, .chapterId = Copy()->chapterId});
}
