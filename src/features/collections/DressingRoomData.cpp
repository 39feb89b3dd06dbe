#include "features/collections/DressingRoomData.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "framework/core/ClientStep.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/fashion.h"

static const LoginDataEntry<DressingRoomData> dressingRoomDataEntry;
static const ClientStep steps[] = {
    {ClientStep::InitDressingRoom, [] { DressingRoomData::Instance().InitData(); }},
    {ClientStep::RequestFashions, [] { DressingRoomData::Instance().RequestFashionInfo(false); }},
};

void DressingRoomData::InitData() { NOT_BUILT("the lists of fashions and of their characters"); }
void DressingRoomData::RequestFashionInfo(bool) { NOT_BUILT("asking for the player's fashions"); }

void DressingRoomData::FashionUnlock(const msg::FashionInfo&) { NOT_BUILT("a new fashion"); }

bool DressingRoomData::IsSwitchOpen() const {
  return SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_DressingRoom);
}

void DressingRoomData::RequestFashionEquipOnPlayer(int fashionId) {
  if (IsSwitchOpen()) Ask(msg::CSOnPlayerFashion{.fashionId = fashionId});
}

void DressingRoomData::OnFunctionOpenStateUpdate(std::string_view value) {
  const auto parts = text::Split(value, ",");
  functionState = text::Parse<int>(parts[0]).value_or(functionState);
  isShowInPokedex = parts.size() < 2;
}

void DressingRoomData::Reset() {
  outSideShowFashionId = functionState = 0;
  isShowInPokedex = true;
}
