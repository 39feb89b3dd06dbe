/*
 * Teaches the first war chess battle as a fixed row of lessons. Teach walks through the table; for
 * each entry Show puts up a mask with its text and waits until the lesson is over, then HideAll
 * clears the screen for the next. A lesson ends by a tap, by OnNextStep from outside, or by a
 * check of the game's own state. The masks' texts, places and grids come from the guide table,
 * looked up by step.
 */
#include "features/war_chess/guide/WCGuideManager.h"

#include "battle/BattleViewManager.h"
#include "common/MiniMap.h"
#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"
#include "features/guide/GuideMaskV2.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/pages/team/WCHeroSelectCell.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "queries/TableWarChessBlo.h"
#include "render/cameras/CameraTools.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/GuideHandController.h"
#include "ui/widgets/Spawn.h"

static Class<WCGuideManager> wcGuideManagerEntry{"WCGuideManager"};

using enum WCGuideManager::WCGuideStep;

struct WCGuideManager::Lesson {
  WCGuideStep step;
  bool endsByTap;                                    // on what is lit, or anywhere if the row says so
  bool pointsAtGrid = false;                         // the board takes the player's fingers there
  bool (WCGuideManager::*isDone)() const = nullptr;  // what ends it besides
};

// Teach follows this order. WC_Guide_Begin_Battle has neither a tap nor a check, so only
// OnNextStep ends it.
const WCGuideManager::Lesson WCGuideManager::lessons[] = {
    {WC_Guide_Prepare, true},
    {WC_Guide_Drag_Hero, false, false, &WCGuideManager::IsTeamPlaced},
    {WC_Guide_Begin_Battle, false},
    {WC_Guide_Round_Begin, true},
    {WC_Guide_Move_Hero_Brannoc, false, true, &WCGuideManager::IsHeroThere},
    {WC_Guide_Enermy_Click, true, true, &WCGuideManager::IsAttackChosen},
    {WC_Guide_Attack_Click, false, false, &WCGuideManager::IsHeroDone},
    {WC_Guide_Move_Hero_Tamsk, false, true, &WCGuideManager::IsHeroThere},
    {WC_Guide_Select_Skill_Icon, true},
    {WC_Guide_Select_Skill_Grid, false, true, &WCGuideManager::IsSkillAimed},
    {WC_Guide_Select_Skill_Release, false, false, &WCGuideManager::IsHeroDone},
    {WC_Guide_Over, true},
};

void WCGuideManager::StartGuide() {
  isGuiding = true;
  guideArrow.SetActive(false);
  // Set at the start, so a lesson left halfway keeps the flag.
  QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", true, true);
  Run(Teach());
}

// Without effect before the guide starts and during the last step, when isGuiding is false.
void WCGuideManager::OnNextStep() { isAdvanced = isGuiding; }

Routine WCGuideManager::Teach() {
  isTeaching = true;
  for (const Lesson& lesson : lessons) {
    currStep = lesson.step;
    // The last step only shows its closing mask; the guiding itself is already over.
    isGuiding = lesson.step != WC_Guide_Over;
    // Reset for each lesson, or a tap left from the previous one would end this one at once.
    isTapped = isAdvanced = false;
    co_await Show(lesson);
    HideAll();
  }
  isTeaching = false;
}

Routine WCGuideManager::Show(const Lesson& lesson) {
  const auto isOver = [&] {
    return isAdvanced || (lesson.endsByTap && isTapped) || (lesson.isDone && (this->*lesson.isDone)());
  };
  const auto* row = TableWarChessBlo::GetWCGuide(std::to_underlying(lesson.step));
  // Set before the first wait, since IsHeroThere compares the hero's grid with it.
  gridId = FieldOr(row, &TableWarChessGuide::gridId, 0);
  bool isShown = false;  // what it points at may come a moment later
  // ShowMask is tried again until it succeeds. The player may do what is asked before that, which
  // ends the wait too.
  co_await Until([&] { return (isShown = ShowMask(lesson)) || isOver(); });
  if (isShown && lesson.step == WC_Guide_Drag_Hero) LoadDragAni();
  // From the beginning of the battle on nothing may be pressed until the first round. The server may refuse the team.
  while (lesson.step == WC_Guide_Begin_Battle && !isOver()) {
    co_await Until([&] { return isOver() || BattleViewManager::enabled(); });
    // Player control is blocked while the battle view is enabled. If that ends without OnNextStep,
    // the mask returns below and the loop waits for another attempt.
    if (auto* mask = GuideManagerBase::GuideMask(); mask && !isOver()) mask->BlockPlayerControl();
    co_await Until([&] { return isOver() || !BattleViewManager::enabled(); });
    if (!isOver()) ShowMask(lesson);
  }
  co_await Until(isOver);
}

// The card of whoever is to be dragged onto the board.
static Node* CardOfLesson(std::string_view stripPath) {
  Node* strip = Find(stripPath);
  if (!strip) return nullptr;
  for (auto* card : strip->GetAllBelow<WCHeroSelectCell>()) {
    if (card->HeroId() == TableConfig::WarChessGuideDragHero) return &card->node;
  }
  // Without the hero's card the whole strip is lit.
  return strip;
}

bool WCGuideManager::ShowMask(const Lesson& lesson) {
  const auto* row = TableWarChessBlo::GetWCGuide(std::to_underlying(lesson.step));
  // A step without a row has nothing to show: the tap flag ends the lessons that end by tap, the
  // others still wait for their check or OnNextStep.
  if (!row) return isTapped = true;
  const WCUnitGrid* cell = WarChess().unitManager ? WarChess().unitManager->GetGrid(gridId) : nullptr;
  GuideMaskArgs mask{.dialogWords = std::string(row->text),
                     .dialogRect = {row->dialogPosX, row->dialogPosY, row->dialogWidth, row->dialogHeight},
                     .isFullTransparent = row->isFullTransparent == 1,
                     .allowClickAnyWhere = row->allowClickAnyWhere == 1,
                     .showFocusRect = row->showFocusRect == 1,
                     .useReplacedTransform = row->showFocusRect == 1 && row->focusPath.empty(),
                     .relatedCamera = CameraTools::Instance()._warChessCamera,
                     .foucusObjectPath = std::string(row->focusPath)};
  if (lesson.pointsAtGrid && cell && cell->gridBehaviour) {
    // The frame and the arrow need the cell's behaviour, so a lesson on the board goes without
    // them while it is absent.
    mask.focusObject = cell->gridBehaviour->GetWalkUIFrame();
    cell->gridBehaviour->SetGuideArrow();
  }
  // Replaces the path's node with the one card that is to be dragged.
  if (lesson.step == WC_Guide_Drag_Hero) mask.focusObject = CardOfLesson(row->focusPath);
  const auto tapped = [this] {
    // Set in every lesson, but Show heeds it only where endsByTap is true.
    isTapped = true;
    GuideMaskV2::HideGuide();
  };
  // The target may not be there yet; false makes Show try again.
  if (!GuideMaskV2::ShowGuide(mask, tapped)) return false;
  const bool wantsFingers = lesson.pointsAtGrid || lesson.step == WC_Guide_Drag_Hero;
  // Dragging the card and touching the board need the touches to reach what lies under the mask.
  if (wantsFingers) GuideManagerBase::GuideMask()->LetTouchesThrough();
  return true;
}

void WCGuideManager::HideAll() {
  GuideMaskV2::HideGuide();
  guideArrow.SetActive(false);
  // The handle is emptied as the hand goes, so a later call doesn't find the old one.
  Destroy(std::exchange(guideHandObject, nullptr).Get());
}

// The copy may be left in the middle of the lesson.
void WCGuideManager::OnDisable() {
  isGuiding = false;
  // After a finished course Teach has already cleared the screen, so only an interrupted one is
  // cleaned up here.
  if (std::exchange(isTeaching, false)) HideAll();
}

// The hand that shows how a hero is put onto the board.
void WCGuideManager::LoadDragAni() {
  const auto* row = TableWarChessBlo::GetWCGuide(std::to_underlying(currStep));
  const auto& cells = TableConfig::WarChessGuideFormationGrids;
  // The hand leads to the last of the formation grids.
  const WCUnitGrid* cell = cells.empty() ? nullptr : WarChess().unitManager->GetGrid(cells.back());
  Page* page = PageManager::Instance().CurrentPage();
  const Node* from = row ? CardOfLesson(row->focusPath) : nullptr;
  if (!cell || !page || !from || !page->node.rect) return;
  auto* hand = Spawn<GuideHandController>("restobundle/Prefab/GuideHandAnim", page->node);
  if (!hand) return;
  guideHandObject = hand->node;
  // The cell stands in the battle's world, so its position first passes through that camera to the
  // UI. Then both ends are turned into the page's own coordinates.
  const Vec3 place = CommonMethod::WorldPosToUI(*CameraTools::Instance()._warChessCamera, cell->position);
  hand->SeTween(page->node.rect->FromWorld(from->Position()), page->node.rect->FromWorld(place));
}

// What the player has done.

const WCUnitHero* WCGuideManager::Pupil() const {
  const auto& others = TableConfig::WarChessGuideFormationHeros;
  // Up to WC_Guide_Attack_Click the dragged hero is the pupil, afterwards the first of the
  // formation heroes. This relies on the order of the steps in the enum.
  const bool isFirst = currStep <= WC_Guide_Attack_Click || others.empty();
  const auto& units = WarChess().unitManager;
  return units ? units->GetPlayerHeroById(isFirst ? TableConfig::WarChessGuideDragHero : others.front()) : nullptr;
}

bool WCGuideManager::IsTeamPlaced() const {
  const auto& copy = WarChess().warChessData;
  // Every place must hold a hero, and ids of 0 or below count as empty: with two grids, {11, 0}
  // gives 1 and goes on waiting, {11, 12} gives 2 and ends the lesson.
  return copy &&
         std::ranges::count_if(copy->heroList, [](int heroId) { return heroId > 0; }) == std::ssize(copy->heroGrids);
}

bool WCGuideManager::IsHeroThere() const {
  const WCUnitHero* hero = Pupil();
  // A missing hero ends the lesson rather than blocking it. Otherwise the hero must be on the grid
  // and no longer moving, so the next mask doesn't appear during the walk.
  return !hero || (hero->grid && hero->grid->gridId == gridId && hero->GetHeroState() != WCHeroState::Move);
}

bool WCGuideManager::IsAttackChosen() const {
  return WarChess().operateManager->GetCurrentStateType() == msg::WarChessActionEnum::ACTION_ATTACK;
}

bool WCGuideManager::IsHeroDone() const {
  const WCUnitHero* hero = Pupil();
  // Here too a missing hero counts as done.
  return !hero || hero->GetHeroState() == WCHeroState::Over;
}

bool WCGuideManager::IsSkillAimed() const {
  const auto& operation = *WarChess().operateManager;
  // If the skill has been left or already used, there is nothing more to aim, so the lesson ends.
  // While it is active, a second grid must be chosen.
  if (operation.GetCurrentStateType() != msg::WarChessActionEnum::ACTION_SKILL) return true;
  return operation.GetCurrStep() && operation.GetCurrStep()->secondGrid;
}
