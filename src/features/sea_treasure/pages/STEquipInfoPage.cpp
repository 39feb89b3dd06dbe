/*
 * Shows one piece of equipment with its score, properties and effect, and offers to fit it out if
 * nobody wears it. DoOpen sets the buttons from the parameter and fills the rest from the pool's
 * row. The fit-out itself happens elsewhere: the click only sends an event with the piece's guid
 * and id.
 */
#include "features/sea_treasure/pages/STEquipInfoPage.h"

#include "base/Text.h"
#include "data/common/Properties.h"
#include "features/sea_treasure/Events.h"
#include "queries/TableSeaTreasureBlo.h"
#include "ui/pictures/ShowPicture.h"

static const PageClass<STEquipInfoPage> stEquipInfoPageEntry{"STEquipInfoPage", PopUp};

STEquipInfoParam STEquipInfoPage::Sample() { return {.equipGuid = 3, .equipId = 600030}; }

void STEquipInfoPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  const bool isFree = param.heroId == -1;
  // A piece that is worn gets the confirm button instead. With no wearer and no equipId, neither
  // button shows.
  canFitOutBtn.SetActive(isFree && param.equipId != -1);
  confirmBtn.SetActive(!isFree);
  const auto* row = TableSeaTreasureBlo::GetTreasureEquipPoolById(param.equipId);
  if (!row) return;
  ShowPicture(*icon, TextureType::EQUIP, row->icon);
  equipName = std::string(row->name);
  equipScore = int{row->score};
  CreateProps(row->addProps);
  std::vector<std::string> lines;
  // The separator is a backslash followed by the letter n, two characters as the table spells
  // them, not a real line break. Empty lines are dropped.
  for (const auto line : text::Split(row->suitIntro, "\\n")) {
    if (!line.empty()) lines.emplace_back(line);
  }
  effectLablePref.Show(lines, [](Text& label, const std::string& line) { label.SetText(line); });
}

void STEquipInfoPage::CreateProps(std::string_view addProps) {
  std::vector<std::pair<int, double>> props;
  for (const auto part : text::Split(addProps, ";")) {
    const auto pieces = text::Split(part, ",");
    // "1,20;4,1.5" gives two rows; a part without exactly two pieces, such as the empty one after
    // a last semicolon, is skipped.
    if (pieces.size() == 2) props.emplace_back(text::ParseOr(pieces[0], 0), text::ParseOr(pieces[1], 0.0));
  }
  keyValuePref0.Show(props, [](EquipPropKeyValue& row, const auto& prop) {
    const bool isPercent = CommonMethod::GetPropIsPercent(prop.first);
    row.SetKeyValue(prop.first, GetPropValue(isPercent, prop.first, prop.second), isPercent, true);
  });
}

// Shares and the speed have one decimal, the others none.
double STEquipInfoPage::GetPropValue(bool isPercent, int propId, double value) {
  constexpr int speed = 4;
  // Cuts and doesn't round: 0.1239 becomes 123.9, then 123, then 12.3.
  if (isPercent) return std::trunc(value * 1000) / 10;
  // A speed of 10.58 becomes 10.5. Other values go to the nearest whole number, and in the default
  // rounding mode a half goes to the even one: 12.5 gives 12.
  return propId == speed ? std::trunc(value * 10) / 10 : std::nearbyint(value);
}

void STEquipInfoPage::OnClickFitOut() {
  const auto param = Param<Parameter>();
  // The event carries no hero, so the listener decides who gets the piece; SeaFormationPage gives
  // it to its selected hero.
  EventManager::TriggerEvent(CommonEvent::ST_EQUIP_FITOUT, param.equipGuid, param.equipId);
  Close();
}
