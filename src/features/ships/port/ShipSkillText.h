#pragma once
#include "engine/text/Text.h"
#include "protocol/ship.h"
#include "ui/pictures/TextureKit.h"

using ShipSkillAttributes = std::vector<msg::Ref<msg::ShipAttributeInfo>>;

// What was drawn into a slot: the picture of its first attribute, and a line for each.
void ShowShipSkill(const ShipSkillAttributes& attributes, TextureKit& icon, Text& text);

// The levels at which a ship's slots open, the first slot's first.
std::vector<int> SkillUnlockLevels(int shipId);
