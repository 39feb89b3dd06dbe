/*
 * Joins the packages from the tables with what the server says of them. The rows are built once on
 * opening from cacheData, and each reply updates that data first and the rows after it.
 */
#include "features/auto_chess/pages/shops/ChessPackagesPage.h"

#include "common/UICommonMethod.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

static PageClass<ChessPackagesPage> chessPackagesPageEntry{"ChessPackagesPage", {.sleeps = true}};

void ChessPackagesPage::DoOpen() {
  QXPage::DoOpen();
  On(&ChessPackagesPage::OnPackages);
  // The answers to buying and using aren't read themselves; they cause a fresh request, whose
  // reply brings the new state.
  On([this](const msg::SCAutoChessBuyPacket&) { RequestPackages(); });
  On([this](const msg::SCAutoChessUsePacket&) { RequestPackages(); });
  backGroud = TableConfig::ChessPackageBackground;
  cacheData = AutoChessBlo::GetAllHeroPackage();
  itemRoot.Show(cacheData | std::views::values, [this](ChessPackageItem& item, const HeroExtPackage& package) {
    item.InitItem(package, *btnScrollRect, {this, &ChessPackagesPage::OnChangeItem});
  });
  RequestPackages();
}

void ChessPackagesPage::OnPackages(const msg::SCAutoChessGetExtraPackInfo& reply) {
  for (const auto& told : reply.packetInfos) {
    // A null entry or an unknown id ends up as end() and is skipped.
    const auto package = told ? cacheData.find(told->packetId) : cacheData.end();
    if (package != cacheData.end()) package->second.RefreshServerData(*told, reply.heroIds, reply.tryUseHeros);
  }
  // Rows and packages are matched by position, which holds because the rows were made from this
  // same map and no package is added later.
  for (size_t i = 0; const auto& package : cacheData | std::views::values) itemRoot.Shown()[i++]->RefreshItem(package);
}

void ChessPackagesPage::OnFrame() {
  // Four packages or fewer need no update of the arrows.
  if (cacheData.size() > 4) UICommonMethod::UpdateScrollerArrows(*btnScrollRect, btnLeft, btnRight, false);
}
