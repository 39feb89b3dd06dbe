/*
 * Builds the union name for display and checks the length of one typed in.
 */
#include "features/union/joining/UnionNames.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "framework/tools/ClassExtend.h"

std::string ShownUnionName(const std::string& name) {
  const std::string shown = ChatMarkup::OfName(name);
  // The number is padded to three digits but not cut: 7 gives "_007", 1234 gives "_1234".
  return Data<UnionData>().isNameRepeated ? fmt::format("{}_{:03}", shown, Me().serverId) : shown;
}

bool IsUnionNameFitting(std::string_view name) {
  // Both ends are allowed: 4 and 12 fit, 3 and 13 do not. The unit is what GetStringLength counts.
  constexpr int least = 4, most = 12;
  const int length = GetStringLength(name);
  return length >= least && length <= most;
}
