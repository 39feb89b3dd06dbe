#include "framework/tools/ClassExtend.h"

#include "base/Log.h"
#include "base/Text.h"
#include "engine/layout/Rect.h"

namespace {
// Characters beyond the first 65,536 are two of the units that the limits count in, each of them a wide one.
int Weight(char32_t character, char32_t lastNarrow) {
  if (character > 0xFFFF) return 4;
  return character > lastNarrow ? 2 : 1;
}
}

size_t UnitsOf(std::string_view text) {
  size_t units = 0;
  while (!text.empty()) units += text::TakeCharacter(text) > 0xFFFF ? 2 : 1;
  return units;
}

int GetStringLength(std::string_view text) {
  int length = 0;
  while (!text.empty()) length += Weight(text::TakeCharacter(text), 127);
  return length;
}

bool IsLegalLength(std::string_view text, int min, int max) {
  const auto trimmed = text::Trim(text);
  if (trimmed.empty()) return false;
  const int length = GetStringLength(trimmed);
  return (max == -1 || length <= max) && (min == -1 || length >= min);
}

bool ContainSpaceChars(std::string_view text) { return text::Trim(text).find_first_of(" \t") != text.npos; }

std::string_view SubStringEx(std::string_view text, int length) {
  auto rest = text;
  while (!rest.empty()) {
    auto next = rest;
    length -= Weight(text::TakeCharacter(next), 254);
    if (length < 0) break;
    rest = next;
  }
  return text.substr(0, text.size() - rest.size());
}

int IndexOfNoDigit(std::string_view text) {
  if (text.empty()) return -1;
  const auto found = text.find_first_not_of("0123456789");
  return found == text.npos ? 0 : static_cast<int>(found);
}

void SetLocalPosX(Node* node, float x) {
  if (!node) return;
  Vec3 position = node->LocalPosition();
  position.x = x;
  node->SetLocalPosition(position);
}

void SetAnchoredPosX(Rect* rect, float x) {
  if (rect) rect->SetAnchored({x, rect->Anchored().y});
}

std::string GetPath(const Node* node, bool isExistRoot) {
  if (!node) {
    Log::Error("对象为空");
    return "";
  }
  std::string path = node->Name();
  for (const Node* above = node->Parent(); above && (isExistRoot || above->Parent()); above = above->Parent()) {
    path = above->Name() + "/" + path;
  }
  return path;
}

float GetMaxValue(const Curve& curve) {
  float most = -1;
  for (const auto& key : curve.keys) most = std::max(most, curve.At(key.time));
  return most;
}

float GetMaxValue(const MinMaxCurve& curve) {
  struct Most {
    float operator()(float constant) const { return constant; }
    float operator()(const Curve& over) const { return GetMaxValue(over); }
    float operator()(const std::pair<Curve, Curve>& two) const {
      return std::max(GetMaxValue(two.first), GetMaxValue(two.second));
    }
    float operator()(const std::pair<float, float>& two) const { return two.second; }
  };
  return std::visit(Most{}, curve);
}
