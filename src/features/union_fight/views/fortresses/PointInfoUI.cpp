/*
 * Fills a pop-up about one fortress: its name and description from the tables, and a card for each
 * ship that the unit manager lists in it. DoOpen takes the fortress from the page's parameter,
 * asks for its ships by uid and hands each to a cell, which draws itself from the ship and its
 * table row. All of it is read once on opening, so later changes in the fight do not reach an open
 * page.
 */
#include "features/union_fight/views/fortresses/PointInfoUI.h"

#include "features/union_fight/UnionFightBattleCtrl.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/player.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/TableShip.h"

static Class<PointPlayerInfoCell> pointPlayerInfoCellEntry{"PointPlayerInfoCell"};
static PageClass<PointInfoUI> pointInfoUiEntry{"PointInfoUI", PopUp};

void PointPlayerInfoCell::SetData(const UnionFightPlayer& ship) {
  const bool isBlue = ship.camp == msg::USFCampType::USF_CAMP_BLUE;
  m_PlayerIconBg = isBlue ? "UI_gonghui_war_blueship" : "UI_gonghui_war_redship";
  // A ship id without a row leaves the picture, its offset and its scale as they were, while the
  // texts and the bar are still filled.
  if (const auto* row = tableShipDao.GetById(ship.shipId)) {
    m_PlayerShipIcon = row->shipIcon;
    m_PlayerShipIcon->node.SetLocalPosition({row->iconOffsetX, row->iconOffsetY, 0});
    m_PlayerShipIcon->node.SetLocalScale(Vec3::one * row->iconScale);
  }
  m_PlayerName = fmt::format("Lv.{}  {}", ship.displayInfo->level, ship.displayInfo->nickName);
  m_PlayerPower = ship.displayInfo->fightPower;
  m_PlayerHp = ship.Hp();
}

PointInfoUIParam PointInfoUI::Sample() {
  // Has to come first, since OwnBase is asked of the fight that this sets up.
  sample::StillSeaFight();
  return {UnionFightBattleCtrl::Instance().OwnBase()};
}

void PointInfoUI::DoOpen() {
  QXPage::DoOpen();
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  const UnionFightFortress* fortress = Param<PointInfoUIParam>().Fortress;
  // The handle may be empty, and without a fight there is no unit manager; the page then stays
  // open but unfilled.
  if (!fortress || !units) return;
  if (const auto* kind = TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(fortress->fortressType)) {
    m_fortressName = std::string(kind->typeName);
    SetFortressDescription(kind->id, fortress->level);
  }
  const auto ships = units->GetFortressPlayers(fortress->uid);
  m_shipNum = ships.size();
  m_player.Show(ships, [](PointPlayerInfoCell& card, const UnionFightPlayer* ship) { card.SetData(*ship); });
}

void PointInfoUI::SetFortressDescription(int fortressDetailId, int level) {
  const auto* row = TableUnionFightBlo::GetUnionFightFortressLevel(fortressDetailId, level);
  // A level without a row keeps the text that is there.
  if (row) m_fortressDescription = std::string(row->fortressDescription);
}
