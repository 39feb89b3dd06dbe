#pragma once
#include <algorithm>
#include <string>
#include <string_view>

#include "engine/animation/MinMaxCurve.h"

class Node;
class Rect;

// In units of 16 bits, as servers count: an emoji takes two.
size_t UnitsOf(std::string_view text);
// How much room a text takes where names and chat lines have limits: wide characters count 2.
int GetStringLength(std::string_view text);
// Blanks around the text do not count, and a text of blanks is never legal. A limit of -1 is none.
bool IsLegalLength(std::string_view text, int min, int max);
bool ContainSpaceChars(std::string_view text);  // inside of it
// As much of the text as has room. Letters of Western Europe count 1 here, not 2 as above.
std::string_view SubStringEx(std::string_view text, int length);

inline int CharsLength(std::string_view text) { return static_cast<int>(text.size()); }  // in bytes
// Where a leading number ends; 0 where there is none or nothing else, -1 for an empty text.
int IndexOfNoDigit(std::string_view text);

template <class Messages>
bool Contain(const Messages& messages, int64_t sendTime) {
  return std::ranges::any_of(messages, [=](const auto& message) { return message && message->sendTime == sendTime; });
}

void SetLocalPosX(Node* node, float x);
void SetAnchoredPosX(Rect* rect, float x);
// "Canvas/Page/Title"; without the topmost name unless `isExistRoot`.
std::string GetPath(const Node* node, bool isExistRoot);

float GetMaxValue(const Curve& curve);  // at its keys; at least -1
float GetMaxValue(const MinMaxCurve& curve);
