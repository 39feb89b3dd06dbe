/*
 * Runs the medicine workshop: it fills a list of recipes for one grade at a time and plays the
 * craftsman's animations and effects while something is made. The recipes and the skill come from
 * the base class, whose server reply leads to UpdateList and so to OnClickTab, which groups the
 * recipes under titles by the level they need. EntrustState switches the page between the player's
 * own work and the entrusted kind. It is static, so it outlives a page object and is reset both on
 * opening and on closing. Making runs from OnStartMakeItem through two parallel routines to
 * OnMakeEndAction.
 */
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"

#include <set>

#include "common/PageShortcuts.h"
#include "common/Sounds.h"
#include "features/shops/NpcShopPageParam.h"
#include "queries/TableLifeSystemMakerBlo.h"
#include "queries/TableMedicineBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<UIMakeMedicine> uIMakeMedicineEntry{"UIMakeMedicine"};

namespace {
// These paths are also the keys under which the base class remembers the effects, so
// OnMakeEndAction must name the same ones as Brew.
constexpr const char *brewing = "workshop/brew_poison", *brewSteam = "workshop/brew_steam_dust";
constexpr std::string_view brewingHand = "Bip001 R Forearm";
// effect is a plain C string because SpawnEffect takes a std::string, to which a string_view
// doesn't convert implicitly.
struct Prop {
  const char* effect;
  std::string_view bone;
};
// Each entry needs a path of its own: SpawnEffect keeps one effect per path, and a second use
// would replace the first.
constexpr Prop props[] = {{"workshop/pestle_glint", "Bip001 R Forearm"},
                          {"workshop/mortar_glint", "Bip001 L Forearm"},
                          {"workshop/phial_glint", "Bip001 R Calf"},
                          {"workshop/jar_glint", "Bip001 L Calf"}};
}

void UIMakeMedicine::DoOpen() {
  // Cleared before the base class opens, since ShowMode, SwitchTab and OnClickTab all read it.
  EntrustState = false;
  UIMakeTemplate::DoOpen();
  ShowMode();
  // Has to follow ShowMode, which has just turned the button on; here the configuration has the
  // last word.
  entrustBtn.SetActive(TableConfig::entrustMedicineConfig == 1);
  SwitchTab(clickTabIndex);
}

void UIMakeMedicine::DoClose(bool immediately) {
  UIMakeTemplate::DoClose(immediately);
  // The grade chosen while entrusting would otherwise still be selected at the next opening, so
  // the choice goes back to 1.
  if (std::exchange(EntrustState, false)) clickTabIndex = 1;
}

void UIMakeMedicine::SetLevelInfo(const msg::Ref<msg::LifeSkill>& lifeSkill) {
  UIMakeTemplate::SetLevelInfo(lifeSkill);
  if (!lifeSkill) return;
  level = T("numberLv", lifeSkill->level);
  maxLevel.SetActive(lifeSkill->level >= TableLifeSystemMakerBlo::GetMaxLevel(skillType));
  const auto* row = TableLifeSystemMakerBlo::GetMedicineLevelTable(lifeSkill->level);
  if (!row) return;
  // Enough experience alone is not sufficient: the skill must also carry items for the step to the
  // next level.
  const bool canAdvance = !lifeSkill->items.empty() && lifeSkill->exp >= row->exp;
  advTex = T(canAdvance ? "makeDecomposeAdvacne" : "decomposeItemDesc");
}

std::vector<int> UIMakeMedicine::GetListLevel(int grade) const {
  // Several recipes can need the same level. The set drops the duplicates and sorts, so needs of
  // 4, 2, 4 give the titles 2 and 4.
  const auto levels = Each(All(itemList, &msg::LifeItem::itemSubLevel, grade), &msg::LifeItem::needSkillLevel);
  const std::set<int> sorted(levels.begin(), levels.end());
  return {sorted.begin(), sorted.end()};
}

std::string_view UIMakeMedicine::GetMedicineLevelIcon(int grade) {
  const auto& icons = TableConfig::MedicineLevelIcon;
  if (icons.empty()) return "";
  // Grades count from 1 and icons from 0. With four icons, grade 4 takes icons[3], while grade 5
  // falls back to the first one.
  return std::cmp_less(grade - 1, icons.size()) ? icons[static_cast<size_t>(grade - 1)] : icons.front();
}

// Rebuilds the whole list for a grade. The grade is stored first, because UpdateList and
// RefreshList later come back to it.
void UIMakeMedicine::OnClickTab(int grade) {
  clickTabIndex = grade;
  const int myLevel = HeldLevel();
  medicineTitle.Show(GetListLevel(grade), [&](MakeTitleItem& title, int fromLevel, int index) {
    const bool isOpen = myLevel >= fromLevel;
    title.SetData(fromLevel, GetMedicineLevelIcon(grade), T("makeItemTitle", fromLevel), isOpen);
    title.ShowEntries(TableMedicineBlo::GetDecomposeItem(fromLevel, skillType),
                      All(itemList, &msg::LifeItem::needSkillLevel, fromLevel), skillType);
    // True for the first title at most, and then only if its level is reached or the work is
    // entrusted.
    title.ClickHide(index == 0 && (isOpen || EntrustState));
  });
  scrollRect->SetPosition(Axis::Vertical, 1);
  SwitchTab(grade);
}

void UIMakeMedicine::SwitchTab(int grade) {
  // The number of grades that the held level opens. With 3, the tabs at 0, 1 and 2 can be used,
  // which are grades 1 to 3.
  const int open = TableLifeSystemMakerBlo::GetSubLevelBySkillLevel(HeldLevel());
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].SetInteractable(i < open);
    // Set quietly because OnClickTab itself ends in this method. Grades 5 and 6 exist in both rows
    // of tabs, so EntrustState decides which row carries the mark.
    tabs[i].SetQuiet(!EntrustState && grade == i + 1);
  }
  for (int i = 0; i < entrustTabs.Count(); ++i) entrustTabs[i].SetQuiet(EntrustState && grade == i + firstEntrustGrade);
}

void UIMakeMedicine::RefreshList() {
  for (const auto& title : medicineTitle.Shown()) {
    title->OpenState(HeldLevel());
    title->RefreshEntries();
  }
  SwitchTab(clickTabIndex);
}

void UIMakeMedicine::Entrust(bool isEntrust) {
  // Ends an earlier change of mode and the endless TweenPoint. It must come before Run, or it
  // would stop the new routine as well.
  StopAll();
  Run(ChangeMode(isEntrust));
}

// Changes the content while the curtain is held. The state is set after the first pause and before
// ShowMode and OnClickTab, which both depend on it.
Routine UIMakeMedicine::ChangeMode(bool isEntrust) {
  const Hold curtain = LowerCurtain();
  co_await Seconds(0.3f);
  EntrustState = isEntrust;
  ShowMode();
  OnClickTab(isEntrust ? firstEntrustGrade : 1);
  co_await Seconds(0.2f);
  RefreshList();
  // Started on its own and not awaited: it never returns, so the curtain would be held for good.
  if (isEntrust) Run(TweenPoint());
}

void UIMakeMedicine::ShowMode() {
  entrustBtn.SetActive(!EntrustState);
  entrustShowRoot.SetActive(EntrustState);
  entrustHideRoot.SetActive(!EntrustState);
}

// Lights the points one after another until StopAll ends it. With five points, lit runs from 0 to
// 5; 4 and 5 both show the full row, which therefore stays for two beats before only the first is
// lit again.
Routine UIMakeMedicine::TweenPoint() {
  for (int lit = 0;; lit = lit < point.Count() ? lit + 1 : 0) {
    for (int i = 0; i < point.Count(); ++i) point[i].SetActive(i <= lit);
    co_await Seconds(0.7f);
  }
}

// From the work of others the way leads back to the own bench first.
void UIMakeMedicine::CloseUI() {
  if (EntrustState) return Entrust(false);
  Close();
}
void UIMakeMedicine::OpenEntrustDesc() { CommonMethod::OpenExplainPage(ExplainType::EntrustMedicine); }

void UIMakeMedicine::OnShopClick() {
  constexpr int medicineTools = 6;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {medicineTools}, .pageNames = {T("medicineShopTool")}});
}

void UIMakeMedicine::LoadModel() { Run(ArriveAtTheBench()); }

Routine UIMakeMedicine::ArriveAtTheBench() {
  // SpawnEffect does nothing without a model, so the effects have to wait for the craftsman.
  co_await Stand("npc_apothecary_old_man", "_anim");
  for (const auto& [effect, bone] : props) SpawnEffect(effect, bone);
  uiModelKit->PlayAnimation("life01");
}

void UIMakeMedicine::OnStartMakeItem(const MakeResult& result) {
  // Given to both routines, so that the result page opens at about the time the brewing animation
  // gives way to the next.
  constexpr float brewingTime = 3.7f;
  Run(Brew(brewingTime));
  ShowResult(result, brewingTime);
}

// The two effects are spawned without a time limit and outlast this routine; OnMakeEndAction takes
// them away.
Routine UIMakeMedicine::Brew(float seconds) {
  uiModelKit->PlayAnimation("life02");
  CommonMethod::PlayUIAudio("MedProduce");
  SpawnEffect(brewing, brewingHand);
  SpawnEffect(brewSteam);
  co_await Seconds(seconds);
  uiModelKit->PlayAnimation("life03");
}

// Reached through the callback that ShowWhenDone puts into the result. It brings the craftsman
// back to the animation he had on arrival.
void UIMakeMedicine::OnMakeEndAction() {
  uiModelKit->PlayAnimation("life01");
  UnSpawnOne(brewing);
  UnSpawnOne(brewSteam);
}
