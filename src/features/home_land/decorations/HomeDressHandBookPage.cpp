/*
 * A catalogue in three steps, each filling the next: a tab chooses a category, the category fills
 * the list of decorations, and the chosen decoration fills the details and its skill buttons.
 * Opening turns on the first tab, which sets off the whole chain. From the details the player can
 * go to the decoration's plot, which closes the page.
 */
#include "features/home_land/decorations/HomeDressHandBookPage.h"

#include "common/PageShortcuts.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableHomeLandDressCategory.h"
#include "ui/shared_pages/ExplainType.h"

static Class<HomeDressHandBookTab> dressHandBookTabEntry{"HomeDressHandBookTab"};
static Class<HomeDressHandBookItem> dressHandBookItemEntry{"HomeDressHandBookItem"};
static PageClass<HomeDressHandBookPage> dressHandBookPageEntry{"HomeLandPokedexPage"};

// Turns on the first count stars and turns off the rest, so a reused entry keeps none from its
// former row. With three stars and a count of 2, the third goes dark.
static void LightStars(const UiList<Node>& stars, int count) {
  for (int i = 0; i < stars.Count(); ++i) stars[i].SetActive(i < count);
}

void HomeDressHandBookTab::SetItem(const TableHomeLandDressCategory& row, Callback<void(int)> onChosen) {
  const auto isOwned = [](int id) { return HomeLandData::Instance().IsHaveDress(id); };
  tabIndex = row.categoryId;
  onClick = std::move(onChosen);
  icon = row.icon;
  typeName = std::string(row.name);
  // Owned out of all in the category, such as "3/8".
  dressCount = fmt::format("{}/{}", std::ranges::count_if(row.dressIds, isOwned), row.dressIds.size());
  LightStars(stars, row.star);
}

void HomeDressHandBookItem::SetItem(const TableHomeLandDress& row, Callback<void(int)> onChosen) {
  constexpr Color grey{0.45f, 0.45f, 0.45f};
  dressId = row.dressId;
  onClick = std::move(onChosen);
  icon = row.smallIcon;
  icon->Picture()->SetColor(HomeLandData::Instance().IsHaveDress(dressId) ? Color::white : grey);
  dressName = std::string(row.name);
}

void HomeDressHandBookPage::DoOpen() {
  QXPage::DoOpen();
  tabPref.Show(tableHomeLandDressCategoryDao, [this](HomeDressHandBookTab& tab, const auto* row) {
    tab.SetItem(*row, {this, &HomeDressHandBookPage::OnClickTab});
  });
  // Switching the toggle on calls OnClickTab through the tab's callback, so the list needs no
  // separate filling.
  if (!tabPref.Shown().empty()) tabPref.Shown()[0]->Choose();
}

void HomeDressHandBookPage::OnClickTab(int categoryId) {
  const auto* category = tableHomeLandDressCategoryDao.GetById(categoryId);
  std::vector<const TableHomeLandDress*> dresses;
  // An unknown category gives an empty list. The decltype only names the type and doesn't read
  // through the null pointer.
  for (const int id : category ? category->dressIds : decltype(category->dressIds)()) {
    // Ids without a row are left out, though the tab's total still counts them.
    if (const auto* row = TableHomeLandBlo::GetDressInfo(id)) dresses.push_back(row);
  }
  pref.Show(dresses, [this](HomeDressHandBookItem& item, const TableHomeLandDress* row) {
    item.SetItem(*row, {this, &HomeDressHandBookPage::OnSelectItem});
  });
  // An empty category leaves the former details and selection in place.
  if (!dresses.empty()) OnSelectItem(dresses[0]->dressId);
}

void HomeDressHandBookPage::OnSelectItem(int dressId) {
  const auto* row = TableHomeLandBlo::GetDressInfo(dressId);
  if (!row) return;
  selectDressId = dressId;
  selectGridId = row->dressGridId;
  for (const auto& item : pref.Shown()) item->Mark(item->dressId == dressId);
  bigIcon = row->bigIcon;
  bigName = std::string(row->name);
  desc = std::string(row->desc);
  // Values below 1 show as none; 25 shows as "+25".
  prosperity = row->prosperity < 1 ? T("None_Item") : fmt::format("+{}", row->prosperity);
  LightStars(stars, row->star);
  haveContent.SetActive(HomeLandData::Instance().IsHaveDress(dressId));
  // Hidden until a skill button is pressed, so that no skill of the former decoration stays on
  // view.
  skillEffect->Hide();
  effectObj.SetActive(!row->dressSkill.empty());
  skillPref.Show(row->dressSkill, [this](HomeDressSkillButton& button, int skillId) {
    button.SetSkill(skillId, {skillEffect.Get(), &HomeDressSkillContent::SetSkill});
  });
}

void HomeDressHandBookPage::GoToView() {
  // Both ids are copied before Close and used only after it.
  const int gridId = selectGridId, dressId = selectDressId;
  Close();
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_CAM_BEGIN_MOVE, gridId, dressId);
}

void HomeDressHandBookPage::OpenEffects() { OpenPage("HomeDressEffectPage"); }
void HomeDressHandBookPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::HomeLandDress); }
