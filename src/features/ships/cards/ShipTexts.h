#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableShipReform;

// What the pages and cards of ships tell alike.

// What a ship does for her crew: "Attack +120".
std::vector<std::string> ShipAttributes(std::string_view propList);

// Speed, food and hold, in words of these keys or as bare numbers, and what she does for her crew. Ships that do not
// trade have "-".
inline constexpr const char* shipValueKeys[] = {"ShipSpeed", "ShipFood", "ShipCapacity"};
void ShowShipValues(const TableShipReform& row, const UiList<Text>& numbers, const UiList<Text>& attributes,
                    std::span<const char* const> keys = {});

// "1:02:05" until she is built. From then on she is one that can be received, also before the server says so.
void CountDownToShip(TimeLeftLabel& label, const std::shared_ptr<ShipData>& ship, Callback<void()> whenBuilt,
                     const char* key = nullptr);
