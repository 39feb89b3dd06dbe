/*
 * Lets the player spend materials to raise the level of a layout. The picker, the automatic switch
 * and every reset go through Choose, which stores SelectedCellDatas and has ShowChoice redraw the
 * page from it. Upgrade pays, asks first if points would go over, sends the request and plays the
 * effects. While isUpgrading is set, DoReturn and the switch leave the choice alone; Release ends
 * that state, after the reply or when the page closes.
 */
#include "features/formations/upgrade/FormationArrayUpgradePage.h"

#include "base/Cells.h"
#include "common/Purchase.h"
#include "data/common/Properties.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/levels/AddMaterial.h"
#include "queries/TableFormationInfoBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<FormationArrayUpgradePage> formationArrayUpgradePageEntry{"FormationUpgradePage", {.sleeps = true}};

static void GlobalTipOf(std::string key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(key)); }

void FormationArrayUpgradePage::OnCreate() {
  QXPage::OnCreate();
  upgradeTab->AutoAddSwitcher->onValueChange.Add({this, &FormationArrayUpgradePage::OnAutoAddButtonClick});
  upgradeTab->LevelUpButton->onClick.Add({this, &FormationArrayUpgradePage::OnPresentClick});
  if (upgradeTab->AddMaterialButton)
    upgradeTab->AddMaterialButton->onClick.Add({this, &FormationArrayUpgradePage::OnOpenAddMeterialPage});
}

void FormationArrayUpgradePage::DoOpen() {
  QXPage::DoOpen();
  _curArray = Param<Parameter>().arrayData;
  // Nothing below may run without a layout, since Choose leads to code that reads _curArray
  // unchecked.
  if (!_curArray) return Close();
  upgradeTab->AutoAddSwitcher->SetSwithcer(false);
  upgradeTab->MaskControl(false);
  upgradeTab->HideEffect();
  isAutomatic = false;
  Choose({});
}

void FormationArrayUpgradePage::DoReturn() {
  // Upgrade chooses anew at its end, so a return in the middle of it leaves the page as it is.
  if (isUpgrading) return;
  if (auto* picker = node.GetBelow<AddMaterial>()) picker->Offer(ExpMaterials::SelectAllFormationExpCell(true));
  if (isAutomatic) return ChooseAutomatically();
  // The same choice goes through Choose again to be checked by StillThere against what the player
  // has now.
  Choose(SelectedCellDatas);
}

void FormationArrayUpgradePage::DoClose(bool immediately) {
  Release();
  QXPage::DoClose(immediately);
}

// Whoever leaves while the materials still fly finds everything as it should be later on.
void FormationArrayUpgradePage::Release() {
  // The exchange makes a second call do nothing, so the delay group is ended once even if both
  // DoClose and Upgrade come here.
  if (!std::exchange(isUpgrading, false)) return;
  FightPowerEffectManager::Instance().EndDelayPlayingGroup();
  upgradeTab->MaskControl(false);
  upgradeTab->HideEffect();
}

// What materials give.

int64_t FormationArrayUpgradePage::Room() const {
  // Sums the points that still fit below the last level; the last row is left out, as nothing
  // rises from it. With levels 1 to 4, the first three asking 100, 200 and 300, a layout at level
  // 2 with 50 points has room for 200 + 300 - 50 = 450. At the last level the sum is 0, and the
  // max keeps the result from going negative.
  int64_t room = 0;
  const auto rows = TableFormationInfoBlo::GetFormationLvInfos(_curArray->arrayId);
  for (size_t i = 0; i + 1 < rows.size(); ++i) {
    if (rows[i]->level >= LevelNow()) room += rows[i]->upgradeExp;
  }
  return std::max<int64_t>(room - _curArray->Exp, 0);
}

bool FormationArrayUpgradePage::IsFullLevel() const {
  const auto* last = TableFormationInfoBlo::GetFullLvFormatonInfo(_curArray->arrayId);
  // A layout without a last row counts as full, so nothing can be added to it.
  return !last || LevelNow() >= last->level;
}

FormationArrayUpgradePage::Gain FormationArrayUpgradePage::GainOfChoice() const {
  Gain gain;
  // Widened before the multiplication, so that many items of high value don't overflow an int.
  for (const ExpItemData& item : SelectedCellDatas) gain.points += int64_t{item.ExpValue} * item.UseNum;
  if (gain.points == 0) return gain;
  // Returns the levels gained and fills in used and percent, which the preview and the price rely
  // on.
  gain.levels = ArrayData::GetAddLevel(*_curArray, ToInt<int>(gain.points), gain.used, gain.percent);
  return gain;
}

// Choosing.

void FormationArrayUpgradePage::Choose(const ExpItems& items) {
  SelectedCellDatas = ExpMaterials::StillThere(items);
  ShowChoice();
}

void FormationArrayUpgradePage::ShowChoice() {
  const auto* row = TableFormationInfoBlo::GetFormationLvInfo(_curArray->arrayId, LevelNow());
  const int need = FieldOr(row, &TableFormationLev::upgradeExp, 0);
  const bool isFull = IsFullLevel(), hasChoice = !SelectedCellDatas.empty();
  const Gain gain = GainOfChoice();
  const int nextLevel = LevelNow() + gain.levels;
  arrayName = _curArray->arrayName;
  arrayDesc = _curArray->arrayDesc;
  shape.Show(*_curArray);
  upgradeTab->levelTxt = fmt::format("Lv.{}", LevelNow());
  upgradeTab->levelAddTxt = fmt::format("Lv.{}", nextLevel);
  upgradeTab->levelAddTxt.SetActive(gain.levels > 0);
  upgradeTab->levelUpArrow.SetActive(gain.levels > 0);
  // The chosen points are added to those held, so the count can pass the need: 50 held, 200 used
  // and a need of 100 read 250/100. The bar below shows only what is held.
  upgradeTab->expCountTxt = isFull ? "" : fmt::format("{}/{}", _curArray->Exp + gain.used, need);
  upgradeTab->expBar = isFull ? 1 : Ratio(_curArray->Exp, need);
  upgradeTab->actionPanel.SetActive(!isFull);
  upgradeTab->maxPanel.SetActive(isFull);
  upgradeTab->ResetCostText();
  // Must come before lastSelectItems is overwritten, as it takes both the new choice and the one
  // shown before.
  upgradeTab->CleanItemInfo(SelectedCellDatas, lastSelectItems);
  for (size_t i = 0; i < std::min(SelectedCellDatas.size(), upgradeTab->CostItems.size()); ++i) {
    const ExpItemData& item = SelectedCellDatas[i];
    if (item.itemData) upgradeTab->CostItems[i].LoadCell(item.itemData->itemId, item.UseNum, false);
  }
  lastSelectItems = SelectedCellDatas;
  // The price in coins is the number of points used, the same number that Upgrade pays.
  if (hasChoice) upgradeTab->SetCoinCount(gain.used);
  if (hasChoice) {
    upgradeTab->flashSlider->SetFlashToPerCent(gain.percent);
  } else {
    upgradeTab->flashSlider->StopTween();
  }
  // Without a gain both levels are equal, so no bonus shows a change.
  ShowBonuses(LevelNow(), nextLevel);
  ShowAssistPlaces(LevelNow(), nextLevel);
}

void FormationArrayUpgradePage::ShowAssistPlaces(int level, int nextLevel) {
  for (int place = 0; place < unlockCells.Count(); ++place) {
    // Finds the level that opens this place; a place without one is hidden. At level 3, with a
    // choice that reaches 5, an opener of level 3 gives Open, 5 gives WillOpen and 6 gives Locked.
    const auto* opener = TableFormationInfoBlo::GetFormationLvInfoByPos(_curArray->arrayId, place);
    unlockCells[place].node.SetActive(opener != nullptr);
    if (!opener) continue;
    const auto state = opener->level <= level       ? FormationPosUnlockCell::Open
                       : opener->level <= nextLevel ? FormationPosUnlockCell::WillOpen
                                                    : FormationPosUnlockCell::Locked;
    unlockCells[place].SetUnlockInfo(place + 1, opener->level, state);
  }
}

namespace {
// One line of the bonus list; next stays empty unless ShowBonuses finds that the value changes.
struct LayoutBonus {
  std::string icon, name, value, next;
};

// "+5%", and what it becomes.
std::string PartOf(const char* key, double part) {
  // A negative part takes the text whose key ends in _M, and the number keeps its minus: -0.05
  // gives -5%.
  return fmt::format("{} {:g}%", T(part < 0 ? std::string(key) + "_M" : key), part * 100);
}

// The order is fixed, propAdd, then propAddPercent, then upgradeDesc, because ShowBonuses matches
// two levels by position. A missing row gives an empty list.
std::vector<LayoutBonus> BonusesOf(const TableFormationLev* row) {
  std::vector<LayoutBonus> all;
  if (!row) return all;
  const auto add = [&](std::string_view column, const char* key) {
    for (const auto& [property, part] : Cells<int, double>(column))
      all.push_back({std::string(CommonMethod::GetPropIconName(property)),
                     CommonMethod::GetPropertyName(property),
                     PartOf(key, part),
                     {}});
  };
  add(row->propAdd, "Formation_Upgrade_Team_Add");
  add(row->propAddPercent, "Formation_Upgrade_Team_Mul");
  for (const auto entry : text::Split(row->upgradeDesc, "|", text::Empty::Drop)) {
    const auto parts = text::Split(entry, ";");
    // An entry is icon, name, a text with {0} and a number; one with more or fewer parts is
    // skipped.
    if (parts.size() != 4) continue;
    // A dot marks the number as a share: 0.05 becomes 5%, while 5 stays 5.
    const bool isPart = parts[3].contains('.');
    const std::string value = isPart ? fmt::format("{:g}%", text::ParseOr(parts[3], 0.0) * 100) : std::string(parts[3]);
    all.push_back({std::string(parts[0]), std::string(parts[1]), text::Replace(parts[2], "{0}", value), {}});
  }
  return all;
}
}

void FormationArrayUpgradePage::ShowBonuses(int level, int nextLevel) {
  auto bonuses = BonusesOf(TableFormationInfoBlo::GetFormationLvInfo(_curArray->arrayId, level));
  const auto next = BonusesOf(TableFormationInfoBlo::GetFormationLvInfo(_curArray->arrayId, nextLevel));
  // Lines are paired by index, so the rows of both levels must list their bonuses in the same
  // order. Lines beyond the shorter list get no next value.
  for (size_t i = 0; i < std::min(bonuses.size(), next.size()); ++i) {
    if (bonuses[i].value != next[i].value) bonuses[i].next = "→ " + next[i].value;
  }
  propCells.Show(bonuses, [](HeroPropertyRow& row, const LayoutBonus& bonus) {
    row.Set(bonus.icon, bonus.name, bonus.value, bonus.next);
  });
  noProps.SetActive(bonuses.empty());
}

// It also hears of what code has set. What the player has chosen by hand stays.
void FormationArrayUpgradePage::OnAutoAddButtonClick(bool isOn) {
  if (isUpgrading || !_curArray) return;
  if (isOn) return ChooseAutomatically();
  // Only an automatic choice is emptied when the switch goes off.
  if (std::exchange(isAutomatic, false)) Choose({});
}

void FormationArrayUpgradePage::ChooseAutomatically() {
  // The room left and the number of slots are passed as limits. At full level nothing is picked,
  // and no tip about missing materials appears.
  const ExpItems items =
      IsFullLevel() ? ExpItems() : ExpMaterials::AutoSelectFormationCell(Room(), upgradeTab->CostItems.Count());
  if (items.empty() && !IsFullLevel()) GlobalTipOf("autoadd_notenough");
  // With nothing to add the switch goes off again, so it doesn't stay on beside an empty choice.
  if (items.empty()) upgradeTab->AutoAddSwitcher->SetSwithcer(false);
  isAutomatic = !items.empty();
  Choose(items);
}

void FormationArrayUpgradePage::OnOpenAddMeterialPage() {
  // Cleared before the switch goes off: its callback would otherwise take the choice for an
  // automatic one and empty it before the picker gets it as selected.
  isAutomatic = false;
  if (upgradeTab->AutoAddSwitcher->IsOn()) upgradeTab->AutoAddSwitcher->SetSwithcer(false);
  ExpItems cells = ExpMaterials::SelectAllFormationExpCell(true);
  if (cells.empty()) return GlobalTipOf("autoadd_notenough");
  if (IsFullLevel()) return GlobalTipOf("Formation_Reach_MaxLevel");
  AddMaterial::Open(*this, {.cells = std::move(cells),
                            .selected = SelectedCellDatas,
                            .use = {.function = MaterialUse::FORMATION_UPGRADE_ITEM},
                            .allExpCanAdd = Room(),
                            .chosen = {this, &FormationArrayUpgradePage::Choose},
                            .MaxCellCount = upgradeTab->CostItems.Count(),
                            .ShowItemGroupExp = true});
}

// Upgrading.

void FormationArrayUpgradePage::OnPresentClick() {
  if (SelectedCellDatas.empty()) {
    GlobalTipOf("pleaseaddMaterial");
  } else {
    Run(Upgrade());
  }
}

Routine FormationArrayUpgradePage::Upgrade() {
  // Worked out once, so the price and the question about surplus points rest on the same gain.
  const Gain gain = GainOfChoice();
  // The flag is tested first, so a press while a request or its effects are running asks for no
  // payment.
  if (isUpgrading || !co_await Pay(msg::ItemBaseType::COIN3, gain.used)) co_return;
  if (IsFullLevel()) co_return GlobalTipOf("IntimacyFull");
  // With room for 450, a choice worth 500 asks first; a refusal ends here with nothing sent.
  if (gain.points > Room() &&
      !co_await Confirm(MessageBox{.title = T("Tip"), .content = T("levelupBookOutOf"), .boxType = BoxType::TwoButtom}))
    co_return;
  msg::CSFormationUplevel request{.formationId = _curArray->arrayId};
  for (const ExpItemData& item : SelectedCellDatas) {
    if (item.itemData)
      request.cost.push_back(
          msg::ItemBase{.id = item.itemData->itemId, .type = msg::ItemBaseType::ITEM, .num = item.UseNum});
  }
  // Both are taken now: the request is moved away below, and PlayEffects needs the level from
  // before the reply.
  const int flying = static_cast<int>(request.cost.size()), oldLevel = LevelNow();
  isUpgrading = true;
  FightPowerEffectManager::Instance().BeginDelayPlayingGroup();
  upgradeTab->MaskControl(true);
  const bool isDone = bool(co_await Ask(std::move(request)));
  if (isDone) co_await PlayEffects(flying, oldLevel);
  // Runs after a failed request too, or the mask would stay over the page.
  Release();
  if (!isDone) co_return;
  // The chosen materials are spent, so the switch picks new ones; without it the choice starts
  // empty.
  if (upgradeTab->AutoAddSwitcher->IsOn()) {
    ChooseAutomatically();
  } else {
    Choose({});
  }
}

Routine FormationArrayUpgradePage::PlayEffects(int flying, int oldLevel) {
  // The bar makes one pass for each level gained and one more, at most 4: from level 3 to 5 it
  // makes 3, from 3 to 10 the 8 are cut to 4.
  constexpr int mostPasses = 4;
  co_await upgradeTab->PlayItems(flying);
  const auto* row = TableFormationInfoBlo::GetFormationLvInfo(_curArray->arrayId, LevelNow());
  const int need = FieldOr(row, &TableFormationLev::upgradeExp, 0);
  auto& bar = *upgradeTab->flashSlider;
  // At full level, or where no need is known, the bar ends full.
  bar.SetToPercent(bar.GetFrom(), need == 0 || IsFullLevel() ? 1 : Ratio(_curArray->Exp, need),
                   std::clamp(LevelNow() - oldLevel + 1, 1, mostPasses), {}, {});
  co_await Until([&] { return !bar.IsPlaying(); });

  for (int place = 0; place < unlockCells.Count(); ++place) {
    const auto* opener = TableFormationInfoBlo::GetFormationLvInfoByPos(_curArray->arrayId, place);
    // Only places opened by this rise play, one after another: from level 3 to 5, openers of level
    // 4 and 5 do, one of level 3 does not.
    if (opener && opener->level > oldLevel && opener->level <= LevelNow()) co_await unlockCells[place].PlayEffect();
  }
}

void FormationArrayUpgradePage::OnClickDetail() { OpenPage<ExplainPage>({.type = ExplainType::formationUpgrade}); }

FormationArrayUpgradePage::Parameter FormationArrayUpgradePage::Sample() {
  return {.arrayData = Role().GetArrayDataById(FormationData::DEFAULT_ARRAY_ID)};
}
