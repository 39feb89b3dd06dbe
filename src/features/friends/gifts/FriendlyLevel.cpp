#include "features/friends/gifts/FriendlyLevel.h"

#include "features/friends/gifts/TableFriendValueBlo.h"

// The last row says how its level is called, not how far it reaches.
FriendlyLevel FriendlyLevel::Of(int points) {
  FriendlyLevel level;
  const auto rows = TableFriendValueBlo::GetAllFriendValue();
  for (int i = 0; const auto* row : rows) {
    level = {row->id, level.to, row->value, ++i == std::ssize(rows)};
    if (points < row->value) break;
  }
  return level;
}
