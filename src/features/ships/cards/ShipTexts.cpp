/*
 * Words and countdowns that several ship views share. A property list becomes one line of text per
 * entry, a reform row fills its number and attribute texts, and a label counts down to the moment
 * a ship is built and then marks her as created.
 */
#include "features/ships/cards/ShipTexts.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/common/Times.h"
#include "tables/TableShipReform.h"
#include "tables/TableTextBlo.h"

std::vector<std::string> ShipAttributes(std::string_view propList) {
  std::vector<std::string> lines;
  for (const auto& [property, value] : Cells<int, float>(propList))
    lines.push_back(T("ShipAtt", CommonMethod::GetPropertyName(property), value));
  return lines;
}

void ShowShipValues(const TableShipReform& row, const UiList<Text>& numbers, const UiList<Text>& attributes,
                    std::span<const char* const> keys) {
  numbers.Show(std::array{row.speed, row.food, row.warehouse}, [&](Text& text, int number, int index) {
    // Speed decides for all three numbers: with speed -1 and food 50, food reads "-" too.
    const std::string shown = row.speed < 0 ? "-" : std::to_string(number);
    // The index runs from 0 to 2, so keys must be empty or hold at least three.
    text.SetText(keys.empty() ? shown : T(keys[index], shown));
  });
  attributes.Show(ShipAttributes(row.propList), [](Text& text, const std::string& line) { text.SetText(line); });
}

void CountDownToShip(TimeLeftLabel& label, const std::shared_ptr<ShipData>& ship, Callback<void()> whenBuilt,
                     const char* key) {
  const auto words = [key](TimeSpan left) {
    return key ? T(key, CommonMethod::HourClock(left)) : CommonMethod::HourClock(left);
  };
  label.CountTo(ship->buildTime, words, [ship, whenBuilt] {
    // Only a ship still being built is moved on, so a state that has changed meanwhile is kept.
    // whenBuilt runs either way.
    if (ship->IsCreating()) ship->SetShipState(msg::ShipState::CREATED);
    whenBuilt();
  });
}
