/*
 * Drives the training panel of one hero: the choice of track, kind and level, the price, and the
 * request to train. A choice flows downward, from Refresh through ShowTrack and SetLevelItems to
 * ChooseLevel, and each step resets what lies below it. ChooseLevel writes the selection into
 * RoleTrainDataManager, from which the price, the train button and CurLevelItem read it back.
 * ShowResult takes the other way: it draws the hero's present progress into the items and keeps
 * the chosen level.
 */
#include "features/training/panel/RoleTrainInfoPage.h"

#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "engine/widgets/Theme.h"
#include "features/heroes/Events.h"
#include "framework/events/EventManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<RoleTrainInfoPage> roleTrainInfoPageEntry{"RoleTrainInfoPage"};

using enum NewHeroTrainPageType;

static RoleTrainDataManager& Manager() { return RoleTrainDataManager::Instance(); }

// The progress of each level of one kind and track.
static std::vector<int> ProgressOf(const HeroData& hero, NewHeroTrainType type, NewHeroTrainPageType page) {
  if (page == Spring) return hero.GetSpringDataByType(type).value_or(std::vector<int>());
  const auto* levels = hero.GetStrengthenDataByType(type);
  return levels ? *levels : std::vector<int>();
}

void RoleTrainInfoPage::OnEnable() {
  // Packs picked in the quick-use panel count towards the amount shown, so the price is drawn
  // again on both events.
  On(CommonEvent::ON_QUICK_USE_HIDE_PANEL, &RoleTrainInfoPage::RefreshPrice);
  On(CommonEvent::ON_QUICK_USE_COUNT_FINISH, &RoleTrainInfoPage::RefreshPrice);
}

void RoleTrainInfoPage::Refresh(std::shared_ptr<HeroData> hero, int panelId, NewHeroTrainType trainType) {
  // Done before the null check, so a null hero also replaces the former one in the manager.
  Manager().curHeroData = _CurHeroData = std::move(hero);
  m_QuickUsePanel.SetActive(false);
  SetTrainButtonState(true);  // whoever left during a celebration finds it ready again
  if (!_CurHeroData) return;
  heroName = _CurHeroData->GetHeroName();
  // ShowTrack uses the kind less 1 as an index, so it must lie between Attack and Defence.
  myTrainType = std::clamp(trainType, NewHeroTrainType::Attack, NewHeroTrainType::Defence);
  const int page = std::clamp(panelId, 0, 1);
  Tab[page].SetQuiet(true);
  ShowTrack(static_cast<NewHeroTrainPageType>(page));
}

void RoleTrainInfoPage::ShowTrack(NewHeroTrainPageType page) {
  _CurHeroTrainPageType = page;
  // A track begins with the kind that was given to Refresh, not with the one clicked last.
  _CurHeroTrainType = myTrainType;
  TypeToggles[std::to_underlying(_CurHeroTrainType) - 1].SetQuiet(true);
  SetLevelItems();
}

void RoleTrainInfoPage::OnValueChange(NewHeroTrainType type) {
  _CurHeroTrainType = type;
  SetLevelItems();
}

// The first level is chosen.
void RoleTrainInfoPage::SetLevelItems() {
  if (!_CurHeroData) return;
  const auto levels = ProgressOf(*_CurHeroData, _CurHeroTrainType, _CurHeroTrainPageType);
  // The smaller number wins, so that levels[level - 1] stays in range: a maximum of 10 with 8
  // entries gives 8 items.
  const int count = std::min(RoleTrainDataManager::MaxLevel(_CurHeroTrainPageType), static_cast<int>(levels.size()));
  levelItem.Show(std::views::iota(1, count + 1), [&](TrainLevelItem& item, int level) {
    item.UpdataTrainData(_CurHeroTrainType, _CurHeroTrainPageType, level, levels[level - 1]);
    // The items are filled again for each kind and track, and old listeners would pile up. The
    // order matters: with the old listener gone and the new one not yet added, SetOn chooses
    // nothing, and ChooseLevel(1) is called once at the end.
    item.toggle->onChange.RemoveAll();
    item.toggle->SetOn(level == 1);
    item.toggle->onChange.Add([this, level](bool isOn) {
      if (isOn) ChooseLevel(level);
    });
  });
  if (count > 0) ChooseLevel(1);
}

void RoleTrainInfoPage::ChooseLevel(int level) {
  auto& manager = Manager();
  manager.curTrainType = _CurHeroTrainType;
  manager.curTrainPageType = _CurHeroTrainPageType;
  manager.curTrainLevel = level;
  const auto levels = ProgressOf(*_CurHeroData, _CurHeroTrainType, _CurHeroTrainPageType);
  const int* progress = At(levels, level - 1);
  manager.curTrainProgress = progress ? *progress : 0;
  // RefreshPrice reads the level and the progress from the manager, so it must follow the lines
  // above.
  RefreshPrice();
  SetLimitlV(level);
  OnRefreshCurHeroProgress(true, _CurHeroData, manager.curTrainProgress);
}

TrainLevelItem* RoleTrainInfoPage::CurLevelItem() const {
  // Null when no shown item has the chosen level.
  return Find(levelItem.Shown(), &TrainLevelItem::Level, Manager().curTrainLevel);
}

void RoleTrainInfoPage::ShowResult() {
  if (!_CurHeroData) return;
  const auto levels = ProgressOf(*_CurHeroData, _CurHeroTrainType, _CurHeroTrainPageType);
  for (const auto& item : levelItem.Shown()) {
    // An item whose level the hero has no entry for stays as it was drawn.
    if (const int* progress = At(levels, item->Level() - 1))
      item->UpdataTrainData(_CurHeroTrainType, _CurHeroTrainPageType, item->Level(), *progress);
  }
  ChooseLevel(Manager().curTrainLevel);
  // ChooseLevel leaves the toggles alone, so the item is lit here, quietly, as its listener would
  // choose the level a second time.
  if (const auto* chosen = CurLevelItem()) chosen->toggle->SetQuiet(true);
}

// The price.

void RoleTrainInfoPage::RefreshPrice() {
  int64_t gold = 0;
  msg::ItemBase item;
  for (const auto& part : CommonMethod::ParseItemBase(Manager().CostOf(Manager().curTrainLevel))) {
    // Of each sort only the first counts. A cost without an item leaves id 0, for which
    // SetItemCost hides the icon.
    if (part->type == msg::ItemBaseType::COIN3 && gold == 0) gold = part->num;
    if (part->type == msg::ItemBaseType::ITEM && item.id == 0) item = *part;
  }
  costGold = gold;
  SetItemCost(item);
}

void RoleTrainInfoPage::SetItemCost(const msg::ItemBase& item) {
  const int64_t held = Root().GetItemCountById(item.id, msg::ItemBaseType::ITEM);
  const int64_t have = held + m_QuickUsePanel->GetAddCount(item.id);
  // With 10 needed, 6 held and 5 from picked packs, have is 11 and the text shows enough, yet the
  // material stays in m_NeedMaterials because 6 < 10.
  const bool isEnough = have >= item.num;
  m_NeedMaterials.clear();
  if (held < item.num) m_NeedMaterials[item.id] = item.num;  // packs that are only chosen can still be changed
  // At full progress there is nothing left to pay for, so no material is offered.
  m_AddMaterialBtn.SetActive(UIQuickUseProp::CheckCanShowAddBtn(m_NeedMaterials, true) &&
                             Manager().curTrainProgress != RoleTrainDataManager::MaxProgress(_CurHeroTrainPageType));
  weightIcon.SetActive(item.id != 0);
  if (item.id != 0) weightIcon->Refresh(item, CommonIcon::NoCount, true);
  costItems = Account().isClassicServer ? fmt::format("{}/{}", have, item.num) : fmt::format("× {}", item.num);
  costItems->SetColor(isEnough ? theme::Ink : theme::Bad);
}

void RoleTrainInfoPage::SetLimitlV(int level) {
  const auto* row = RoleTrainDataManager::RowOf(_CurHeroTrainType, _CurHeroTrainPageType, level);
  // Shown only while the hero is below the level that the row asks for; without a row it is
  // hidden.
  _LimitLV.SetActive(row && _CurHeroData->level < row->heroLevel);
  if (row) _LimitLV = T("NewHeroTrain_LimitLV", row->heroLevel);
}

void RoleTrainInfoPage::OnClickAddMaterialBtn() {
  m_QuickUsePanel.SetActive(true);
  m_QuickUsePanel->UpdateData(m_NeedMaterials);
}

void RoleTrainInfoPage::TrainingOneTime() {
  const int level = Manager().curTrainLevel;
  if (!_CurHeroData) return;
  const int reached = _CurHeroTrainPageType == Strengthen
                          ? _CurHeroData->GetCurStrengthenDataByType(_CurHeroTrainType).CurLevel
                          : _CurHeroData->GetCurSpringTrainLevelByType(_CurHeroTrainType);
  // The checks run from the selection to the hero, and the first that fails gives the tip. With
  // level 3 reached, levels 1 to 3 pass and level 5 is refused with a tip that names 3.
  if (reached < level) return Tip(T("NewHeroTrain_UpgradeNeedLevel", reached));
  if (Manager().curTrainProgress == RoleTrainDataManager::MaxProgress(_CurHeroTrainPageType)) {
    // Only a full last level is reported as the end of the track; other full levels get the plain
    // message.
    const bool isLast = level == RoleTrainDataManager::MaxLevel(_CurHeroTrainPageType);
    return Tip(T(isLast ? "NewHeroTrain_FullLevelAndProgress" : "NewHeroTrain_FullProgress"));
  }
  const auto* row = RoleTrainDataManager::RowOf(_CurHeroTrainType, _CurHeroTrainPageType, level);
  if (!row || _CurHeroData->level < row->heroLevel) return Tip(T("NewHeroTrain_HeroLevelNotEnough"));
  Manager().CheckCostItemsAndTrain(1, level);
}
