/*
 * Keeps the row's index for a later click and shows its text.
 */
#include "features/console/LogInfinityCell.h"

static Class<LogInfinityCell> logInfinityCellEntry{"LogInfinityCell"};

void LogInfinityCell::SetItem(int index, const std::string& text) {
  indexTemp = index;
  if (logText) logText->SetText(text);
}
