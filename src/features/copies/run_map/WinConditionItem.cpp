/*
 * Writes one goal as coloured rich text, keeping its words so that the state can change without
 * them.
 */
#include "features/copies/run_map/WinConditionItem.h"

static Class<WinConditionItem> winConditionItemEntry{"WinConditionItem"};

void WinConditionItem::SetInfo(bool isOpen, const std::string& words) {
  if (!words.empty()) str = words;
  conditionStr = fmt::format("<color={}>{}</color>", isOpen ? "#FFE668FF" : "#FFFFFFFF", str);
  constexpr int afterTheNext = 2;
  // Only a finished goal is moved; an open one keeps its place.
  if (isOpen) node.SetIndex(afterTheNext);
}

template ClassInfo& ClassInfo::Of<WinConditionItem>();
