/*
 * Lets the player look through a hero's outfits, put one on, unlock it or equip it for its bonus.
 * The page holds the chosen hero and this panel holds selectFashionId, from which the info, the
 * buttons and the model are drawn. InitScrollView picks the first outfit for a hero, and later
 * choices come through OnDressingSelect, which stores the id and then refreshes. The buttons only
 * send requests; what is shown comes from DressingRoomData at the next Refresh.
 */
#include "features/collections/dressing_room/DRSelectDressingPanel.h"

#include "base/Cells.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/dressing_room/DressingRoomPage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroFashion.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<DressingScrollViewCell> dressingScrollViewCellEntry{"DressingScrollViewCell"};
static Class<DREquippedCell> drEquippedCellEntry{"DREquippedCell"};
static Class<DRSelectDressingPanel> drSelectDressingPanelEntry{"DRSelectDressingPanel"};

using DRBonus = std::pair<int, int>;  // a property and its value

// Adds up what the fashion gives. What a table writes as 0 is nothing to show.
static void AddBonus(std::vector<DRBonus>& sum, const DRFashion& fashion) {
  for (const auto& [property, value] : Cells<int, int>(fashion.tableFashion->propAdd)) {
    // The limit of 1 applies only to a property that has no line yet. Adding {1: 20, 2: 0} and
    // then {1: 5} leaves a single line, property 1 with 25.
    if (auto* line = Find(sum, &DRBonus::first, property)) {
      line->second += value;
    } else if (value >= 1) {
      sum.emplace_back(property, value);
    }
  }
}

static void ShowBonus(Cell<DRPropertyItem>& lines, const std::vector<DRBonus>& sum) {
  lines.Show(sum, [](DRPropertyItem& line, const DRBonus& bonus) { line.SetData(bonus.first, bonus.second); });
}

void DressingScrollViewCell::UpdateContent(const DRFashionPtr& fashion) {
  ShowFace(*tex, fashion->tableFashion->icon);
  if (auto* picture = tex->Picture()) picture->SetColor(IsChosen() ? Color::white : Color32(154, 154, 154));
  fashionName = std::string(fashion->tableFashion->fashionName);
  const auto hero = Role().GetHeroData(fashion->heroId);
  // The mark needs a hero whom the player has, so an outfit of a hero not yet owned is never
  // marked as worn.
  isOnObj->SetActive(hero && hero->isHave && fashion->IsOnHero());
  locked->SetActive(!fashion->isHave);
  selected->SetActive(IsChosen());
}

void DRSelectDressingPanel::OnCreate() {
  scrollView->OnSelectedIndexChanged({this, &DRSelectDressingPanel::OnDressingSelect});
  // The same handler serves both a finished load and a click, so a new model starts with an action
  // of its own.
  uiModelKit->afterLoad = {this, &DRSelectDressingPanel::RandomPlayAnim};
  clickEffect->onClickAction = {this, &DRSelectDressingPanel::RandomPlayAnim};
}

void DRSelectDressingPanel::Show() {
  IDressingRoomPanel::Show();
  InitScrollView();
}

// Run on opening and after each change of hero. A hero without outfits leaves the panel as it was.
void DRSelectDressingPanel::InitScrollView() {
  const auto character = DressingRoomData::Instance().Character(basePage->SelectHeroId);
  if (!character || character->haveFashions.empty()) return;
  const auto hero = Role().GetHeroData(character->heroId);
  // A fashion asked for by the page is used once: taking it resets the field to 0, so the next
  // hero starts with what they wear.
  selectFashionId = std::exchange(basePage->SelectFashionId, 0);
  if (selectFashionId == 0 && hero) selectFashionId = hero->GetFashionId();
  const auto found = std::ranges::find(character->haveFashions, DressingRoomData::Instance().Fashion(selectFashionId));
  const bool isShown = found != character->haveFashions.end();
  // An outfit that is not in this hero's list falls back to the first one.
  const int index = isShown ? static_cast<int>(found - character->haveFashions.begin()) : 0;
  // The list must hold this hero's outfits before an index is selected in it, as the index refers
  // to the new data.
  RefreshItemList();
  scrollView->UpdateSelection(index);
}

void DRSelectDressingPanel::OnDressingSelect(int index) {
  const auto character = DressingRoomData::Instance().Character(basePage->SelectHeroId);
  // The index may be outside the list; At is relied on to give nothing then, and the old choice
  // stays.
  const auto fashion = character ? At(character->haveFashions, index) : nullptr;
  if (!fashion) return;
  selectFashionId = fashion->tableFashion->fashionId;
  Refresh();
}

// RefreshFashionInfo and RefreshModelInfo both go by selectFashionId, so it must be set before
// this is called.
void DRSelectDressingPanel::Refresh() {
  RefreshItemList();
  RefreshFashionInfo();
  RefreshModelInfo();
}

void DRSelectDressingPanel::RefreshItemList() {
  const auto character = DressingRoomData::Instance().Character(basePage->SelectHeroId);
  if (character) scrollView->UpdateData(character->haveFashions);
}

void DRSelectDressingPanel::RefreshFashionInfo() {
  // Read again on each refresh. RefreshButtons and UnlockEffect use the stored value, so this has
  // to come before them.
  IsNewVersion = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_FashionEquip);
  const auto fashion = DressingRoomData::Instance().Fashion(selectFashionId);
  if (!fashion) return;
  const std::string special(fashion->tableFashion->specialShowArgs);
  // Stores the new effect and compares it with the old one in a single step, so a refresh of the
  // same outfit does not restart the effect.
  if (std::exchange(curSpeicalTipResUrl, special) != special) {
    specialViewArtTrans->SwitchEffect(special, true);
    if (special.empty()) {
      specialViewArtTrans->Hide();
    } else {
      specialViewArtTrans->Show();
    }
  }
  // Only one of the two panels is visible, but both are filled below whichever it is.
  RightPanel->SetActive(!IsNewVersion);
  RightPanelNew->SetActive(IsNewVersion);
  RefreshGuaChuang(*fashion->tableFashion);
  RefreshEquipped(*fashion->ownDrc);
  RefreshPlainPanel(*fashion);
  RefreshButtons(*fashion, *fashion->ownDrc);
}

// An outfit not owned offers only unlockBtn. For an owned one, dressOnBtn depends on what the hero
// wears and the other two on isZhuangBei, so wearing and equipping are separate. A default outfit
// never offers zhuangbeiBtn, and offers jiechuBtn only while it is both equipped and worn.
void DRSelectDressingPanel::RefreshButtons(const DRFashion& fashion, const DRCharacter& character) {
  const bool isWorn = character.fashionId == selectFashionId;
  const bool hasBonus = IsNewVersion && fashion.isHave;
  unlockBtn.SetActive(!fashion.isHave);
  dressOnBtn.SetActive(fashion.isHave && !isWorn);
  zhuangbeiBtn.SetActive(hasBonus && !fashion.isDefault && !fashion.isZhuangBei);
  jiechuBtn.SetActive(hasBonus && fashion.isZhuangBei && (isWorn || !fashion.isDefault));
}

void DRSelectDressingPanel::RefreshGuaChuang(const TableHeroFashion& row) {
  ShowName = std::string(row.fashionName);
  ShowFace(*ShowTexture, row.icon);
  std::vector<DRBonus> own;
  AddBonus(own, *DressingRoomData::Instance().Fashion(row.fashionId));
  ShowBonus(ShowCells, own);
}

void DRSelectDressingPanel::RefreshEquipped(const DRCharacter& character) {
  auto equipped = All(character.haveFashions, &DRFashion::isZhuangBei);
  std::vector<DRBonus> sum;
  // Summed before the list is cut below, so the bonus covers each equipped outfit even if there
  // are more than the cells show.
  for (const auto& fashion : equipped) AddBonus(sum, *fashion);
  ShowBonus(propItemsNew, sum);
  nullObject->SetActive(equipped.empty());
  // A negative maximum counts as 0, since the cast to an unsigned size would otherwise turn it
  // into a huge one. With 5 equipped and a maximum of 3, three cells remain and the count says 3.
  equipped.resize(std::min<size_t>(equipped.size(), static_cast<size_t>(std::max(TableConfig::fashionEquipMax, 0))));
  zhuangbeiCount = static_cast<int>(equipped.size());
  zhaungbeiText = zhuangbeiCount;
  CostItems.Show(equipped, [this](DREquippedCell& cell, const DRFashionPtr& fashion) {
    cell.commonIcon = CommonMethod::ParseItemBaseOne(fashion->tableFashion->cost);
    cell.select->SetActive(fashion->tableFashion->fashionId == selectFashionId);
  });
}

void DRSelectDressingPanel::RefreshPlainPanel(const DRFashion& fashion) {
  desc = std::string(fashion.tableFashion->fashionDesc);
  propPanel->SetActive(!fashion.isDefault);
  defaultPropPanel->SetActive(fashion.isDefault);
  std::vector<DRBonus> own;
  AddBonus(own, fashion);
  ShowBonus(propItems, own);
  const auto cost = CommonMethod::ParseItemBaseOne(fashion.tableFashion->cost);
  // A price is shown only for an outfit still to be unlocked, and a cost with id 0 means that
  // there is none.
  const bool hasPrice = !fashion.isHave && cost.id != 0;
  unlockObj->SetActive(fashion.isHave);
  costItem.SetActive(hasPrice);
  costTxt.SetActive(hasPrice);
  if (!hasPrice) return;
  costItem = cost;
  costTxt = cost.num;
}

void DRSelectDressingPanel::RefreshModelInfo() {
  // The model is loaded only when the choice has changed: if 7 was shown and 7 is still selected,
  // nothing happens. Refreshes after a server reply therefore do not interrupt the action being
  // played.
  if (std::exchange(lastSelectFashionId, selectFashionId) == selectFashionId) return;
  const auto fashion = DressingRoomData::Instance().Fashion(selectFashionId);
  if (!fashion) return;
  const int modelId = fashion->tableFashion->modelId;
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  using Row = TableHeroModelDisplayOffset;
  PlaceModel(*uiModelKit, modelId, {&Row::FashionScale, &Row::FashionOffset});
  // Without a row for the model an empty name is passed on.
  uiModelKit->SetModel(FieldOr(model, &TableSailorModel::ModelRes, ""), "_town", "UI");
}

void DRSelectDressingPanel::RandomPlayAnim() {
  if (const auto fashion = DressingRoomData::Instance().Fashion(selectFashionId)) {
    actions.Play(*uiModelKit, fashion->tableFashion->modelId);
  }
}

// On to the neighbour in the list of heroes, and from its end to the beginning.
void DRSelectDressingPanel::GoToHero(int step) {
  const auto& heroes = DressingRoomData::Instance().haveFashionCharacterList;
  const auto here = std::ranges::find(heroes, basePage->SelectHeroId, &DRCharacter::heroId);
  // With fewer than two heroes there is no neighbour, and a hero missing from the list has no
  // place to count from.
  if (heroes.size() < 2 || here == heroes.end()) return;
  const auto count = std::ssize(heroes);
  // Adding count keeps the sum from going negative, as % would keep the sign: from the first of 4
  // heroes, step -1 gives (0 - 1 + 4) % 4 = 3, the last. This holds for steps down to -count.
  basePage->SelectHeroId = heroes[static_cast<size_t>((here - heroes.begin() + step + count) % count)]->heroId;
  InitScrollView();
}

Routine DRSelectDressingPanel::UnlockAfterQuestion() {
  // Copied before the question, because the player may select another outfit while it is open; the
  // request must be for the one that was asked about.
  const int fashionId = selectFashionId;
  const auto fashion = DressingRoomData::Instance().Fashion(fashionId);
  if (!fashion) co_return;
  const auto cost = CommonMethod::ParseItemBaseOne(fashion->tableFashion->cost);
  // For an outfit without a cost both the price and the count in the question are left empty.
  const std::string price = cost.id != 0 ? CommonMethod::GetCommonName(cost.id, cost.type) : "";
  const std::string count = cost.id != 0 ? std::to_string(int64_t{cost.num}) : "";
  if (co_await Confirm(T("Fashion_Unlock_Tip", price, count, fashion->tableFashion->fashionName))) {
    DressingRoomData::Instance().RequestFashionUnlock(fashionId);
  }
}

void DRSelectDressingPanel::OnDressingOnBtn() {
  // The hero comes first here, but the fashion comes first in the two requests below. All are
  // plain ints, so a swap would go unnoticed.
  DressingRoomData::Instance().RequestFashionEquipOnHero(basePage->SelectHeroId, selectFashionId);
}

void DRSelectDressingPanel::OnZhuangBeiBtn() {
  // Compares with the count from the last RefreshEquipped. When the places are full, a press sends
  // nothing.
  if (zhuangbeiCount >= TableConfig::fashionEquipMax) return;
  DressingRoomData::Instance().RequestFashionZhuangBeiOnHero(selectFashionId, basePage->SelectHeroId);
}

void DRSelectDressingPanel::OnJieChuBtn() {
  DressingRoomData::Instance().RequestFashionJieChuOnHero(selectFashionId, basePage->SelectHeroId);
}

Routine DRSelectDressingPanel::UnlockEffect() {
  using namespace UIEffectResId;
  // The older look plays a first effect on the lock, refreshes the page after 0.55 s and waits
  // 0.95 s more, so the final effect starts after about 1.5 s. With IsNewVersion it starts at
  // once, and the refresh is not done here.
  if (!IsNewVersion) {
    UIEffectManager::PlayEffectImmediate(EffectId_Fashion_Unlock_Pre, unlockIconPdTrans);
    co_await Seconds(0.55f);
    basePage->UnlockRefreshPanel();
    co_await Seconds(0.95f);
  }
  UIEffectManager::PlayEffectImmediate(EffectId_Fashion_Unlock, &basePage->node);
}
