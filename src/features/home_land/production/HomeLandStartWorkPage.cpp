/*
 * Takes one product through choosing a crew, working and collecting. OpenStartWorkPage loads the
 * state and the formula, and SetFormulaData draws the idle or the working view from them. Each
 * change of crew ends in SetChosenHeroIcon and ShowPower, which redraw the places and the
 * forecast. Starting and stopping change the state only after the server has answered, and a
 * finished shift ends with a sweep and onCollected. The drawing methods read formulaData
 * unchecked, so it must be found first.
 */
#include "features/home_land/production/HomeLandStartWorkPage.h"

#include "data/common/Times.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "features/home_land/production/HomeLandItem.h"
#include "features/home_land/production/Sweep.h"
#include "features/rewards/GetPageParam.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/icons/SharedIcon.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<HomeLandStartWorkPage> homeLandStartWorkPageEntry{"HomeLandStartWorkPage"};

static constexpr int crewOfShift = 3;

void HomeLandStartWorkPage::OnEnable() { On(&HomeLandStartWorkPage::OnReceivedFinishProduce); }

void HomeLandStartWorkPage::OpenStartWorkPage(int plot, int type, const msg::ProductionItem& item) {
  gridId = plot;
  buildingType = type;
  lastProgress = item.lastProgress;
  isWorking = item.inProduce == 1;
  isCollecting = false;
  endTime = item.endTime;
  formulaData = TableHomeLandBlo::GetHomeBuildingProduceFormula(item.id);
  // An unknown formula hides the panel and leaves the rest undrawn, so IsShown also tells the
  // owner that there is a formula.
  node.SetActive(formulaData);
  if (!formulaData) return;
  SetFormulaData();
  PlayBookAnim();
}

// It opens like a book, from the middle.
void HomeLandStartWorkPage::PlayBookAnim() {
  constexpr float seconds = 0.3f;
  UGUITweenAlpha::Begin(node, seconds, 1).from = 0;
  // Only the width grows, from 0.3 to 1; the height stays whole.
  UGUITweenScale::Begin(node, seconds, Vec3::one).from = Vec3{0.3f, 1, 1};
}

void HomeLandStartWorkPage::SetFormulaData() {
  ShowProduct(*formulaData, *productionItem, *productionItemName, *productionItemNum);
  // What a shift makes without any bonus: 0.5 for each cream and 200 cream give 100. The format
  // keeps up to seven significant digits.
  workPower = fmt::format("{:.7g}", formulaData->creamToProcessPer * formulaData->needCream);
  productionProgress = fmt::format("{}/{}", lastProgress, formulaData->needProcess);
  // Each full redraw forgets the crew. A running shift takes it back from HomeLandData, and an
  // idle one begins with nobody.
  chosenHeros.clear();
  choseRentHero = nullptr;
  costShow.SetActive(!isWorking);
  workingShow.SetActive(isWorking);
  choseBtn->SetInteractable(!isWorking);
  if (isWorking) {
    TakeWorkers();
  } else {
    ShowCost();
  }
  // These two read the crew, so they come after it has been cleared or taken over.
  SetChosenHeroIcon();
  ShowPower();
  const float reached = PartOf(lastProgress);
  // An earlier sweep would otherwise go on writing to the same bars.
  sweeping.Stop();
  sweeping = Run(Sweep(reached, 2 * reached, {this, &HomeLandStartWorkPage::ShowProgress}));
}

void HomeLandStartWorkPage::ShowCost() {
  workTime = CommonMethod::GetTimeString(std::chrono::seconds(formulaData->needTime));
  const auto items = CommonMethod::ParseItemBase(formulaData->needItems);
  costRoot->RefreshUI(&items);
  // RefreshUI comes first, as the icons are then addressed by the index of their item. Cream alone
  // is shown as needed and owned, such as 200/1500.
  for (size_t i = 0; i < items.size(); ++i) {
    if (items[i]->type != msg::ItemBaseType::HOMELAND_CREAM) continue;
    costRoot->Icons()[i]->SetNumText(fmt::format("{}/{}", items[i]->num, Coins().GetCoin(CoinType::HOME_LAND_CREAM)));
  }
}

// The crew.

void HomeLandStartWorkPage::TakeWorkers() {
  const auto& home = HomeLandData::Instance();
  chosenHeros = home.GetOwnHeroInfosInOneGridBuilding(gridId);
  choseRentHero = home.GetRentHeroInfosInOneGridBuilding(gridId);
  SetRentTime();
}

void HomeLandStartWorkPage::SetChosenHeroIcon() {
  const int own = static_cast<int>(chosenHeros.size()), needed = formulaData->needHeroPower;
  // Own heroes fill the places from the left and the rented one takes the next: with two own
  // heroes it stands at index 2. Places left over are emptied.
  for (int place = 0; place < workHeros.Count(); ++place) {
    const auto hero = At(chosenHeros, place);
    if (hero) {
      workHeros[place].SetHeroData(needed, hero->heroId, hero->energy, isWorking);
    } else if (place == own && choseRentHero) {
      workHeros[place].SetHeroData(needed, choseRentHero->heroId, choseRentHero->energy, isWorking);
    } else {
      workHeros[place].SetHeroData();
    }
  }
}

void HomeLandStartWorkPage::OnClickChoseHero() {
  if (isWorking) return;
  OpenPageFor(*this, "HomeLandRolePage",
              HomeLandRoleArgs{.gridId = gridId,
                               .type = buildingType,
                               .maxNumber = crewOfShift,
                               .formulaId = formulaData->formulaId,
                               .choseRentHero = choseRentHero,
                               .choseHeros = chosenHeros,
                               .action = {this, &HomeLandStartWorkPage::ChosenWorkHero}});
}

void HomeLandStartWorkPage::ChosenWorkHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero) {
  const auto& home = HomeLandData::Instance();
  chosenHeros.clear();
  // The chosen ids are looked up anew, and those HomeLandData does not know are dropped, so the
  // crew can be smaller than the choice.
  for (const int id : heroIds) {
    if (auto hero = home.GetSelfHomeLandHeroInfoByHeroId(id)) chosenHeros.push_back(std::move(hero));
  }
  choseRentHero = rentHero ? home.GetRentHomeLandHeroInfoByHeroId(rentHero->playerId, rentHero->heroId) : nullptr;
  if (!formulaData) return;
  SetChosenHeroIcon();
  ShowPower();
}

void HomeLandStartWorkPage::UpdateChosenHeroInfo() {
  if (!formulaData) return;
  const auto& home = HomeLandData::Instance();
  // Each record is replaced by the current one. A hero no longer found becomes null and must be
  // erased before the icons and the power are drawn, since both dereference each entry.
  for (auto& hero : chosenHeros) hero = home.GetSelfHomeLandHeroInfoByHeroId(hero->heroId);
  std::erase_if(chosenHeros, [](const auto& hero) { return !hero; });
  if (choseRentHero)
    choseRentHero = home.GetRentHomeLandHeroInfoByHeroId(choseRentHero->playerId, choseRentHero->heroId);
  SetChosenHeroIcon();
  ShowPower();
}

// What a shift brings.

double HomeLandStartWorkPage::CalculateRoleAdd() const {
  // An own hero's level and star come from the player's role data, and one missing there adds
  // nothing. A rented hero carries its level and star in its own record.
  double sum = 0;
  const int kind = formulaData->formulaType;
  for (const auto& hero : chosenHeros) {
    const auto own = Role().GetHeroData(hero->heroId);
    if (own) sum += HomeSkillBuffs::Production(hero->heroId, own->level, own->star, kind);
  }
  if (const auto& hero = choseRentHero) sum += HomeSkillBuffs::Production(hero->heroId, hero->level, hero->star, kind);
  return sum;
}

double HomeLandStartWorkPage::ShiftProgress() const {
  const auto& home = HomeLandData::Instance();
  // Bonuses are added to the rate, not multiplied with one another: 1 + 0.25 for the crew + 0.1
  // for the card, with 200 cream, gives 270.
  const double rate = formulaData->creamToProcessPer + CalculateRoleAdd() +
                      (home.IsMonthCardActive() ? TableConfig::HomeLandMonthCardProduceAddPer : 0) +
                      HomeSkillBuffs::ProductionOfDresses(home.dressInfos, formulaData->formulaType);
  return rate * formulaData->needCream;
}

void HomeLandStartWorkPage::ShowPower() {
  const double bonus = CalculateRoleAdd();
  // This label counts the crew alone, so 0.25 reads +25%. The card and the dresses enter only
  // through ShiftProgress.
  addWorkPower = fmt::format("+{:.0f}%", bonus * 100);
  addArrow.SetActive(bonus > 0);
  const double plain = formulaData->creamToProcessPer * formulaData->needCream;
  // With nobody chosen the plain amount is shown, without the card or the dresses.
  productionAdd = fmt::format("{:.0f}", CrewSize() > 0 ? ShiftProgress() : plain);
  ShowProgress(PartOf(lastProgress));
}

float HomeLandStartWorkPage::PartOf(double progress) const {
  // Held between 0 and 1, so 150 out of 120 gives a full bar. The divisor is at least 1 in case a
  // formula needs 0.
  return Clamp01(static_cast<float>(progress / std::max(formulaData->needProcess, 1)));
}

void HomeLandStartWorkPage::ShowProgress(float part) {
  productionSlider = part;
  // While a crew is being chosen this bar runs ahead: at 30 out of 120, a shift of 60 puts it at
  // 0.75 beside 0.25. Otherwise both bars move together.
  preSlider = CrewSize() > 0 && !isWorking ? PartOf(lastProgress + ShiftProgress()) : part;
}

// The shift.

void HomeLandStartWorkPage::OnClickStartWork() {
  // The rented hero counts too, so two own heroes and a rented one are enough.
  if (CrewSize() != crewOfShift) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("HomeLandStartWorkTip");
  Run(StartWork());
}

Routine HomeLandStartWorkPage::StartWork() {
  msg::CSStartWork request{.id = gridId,
                           .type = buildingType,
                           .formulaId = formulaData->formulaId,
                           .formulaNum = 1,
                           .heroIds = Each(chosenHeros, &msg::HomeLandHeroInfo::heroId)};
  // The rented hero goes in a field of its own, with the owner's id, and not among heroIds.
  if (choseRentHero)
    request.lodanHeros = msg::RentHero{.playerId = choseRentHero->playerId, .heroId = choseRentHero->heroId};
  const auto started = co_await Ask(std::move(request));
  // Nothing has been changed before this point, so a failed request leaves the crew and the idle
  // view as they were.
  if (!started) co_return;
  isWorking = true;
  endTime = started->endTime;
  StoreProduceState(endTime);
  costShow.SetActive(false);
  workingShow.SetActive(true);
  choseBtn->SetInteractable(false);
  // With isWorking now set, the forecast bar falls back to the present progress.
  ShowProgress(PartOf(lastProgress));
  SetRentTime();
  SetChosenHeroIcon();
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("HomeLandStartWork");
}

// Keeps HomeLandData in step with the panel for this plot. StopWorking passes 0 as the end.
void HomeLandStartWorkPage::StoreProduceState(int64_t end) const {
  HomeLandData::Instance().RefreshProduceState(
      msg::HomeLandBuildingProduceState{.id = gridId, .endTime = end, .formulaId = formulaData->formulaId});
}

void HomeLandStartWorkPage::SetRentTime() {
  const auto offer = [this](bool isOver) {
    stopBtn.SetActive(!isOver);
    finishBtn.SetActive(isOver);
  };
  // The buttons are set at once, so a shift that ended earlier offers its finish right away. The
  // countdown makes the same change when it runs out.
  offer(endTime <= ServerTimerTool::CurrentUTCJavaTime());
  remainTime->CountTo(endTime, &CommonMethod::DayClock, [offer] { offer(true); });
}

void HomeLandStartWorkPage::OnFrame() {
  if (!isWorking || !formulaData) return;
  // The times are in milliseconds and needTime is in seconds. With 900 of 3600 seconds left the
  // bar stands at 0.75, and after the end at 1.
  const double left = static_cast<double>(endTime - ServerTimerTool::CurrentUTCJavaTime()) / 1000;
  boatProgress = left <= 0 ? 1 : Clamp01(static_cast<float>(1 - left / std::max(formulaData->needTime, 1)));
}

Routine HomeLandStartWorkPage::StopWorking() {
  const MessageBox question{
      .title = T("stopHomeLandWorkTipTitle"), .content = T("stopHomeLandWorkTips"), .boxType = BoxType::TwoButtom};
  // Both the player and the server must agree; a no from either leaves the shift running.
  if (!co_await Confirm(question)) co_return;
  const auto stopped =
      co_await Ask(msg::CSCancelProduce{.id = gridId, .formulaId = formulaData->formulaId, .buildType = buildingType});
  if (!stopped) co_return;
  StoreProduceState(0);
  // Cleared before the redraw, as SetFormulaData chooses the view by it. That redraw also empties
  // the crew.
  isWorking = false;
  SetFormulaData();
  // Only the first returned item is named, and with none there is no tip.
  if (const auto refund = First(stopped->items)) Tip(T("homeProduceRestitutionTips", refund->num));
}

void HomeLandStartWorkPage::OnFinishWork() {
  // Presses are ignored while the collecting sweep runs.
  if (!isCollecting) HomeLandData::Instance().OnFinishWork(gridId, formulaData->formulaId);
}

void HomeLandStartWorkPage::OnReceivedFinishProduce(const msg::SCFinishProduce& reply) {
  // A finish for another formula is not shown here.
  if (!formulaData || reply.formulaId != formulaData->formulaId) return;
  isWorking = false;
  // Set before the routine starts, so that the page already refuses to close during the sweep.
  isCollecting = true;
  Run(ShowCollected(reply));
}

// The reply is held by a reference of its own, because it is read again after the sweep has
// suspended the routine.
Routine HomeLandStartWorkPage::ShowCollected(msg::Ref<msg::SCFinishProduce> reply) {
  // The new progress is added to the old before the bar is capped: 90 and 60 out of 120 end at 1,
  // which the sweep below shows as 0.
  const float reached = PartOf(static_cast<double>(lastProgress) + reply->process);
  sweeping.Stop();
  co_await Sweep(reached, 2, [this](float part) {
    const float shown = part < 1 ? part : 0;  // it begins anew
    productionSlider = shown;
    preSlider = shown;
  });
  // Cleared before onCollected, since the page's handler returns at once while a collection is
  // under way.
  isCollecting = false;
  // Without items the shift only added progress, so a tip tells how much; otherwise the rewards
  // page opens.
  if (reply->items.empty()) {
    Tip(T("homeProdeceAddProgress", reply->process));
  } else {
    OpenPage("GetPage", GetPageParam{.type = GetPageType::CommonRewards, .rewardList = reply->items});
  }
  onCollected();
}

void HomeLandStartWorkPage::OnClickItem() {
  // Without a formula or a product there is nothing to describe, and the press is ignored.
  const auto product = formulaData ? First(CommonMethod::ParseItemBase(formulaData->produceItems)) : nullptr;
  if (product) CommonMethod::ShowDescription(product->id, TextureType::ITEM, product->type, product->num);
}
