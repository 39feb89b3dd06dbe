/*
 * Fills the card of a story from a PlotData and registers it by name. Refresh walks the heroes and
 * then the ships, greying whoever is not owned and gathering their names for the tip that a press
 * unfolds. The state of the activation is drawn last through ShowState, which GetReward uses again
 * once the reward has been given.
 */
#include "features/collections/catalogue/QXDexPlotItem.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/UnitNames.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableQXDexBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<QXDexPlotItem> qxDexPlotItemEntry{"QXDexPlotItem"};

// A list of states shorter than the list of ids is allowed: whoever has no entry counts as not
// owned.
static bool IsSet(const std::vector<bool>& states, size_t index) { return index < states.size() && states[index]; }

void QXDexPlotItem::Refresh(const PlotData& plot) {
  // Filled by both callbacks below, so the tip names heroes before ships, and it may be read only
  // after both lists are shown.
  std::vector<std::pair<std::string, bool>> units;
  m_RoleItems.Show(plot.heroIds, [&](QXDexGenericTextureKit& kit, int heroId, int index) {
    const bool isOwned = IsSet(plot.heroStates, static_cast<size_t>(index));
    const auto hero = Role().GetHeroData(heroId);
    kit.textureKit->SetTextureType(TextureType::HERODebris);
    if (hero) kit.textureKit = hero->GetHeroIcon();
    kit.SetGray(!isOwned);
    units.emplace_back(TableHeroBlo::GetHeroName(heroId), isOwned);
  });
  m_ShipItems.Show(plot.shipIds, [&](QXDexGenericTextureKit& kit, int shipId, int index) {
    const bool isOwned = IsSet(plot.shipStates, static_cast<size_t>(index));
    const auto* ship = TableShipBlo::GetTableShip(shipId);
    kit.textureKit->SetTextureType(TextureType::SHIP);
    if (ship) kit.textureKit = fmt::format("{}_1", ship->shipIcon);
    kit.SetGray(!isOwned);
    units.emplace_back(FieldOr(ship, &TableShip::shipName, ""), isOwned);
  });
  m_ID = plot.id;
  m_Title = plot.title;
  m_ConditionText = plot.condition;
  m_Property = plot.prop;
  // A Reward2 of 30 reads as the PokedexValue text followed by +30; an id without a table row
  // gives +0.
  m_ActiveValueProp =
      fmt::format("{}+{}", T("PokedexValue"), FieldOr(TableQXDexBlo::GetData(m_ID), &TableQXDex::Reward2, 0));
  tipsText = UnitNames(units);
  // A card may have been unfolded for an earlier story, so each refresh folds it again.
  m_SubDescription->SetActive(false);
  SetIcon(plot.rewardItem);
  ShowState(plot.state);
}

// Only the first item of the reward is shown. A text that yields no item hides the icon.
void QXDexPlotItem::SetIcon(std::string_view reward) {
  const auto items = CommonMethod::StringToItemBase(reward);
  m_Icon.SetActive(!items.empty());
  if (!items.empty()) m_Icon->Refresh(*items.front(), items.front()->num, false);
}

void QXDexPlotItem::ShowState(ActiveStateType state) {
  SetBtnState(state);
  SetPropTextColor(*m_ActiveValueProp, state);
}

// Changes the look alone. The PlotData is not touched, so its owner must update the state before
// the next Refresh.
void QXDexPlotItem::GetReward() { ShowState(ActiveStateType::ACTIVE); }
