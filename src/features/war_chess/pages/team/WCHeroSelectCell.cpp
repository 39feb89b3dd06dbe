/*
 * Fills one card of the hero strip and turns taps and upward drags on it into orders for the copy.
 * A tap marks the card through the panel above it and asks for the hero's details by event. A drag
 * notes the hero in the copy's `substituteData` and lets the main page follow the finger; at its
 * end the cell under the finger adds its own id there and starts the exchange.
 */
#include "features/war_chess/pages/team/WCHeroSelectCell.h"

#include "data/heroes/HeroData.h"
#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"
#include "features/war_chess/camera/WCClickEventPanel.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/pages/board/WarChessMainPage.h"
#include "features/war_chess/pages/heroes/WCHeroHeal.h"
#include "features/war_chess/pages/heroes/WCHeroIcon.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "queries/TableWarChessBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"

static Class<WCHeroSelectCell> wcHeroSelectCellEntry{"WCHeroSelectCell"};

void WCHeroSelectCell::OnEnable() { On(CommonEvent::ON_WC_HERO_HEALED, &WCHeroSelectCell::OnHeroHealed); }

void WCHeroSelectCell::SetContent(const HeroData& hero, bool isChosen) {
  heroId = hero.heroId;
  level = hero.warChessLevel;
  war_chess::ShowHero(*avatar, hero);
  typeIcon = FieldOr(TableWarChessBlo::GetHeroTypeByHeroId(heroId), &TableWarChessActorType::typeIcon, "");
  starText = hero.star;
  levelText = T("lv", level);
  inTeam.SetActive(war_chess::IsInTeam(heroId));
  selectObj.SetActive(isChosen);
  ShowHealth();
}

void WCHeroSelectCell::ShowHealth() {
  // Kept in the field because `OnHeroHealed` compares it with the next value and a tap sends it
  // along.
  hpPercent = war_chess::HpPercentOf(heroId);
  hpSlider = hpPercent;
  avatar->SetDark(hpPercent <= 0);
}

void WCHeroSelectCell::OnHeroHealed() {
  // This has to be read before `ShowHealth` overwrites the field.
  const float before = hpPercent;
  ShowHealth();
  // The event does not say who was healed, so the card looks at its own change: from 0.4 to 1
  // plays the effect, from 1 to 1 does not.
  if (before < 1 && hpPercent >= 1) {
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ZhanQi_FuHuo, &node);
  }
}

void WCHeroSelectCell::OnClickCell() {
  if (!WarChess().IsReadyState()) return;
  node.GetAbove<WCHeroSelectPanel>()->Choose(heroId);
  EventManager::TriggerEvent(CommonEvent::WC_OPEN_HERO_INFO_PANEL,
                             WCHeroParam{.heroId = heroId, .level = level, .hpPercent = hpPercent});
}

// Dragging.

bool WCHeroSelectCell::PickUp(PointerEvent& event) {
  constexpr float flat = 0.97f;  // from the first cards the board lies far to the right
  const Vec2 way = Normalize(event.position - event.pressPosition);
  // Both drags downward and flat ones are left to scrolling. A way of (30, 10) has x = 0.95 and
  // picks the hero up; (50, 10) has x = 0.98 and scrolls.
  if (way.y <= 0 || std::abs(way.x) > flat) return false;
  // Clears what an earlier drag noted, so that its cell is not paired with this hero.
  WarChess().ResetSubstituteData();
  WarChess().substituteData.targetHeroId = heroId;
  node.GetAbove<WarChessMainPage>()->OnBeginDragSceneActor(heroId);
  return true;
}

void WCHeroSelectCell::Carry(PointerEvent& event) { node.GetAbove<WarChessMainPage>()->OnDragSceneActor(event); }

void WCHeroSelectCell::LetGo(PointerEvent& event) {
  node.GetAbove<WarChessMainPage>()->OnEndDragSceneActor(event);
  // The page has ended its drag by now; a drag that was broken off must also forget the hero and
  // reach no cell.
  if (event.brokenOff) return WarChess().ResetSubstituteData();
  if (auto* cell = WCClickEventPanel::SelectGridByPointer(event.position)) cell->DragHeroIconToGrid();
}
