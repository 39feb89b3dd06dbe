#include "features/collections/DressingRoomData.h"

#include "base/Parse.h"
#include "base/Text.h"

static const LoginDataEntry<DressingRoomData> entry;

void DressingRoomData::OnFunctionOpenStateUpdate(std::string_view value) {
  const auto parts = text::Split(value, ",");
  functionState = text::Parse<int>(parts[0]).value_or(functionState);
  isShowInPokedex = parts.size() < 2;
}

void DressingRoomData::Reset() {
  outSideShowFashionId = functionState = 0;
  isShowInPokedex = true;
}
