/*
 * Shows the storeroom guard's level, health and strength on two pages with different layouts. Both
 * subscribe, send the same request and look up the strength by the level in the reply.
 */
#include "features/union/storeroom/UnionGuardLevelPage.h"

#include "data/union/UnionData.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"

static PageClass<UnionGuardLevelPage> unionGuardLevelPageEntry{"UnionGuardLevelPage", PopUp};
// Opened by tables only: another look of UnionGuardLevelPage.
static PageClass<UnionHouseDefendPage> unionHouseDefendPageEntry{"UnionHouseDefendPage", PopUp};

static void AskForGuard() { Ask(msg::CSGetUnionStoreroomGuard{.unionId = Data<UnionData>().unionId}); }

void UnionGuardLevelPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionGuardLevelPage::ShowGuard);
  AskForGuard();
}

void UnionGuardLevelPage::ShowGuard(const msg::SCGetUnionStoreroomGuard& guard) {
  // The slider takes this share as it is, and the text takes it times 100.
  const double health = guard.curHp;  // a share
  title = T("Guard_Level", guard.unionStoreroomLev);
  // In doubles 0.29 * 100 gives 28.999999999999996; the tiny addition lifts it past 29 before the
  // conversion to int.
  sliderValue = fmt::format("{}%", ToInt<int>(health * 100 + 1e-9));
  slider = static_cast<float>(health);
  const auto* row = TableUnionInfoBlo::GetUnionGuard(guard.unionStoreroomLev);
  // Level and health come from the reply and stay on show even if the table has no row for the
  // level.
  if (!row) return;
  prop_Atk = fmt::to_string(row->guardAtt);
  prop_Def = fmt::to_string(row->guardDef);
  prop_Life = fmt::to_string(row->guardHP);
  prop_Speed = fmt::to_string(row->guardSpeed);
}

void UnionHouseDefendPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionHouseDefendPage::ShowGuard);
  AskForGuard();
}

void UnionHouseDefendPage::ShowGuard(const msg::SCGetUnionStoreroomGuard& guard) {
  defendLevel = T("numberLv", guard.unionStoreroomLev);
  const auto* row = TableUnionInfoBlo::GetUnionGuard(guard.unionStoreroomLev);
  if (!row) return Log::Error("策划需要填当前等级的守卫表的数据");
  // Here fractions are kept, up to six significant digits: 0.255 becomes 25.5% and 0.5 becomes
  // 50%.
  hpPercent = fmt::format("{:g}%", double{guard.curHp} * 100);
  guardAtt = fmt::to_string(row->guardAtt);
  guardDef = fmt::to_string(row->guardDef);
  guardHP = fmt::to_string(row->guardHP);
  guardSpeed = fmt::to_string(row->guardSpeed);
}
