/*
 * Fills the panel that tells about a formation or its layout. RefreshUI picks one of two views by
 * the tab: ShowArray for the layout with the bonuses of its assistants, ShowFormation for the
 * totals of the formation. Both hide the buttons first and then show those that fit the state.
 * ShowArray also keeps the assistants and the description, which the details page is opened with
 * later.
 */
#include "features/formations/frame/FormationOperateInfoPanel.h"

#include "data/common/Properties.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "engine/widgets/Button.h"
#include "features/formations/frame/AssistBonuses.h"
#include "features/formations/own/FormationDetailsPage.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"

static Class<FormationOperateInfoPanel> formationOperateInfoPanelEntry{"FormationOperateInfoPanel"};

void FormationOperateInfoPanel::RefreshUI(const FormationData& formation, int lastArrayId, LeftTabType t,
                                          CenterArrayType ct, std::optional<int> othersLevel) {
  const int level = othersLevel.value_or(formation.CurArrayLv());
  // With the tabs None and Hero neither view is drawn, and what was shown before stays.
  if (t == LeftTabType::Array) ShowArray(formation, level, lastArrayId == formation.curArrayId, ct);
  if (t == LeftTabType::Formation) ShowFormation(formation);
}

void FormationOperateInfoPanel::HideButtons() {
  // Neither ShowArray nor ShowFormation shows autoCombatStrategyBtn again, so whoever wants it
  // must show it after RefreshUI.
  for (const auto* button :
       {&formationOnBtn, &unlockFormationBtn, &arrayOnBtn, &unlockArrayBtn, &arrayUpgradeBtn, &autoCombatStrategyBtn})
    button->SetActive(false);
  InFightObj.SetActive(false);
}

void FormationOperateInfoPanel::ShowArray(const FormationData& formation, int level, bool isInUse, CenterArrayType ct) {
  // Comes before the return below, so that no button of the layout shown before can be pressed
  // while the data is missing.
  HideButtons();
  const auto array = Role().GetArrayDataById(formation.curArrayId);
  if (!array) return;  // until the server has answered
  const auto* row = TableFormationInfoBlo::GetFromationById(array->arrayId);
  const bool isUnlocked = array->isUnlock;
  titleSprite.SetActive(true);
  titleSprite = CommonMethod::GetFormationQualityIconName(FieldOr(row, &TableFormation::FormationQuality, 1));
  titleLabel = fmt::format("{} Lv.{}", array->arrayName, level);
  arrayDescLabel = arrayDesc = array->arrayDesc;
  formationInfoObj.SetActive(false);
  arrayPropPanel.SetActive(true);
  // Must be set before RefreshArrayInfo, which reads the member and not a parameter.
  assistants = AssistBonuses::AssistantsOf(formation, level);
  RefreshArrayInfo();
  InFightObj.SetActive(isInUse);
  // A layout in use offers neither unlocking nor putting into use, but among the assistants it can
  // still be upgraded if it is unlocked.
  unlockArrayBtn.SetActive(!isInUse && !isUnlocked);
  arrayOnBtn.SetActive(ct == CenterArrayType::Main && !isInUse && isUnlocked);
  arrayUpgradeBtn.SetActive(ct == CenterArrayType::Sub && isUnlocked);
}

void FormationOperateInfoPanel::ShowFormation(const FormationData& formation) {
  const auto array = Role().GetArrayDataById(formation.curArrayId);
  HideButtons();
  titleSprite.SetActive(false);
  titleLabel = T(fmt::format("FormationName{}", formation.formationId));
  formationInfoObj.SetActive(true);
  arrayPropPanel.SetActive(false);
  totalFightPowerLabel = fmt::format("{:.0f}", formation.GetTotalPower());
  totalHpLabel = formation.GetTotalHp();
  heroCountLabel = formation.GetBattleHeroCount();
  arrayNameLabel = array ? array->arrayName : "";
  InFightObj.SetActive(formation.isSelected);
  formationOnBtn.SetActive(!formation.isSelected && formation.isUnlcok);
  unlockFormationBtn.SetActive(!formation.isSelected && !formation.isUnlcok);
}

void FormationOperateInfoPanel::RefreshArrayInfo() {
  struct Line {
    int property;
    std::string value;
  };
  std::vector<Line> lines;
  for (const auto& [property, bonus] : AssistBonuses::Of(assistants)) {
    // A property with both a number and a part gets two lines. A part of 0.125 is shown as
    // "+12.5%", and one of 0.05 as "+5%", since {:g} drops zeros at the end.
    if (bonus.addValue != 0) lines.push_back({property, fmt::format("+{}", bonus.addValue)});
    if (bonus.percentValue != 0) lines.push_back({property, fmt::format("+{:g}%", bonus.percentValue * 100)});
  }
  propTxts.Show(lines, [](HeroPropertyRow& row, const Line& line) { row.Show(line.property, line.value); });
  noProps.SetActive(lines.empty());
}

void FormationOperateInfoPanel::OpenFormationDetailsPage() {
  FormationDetailParam param{.arrayDesc = arrayDesc, .heros = {}};
  for (const auto& hero : assistants) {
    const auto rows = TableFormationInfoBlo::GetTableHeroAssistsByHeroId(hero->heroId);
    const auto helps = [&](const auto* row) { return AssistBonuses::CheckHeroConditionIsUnlock(*hero, *row); };
    // One unlocked row is enough to list a hero, and he is listed once however many he has. An
    // assistant without any is left out, as he adds nothing.
    if (std::ranges::any_of(rows, helps)) param.heros.push_back(hero);
  }
  OpenPage<FormationDetailsPage>(std::move(param));
}
