/*
 * Spells a whole number out of pooled digit nodes under its own node. SetValue hands the old
 * digits back, resizes the node to the new number and spawns one node for each numeral;
 * SetGradient then colours what stands there, so it belongs after SetValue.
 */
#include "battle/panels/popups/PopupTextLabel.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "battle/units/Battlefield.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "ui/texts/TextEffects.h"

static Class<PopupTextLabel> popupLabelEntry{"PopupTextLabel"};

void PopupTextLabel::SetValue(int value) {
  static const std::string digitPath = "restobundle/Prefab/PopupText/OneCharacter";
  auto& pools = GameObjectPoolManager::Instance();
  for (Node* digit : textCache) {
    if (digit) pools.Unspawn(digit);
  }
  textCache.clear();

  _value = value;
  // Widening to 64 bits first keeps the lowest int in range, as its absolute value doesn't fit an
  // int.
  const std::string digits = fmt::format("{}", std::abs(int64_t{value}));
  const float width = digitWidth * static_cast<float>(digits.size());
  node.rect->SetSizeDelta({width, node.rect->SizeDelta().y});
  for (size_t i = 0; i < digits.size(); ++i) {
    Node* digit = pools.SpawnBundleObject(digitPath);
    if (!digit) continue;
    // At a width of 24, the three digits of -123 stand at x -24, 0 and 24 and at y 2, 0 and 2.
    Battlefield::Put(*digit, node, {(static_cast<float>(i) + 0.5f) * digitWidth - width / 2, i % 2 ? 0.f : 2.f, 0});
    digit->SetName(digits.substr(i, 1));
    digit->SetActive(true);
    if (auto* label = digit->GetBelow<Text>(true)) label->SetText(digit->Name());
    textCache.emplace_back(digit);
  }
}

void PopupTextLabel::SetGradient(const Color& top, const Color& bottom) {
  for (auto* gradient : node.GetAllBelow<Gradient>(true)) gradient->SetColor(Color32(top), Color32(bottom));
}
