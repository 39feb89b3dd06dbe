/*
 * Fills two lists when opened, one of fortresses and one of routes, and then shows one of them at
 * a time. Both are built up front, so a change of tab merely switches visibility.
 */
#include "features/union_fight/pages/help/UFHelpPage.h"

#include "features/union_fight/UnionFightBattleCtrl.h"
#include "local_servers/state/StillSeaFight.h"
#include "queries/TableUnionFightBlo.h"

static PageClass<UFHelpPage> ufHelpPageEntry{"UFHelpPage", PopUp};

void UFHelpPage::Sample() { sample::StillSeaFight(); }

void UFHelpPage::DoOpen() {
  QXPage::DoOpen();
  fortressPref.Show(tableUSFFortressDetailDao.CacheList(),
                    [](UFHelpItem& entry, const TableUSFFortressDetail* row) { entry.SetFortress(*row); });
  // A route that names several maps is listed on each of them; the current map is copied once into
  // the lambda.
  const auto isHere = [map = UnionFightBattleCtrl::Instance().MapId](const TableUSFRouteDetail& row) {
    return std::ranges::count(row.mapArray, map) > 0;
  };
  routePref.Show(All(tableUSFRouteDetailDao.CacheList(), isHere),
                 [](UFHelpItem& entry, const TableUSFRouteDetail* row) { entry.SetRoute(*row); });
  OnTabClick(0);
}

void UFHelpPage::OnTabClick(int type) {
  tabs[type == 0 ? 0 : 1].SetQuiet(true);
  fortresses.SetActive(type == 0);
  routes.SetActive(type != 0);
}
