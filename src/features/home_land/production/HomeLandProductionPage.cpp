/*
 * Switches between the list of products and the panel for one of them, as the server's reply
 * decides. DoOpen hides both, stores the plot and type, registers the handlers and then asks;
 * EnterProduceBuilding opens the running item or else the list. Going back from the panel asks
 * again, so the list is rebuilt from fresh items. A flag in HomeLandData is set while the page is
 * open and cleared in DoClose.
 */
#include "features/home_land/production/HomeLandProductionPage.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"

static PageClass<HomeLandProductionPage> homeLandProductionPageEntry{"HomeLandProductionPage", {.sleeps = true}};

HomeLandProductionPage::Parameter HomeLandProductionPage::Sample() {
  sample::ShowHome();
  return {.gridId = 10, .buildingType = msg::HomeBuildingType::RefineryFactory};
}

void HomeLandProductionPage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  selectPart.SetActive(false);
  producePart.SetActive(false);
  // Without parameters there is no building to ask about, so the page closes before it registers
  // handlers or raises the flag.
  if (!Params().Is<Parameter>()) return Close();
  const auto args = Param<Parameter>();
  gridId = args.gridId;
  buildingType = args.buildingType;
  HomeLandData::Instance().InHomeLandProductionPage = true;
  On(&HomeLandProductionPage::EnterProduceBuilding);
  On(CommonEvent::HOME_LAND_HERO_INFO_UPDATE, &HomeLandProductionPage::ReceivedHeroInfoUpdate);
  // The end of a collection acts like a press on the close button. By then the panel neither works
  // nor collects, so this leads back to the list.
  producePart->onCollected = {this, &HomeLandProductionPage::OnClickClosePage};
  SetTitle();
  AskForItems();
}

void HomeLandProductionPage::DoReturn() {
  if (!producePart->IsShown()) return;
  if (producePart->IsWorking()) return AskForItems();  // a friend may have lent a hand
  // An idle panel keeps its chosen crew and only renews the costs, as the player's cream may have
  // changed.
  producePart->ShowCost();
}

void HomeLandProductionPage::DoClose(bool immediately) {
  HomeLandData::Instance().InHomeLandProductionPage = false;
  HomeLandBuildingDetailPage::DoClose(immediately);
}

void HomeLandProductionPage::SetTitle() {
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(buildingType);
  if (!type) return;
  titleIcon = type->nameImage;
  titleText = std::string(type->buildingName);
}

void HomeLandProductionPage::AskForItems() { Tell(msg::CSEnterProduceBuilding{.id = gridId, .type = buildingType}); }

void HomeLandProductionPage::EnterProduceBuilding(const msg::SCEnterProduceBuilding& reply) {
  // Searched from the back, so the last item in production is taken if there are several.
  const auto running = Find(reply.items | std::views::reverse, &msg::ProductionItem::inProduce, 1);
  const bool isSame = running && producePart->IsWorking();
  // A reply counts if the panel is hidden, or if it is working and the reply also has a running
  // item. An idle panel ignores it, which keeps the crew being chosen.
  if (producePart->IsShown() && !isSame) return;  // the player has gone on meanwhile
  if (running) return OnClickItem(running);
  selectPart->OpenSelectItemPage(buildingType, reply.items, {this, &HomeLandProductionPage::OnClickItem});
}

void HomeLandProductionPage::OnClickItem(const msg::Ref<msg::ProductionItem>& item) {
  selectPart.SetActive(false);
  producePart->OpenStartWorkPage(gridId, buildingType, *item);
}

// From a thing that is not being made, the way back leads to all others.
void HomeLandProductionPage::OnClickClosePage() {
  if (producePart->IsShown() && producePart->IsCollecting()) return;  // it shows what there is, and closes by itself
  if (!producePart->IsShown() || producePart->IsWorking()) return Close();
  // Hidden before asking, because EnterProduceBuilding drops replies while an idle panel is shown.
  producePart->ClosePanel();
  selectPart.SetActive(true);
  AskForItems();
}
