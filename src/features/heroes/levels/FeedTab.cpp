/*
 * Handles the choice of materials for a hero, shows what they would give and has them sent.
 * Choices by hand and automatic ones meet in Choose, which drops what the bag no longer holds and
 * redraws. Feed leads to AskAndSend: it settles payment and questions, locks the tab through
 * isFeeding and the masked controls, sends, plays the effects, and then empties or renews the
 * choice. Refresh brings the tab back to an empty choice for another hero.
 */
#include "features/heroes/levels/FeedTab.h"

#include "common/Purchase.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/heroes/levels/AddMaterial.h"
#include "features/heroes/UIFormationPage.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"

static void ShowTipOf(std::string key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(key)); }

void FeedTab::OnCreate() {
  UIFormationTab::OnCreate();
  upgrade->AutoAddSwitcher->onValueChange.Add({this, &FeedTab::OnAutoAddButtonClick});
  // This button may be absent from a tab; the other two controls are used unchecked.
  if (Button* slots = upgrade->AddMaterialButton) slots->onClick.Add({this, &FeedTab::OnOpenAddMeterialPage});
  upgrade->LevelUpButton->onClick.Add({this, &FeedTab::OnUpgradeBtnClick});
}

void FeedTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  curHero = ChosenHero();
  Refresh();
}

void FeedTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  // The same hero keeps its choice here, whereas OnShowTab starts afresh in any case.
  if (hero == curHero) return;
  curHero = hero;
  Refresh();
}

// Some of what was chosen may have gone, and more may have come.
void FeedTab::ReShowTab() {
  // During feeding the slots stay as EmptySlots left them; AskAndSend sees to the choice at its
  // end.
  if (isFeeding || !curHero || !IsActive()) return;
  if (picker) picker->Offer(ExpMaterials::SelectAllExpCell(UseFor(*curHero)));
  if (isAutomatic) return ChooseAutomatically();
  Choose(SelectedCellDatas);
}

void FeedTab::CloseTab() {
  SelectedCellDatas.clear();
  lastSelectItems.clear();
  if (picker) Destroy(&picker->node);
  UIFormationTab::CloseTab();
}

// Whoever leaves while the materials still fly must not find everything locked later on.
void FeedTab::OnDisable() {
  UIFormationTab::OnDisable();
  Release();
}

void FeedTab::Release() {
  // The exchange ends the delayed group once for each time it was begun, however many of
  // OnDisable, Refresh and AskAndSend come by here.
  if (std::exchange(isFeeding, false)) FightPowerEffectManager::Instance().EndDelayPlayingGroup();
}

void FeedTab::Refresh() {
  // A feeding routine that is stopped does not reach its own clean-up, so the lock and the mask
  // are lifted right after.
  StopAll();
  Release();
  MaskControls(false);
  // Cleared before the switch goes off, because the switch reports to OnAutoAddButtonClick, which
  // would otherwise empty the choice itself.
  isAutomatic = false;
  upgrade->AutoAddSwitcher->SetSwithcer(false);
  upgrade->HideEffect();
  upgrade->flashSlider->StopTween();
  Choose({});
}

void FeedTab::MaskControls(bool isMasked) { upgrade->MaskControl(isMasked); }

// What materials give.

double FeedTab::PointsOf(int itemId) const {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  return row ? text::ParseOr(text::Split(row->extendParams, ",")[0], 0.0) : 0;
}

int64_t FeedTab::Room() const { return curHero ? ProgressOf(*curHero).room : 0; }

FeedTab::Gain FeedTab::GainOf(int64_t points) const {
  constexpr double parts = 10'000;  // so finely prices are given; large sums stay exact
  // `points` is all that the materials give, `taken` what the hero has room for: 500 points in a
  // room of 300 take 300.
  Gain gain{.points = points, .taken = std::min(points, Room())};
  if (!curHero || points <= 0) return gain;
  gain.levels = LevelsBy(*curHero, points, gain.percent);
  // A gained level means that the bar runs full, whatever part LevelsBy reported.
  if (gain.levels > 0) gain.percent = 1;
  // Gold is due for the points taken, not for the surplus. At 0.25 a point, 300 points cost 300 *
  // 2500 / 10,000 = 75; a fraction of a coin is cut off.
  gain.gold = gain.taken * std::llround(GoldPerPoint() * parts) / static_cast<int64_t>(parts);
  return gain;
}

FeedTab::Gain FeedTab::GainOf(const ExpItems& items) const {
  double points = 0;
  for (const ExpItemData& item : items) points += item.itemData ? PointsOf(item.itemData->itemId) * item.UseNum : 0;
  return GainOf(ToInt<int64_t>(points));
}

// Choosing.

void FeedTab::Choose(const ExpItems& items) {
  // StillThere works on a copy, so ReShowTab can pass SelectedCellDatas itself.
  SelectedCellDatas = ExpMaterials::StillThere(items);
  ShowChoice();
}

void FeedTab::ShowChoice() {
  if (!curHero) return;
  const Progress now = ProgressOf(*curHero);
  const Gain gain = GainOf(SelectedCellDatas);
  const bool hasChoice = !SelectedCellDatas.empty();
  upgrade->levelTxt = T("lv", now.level);
  upgrade->levelUpArrow.SetActive(hasChoice);
  upgrade->levelAddTxt->node.SetActive(hasChoice);
  upgrade->levelAddTxt = T("lv", now.level + gain.levels);
  upgrade->expBar = now.isLast ? 1 : Ratio(static_cast<double>(now.points), static_cast<double>(now.need));
  // The sum may pass the need: 80 of 100 with 250 taken shows 330/100.
  upgrade->expCountTxt = now.isLast  ? T("Level_Max")
                         : hasChoice ? fmt::format("<color=#BA5714>{}</color>/{}", now.points + gain.taken, now.need)
                                     : fmt::format("{}/{}", now.points, now.need);
  upgrade->actionPanel.SetActive(!now.isLast);
  upgrade->maxPanel.SetActive(now.isLast);
  upgrade->ResetCostText();
  // Compares the new choice with the one shown last, so it has to run before lastSelectItems is
  // overwritten.
  upgrade->CleanItemInfo(SelectedCellDatas, lastSelectItems);
  RefreshHeroInfo(*curHero, gain.levels);
  // Otherwise the routine of the former choice could go on filling slots beside the new one.
  display.Stop();
  if (!hasChoice) return upgrade->flashSlider->StopTween();
  lastSelectItems = SelectedCellDatas;
  display = Run(DisplayCostItems());
  upgrade->SetCoinCount(gain.gold);
  upgrade->flashSlider->SetFlashToPerCent(gain.percent);
}

Routine FeedTab::DisplayCostItems() {
  constexpr float secondsApart = 0.05f;
  // Both sizes are read again after each pause, as the choice may have shrunk meanwhile.
  for (size_t i = 0; i < std::min(SelectedCellDatas.size(), upgrade->CostItems.size()); ++i) {
    const ExpItemData& item = SelectedCellDatas[i];
    if (item.itemData) upgrade->CostItems[i].LoadCell(item.itemData->itemId, item.UseNum, IsDoubled());
    co_await Seconds(secondsApart);
  }
}

// True without a word when there is no hero. Callers rely on it: after false, curHero can be
// dereferenced.
bool FeedTab::TellIfFull() const {
  const std::string reason = curHero ? WhyFull(*curHero) : "";
  if (!reason.empty()) ShowTipOf(reason);
  return !curHero || !reason.empty();
}

// It also hears of what code has set. What the player has chosen by hand stays.
void FeedTab::OnAutoAddButtonClick(bool isOn) {
  if (isFeeding) return;
  if (isOn) return ChooseAutomatically();
  if (std::exchange(isAutomatic, false)) Choose({});
}

void FeedTab::ChooseAutomatically() {
  const bool isFull = TellIfFull();
  const ExpItems items = isFull ? ExpItems() : ExpMaterials::AutoSelect(UseFor(*curHero), Room());
  if (!isFull && items.empty()) ShowTipOf("autoadd_notenough");
  // This comes back through OnAutoAddButtonClick with false, which never chooses automatically, so
  // the two do not call each other in circles.
  if (items.empty()) upgrade->AutoAddSwitcher->SetSwithcer(false);
  isAutomatic = !items.empty();
  Choose(items);
}

void FeedTab::OnOpenAddMeterialPage() {
  if (!curHero) return;
  // Has to come before the switch goes off: the handler then leaves the choice alone, and the
  // picker opens with it already ticked.
  isAutomatic = false;
  if (upgrade->AutoAddSwitcher->IsOn()) upgrade->AutoAddSwitcher->SetSwithcer(false);
  const MaterialUse use = UseFor(*curHero);
  ExpItems cells = ExpMaterials::SelectAllExpCell(use);
  if (cells.empty()) return ShowTipOf("autoadd_notenough");
  if (TellIfFull()) return;
  picker = AddMaterial::Open(*this, {.cells = std::move(cells),
                                     .selected = SelectedCellDatas,
                                     .use = use,
                                     .allExpCanAdd = Room(),
                                     .chosen = {this, &FeedTab::Choose},
                                     .ShowItemGroupExp = true});
}

// Sending.

void FeedTab::OnUpgradeBtnClick() {
  if (SelectedCellDatas.empty()) return ShowTipOf("pleaseaddMaterial");
  ItemList cost;
  for (const ExpItemData& item : SelectedCellDatas) {
    if (!item.itemData) continue;
    cost.push_back(msg::ItemBase{.id = item.itemData->itemId, .type = msg::ItemBaseType::ITEM, .num = item.UseNum});
  }
  Feed(std::move(cost), GainOf(SelectedCellDatas), static_cast<int>(SelectedCellDatas.size()));
}

void FeedTab::Feed(ItemList cost, Gain gain, int flying) { Run(AskAndSend(std::move(cost), gain, flying)); }

Routine FeedTab::AskAndSend(ItemList cost, Gain gain, int flying) {
  const auto hero = curHero;
  // Fullness is tested after Pay, since the hero may have changed during that wait.
  if (isFeeding || !hero || !co_await Pay(msg::ItemBaseType::COIN3, gain.gold) || TellIfFull()) co_return;
  // 500 points with room for 300 leave 200 over, so the player has to agree first.
  if (gain.points > Room() &&
      !co_await Confirm(MessageBox{.title = T("Tip"), .content = T("levelupBookOutOf"), .boxType = BoxType::TwoButtom}))
    co_return;
  isFeeding = true;
  FightPowerEffectManager::Instance().BeginDelayPlayingGroup();
  MaskControls(true);
  bool isDone = false;
  co_await Send(hero, std::move(cost), isDone);
  if (isDone) {
    if (auto* screen = Screen()) screen->RefreshSelfPanelSlot();
    EmptySlots();
    co_await PlayEffectOneByOne(flying, gain.levels);
    QxGuideFlagManager::Instance().SetFlagValue("LevelUpEffecDone", true, false);
  }
  // Runs after a failed Send too, so the controls come free again; the choice then stays for
  // another try.
  Release();
  MaskControls(false);
  upgrade->HideEffect();
  if (!isDone) co_return;
  // The hero and the bag have changed, so an automatic choice is made anew from what is there now.
  if (upgrade->AutoAddSwitcher->IsOn()) {
    ChooseAutomatically();
  } else {
    Choose({});
  }
}

// The materials are gone; what they gave shows once the bar has come to rest.
void FeedTab::EmptySlots() {
  // Stopped first, or it might fill a slot again after the clearing.
  display.Stop();
  SelectedCellDatas.clear();
  lastSelectItems.clear();
  upgrade->CleanItemInfo({}, {});
  upgrade->ResetCostText();
}

Routine FeedTab::PlayEffectOneByOne(int flying, int levels) {
  constexpr int mostPasses = 4;
  co_await upgrade->PlayItems(flying);
  const Progress now = ProgressOf(*curHero);
  // A need below 1 counts as full, which also keeps it out of the division.
  const float percent = now.need < 1 ? 1 : Ratio(static_cast<double>(now.points), static_cast<double>(now.need));
  auto& bar = *upgrade->flashSlider;
  // One pass for each level gained and one to come to rest, four at most: no level gives 1, two
  // give 3, ten give 4.
  bar.SetToPercent(bar.GetFrom(), percent, std::min(levels + 1, mostPasses), {}, [this] { PlayHeroEffect(); });
  co_await Until([&] { return !bar.IsPlaying(); });
}
