#pragma once
#include "data/LoginData.h"

namespace msg {
struct FashionInfo;
}

// The fashions that the player has collected, and the one shown in the world.
class DressingRoomData : public LoginData {
 public:
  static DressingRoomData& Instance() { return Data<DressingRoomData>(); }

  int outSideShowFashionId = 0;  // 0: the captain of the formation is shown
  int functionState = 0;
  bool isShowInPokedex = true;

  void InitData();  // from the tables
  void RequestFashionInfo(bool isBlock);

  bool IsSwitchOpen() const;
  bool IsFunctionOpen() const { return functionState > 0; }
  void OnFunctionOpenStateUpdate(std::string_view value);
  void RequestFashionEquipOnPlayer(int fashionId);  // 0 takes it off
  void FashionUnlock(const msg::FashionInfo& info);

  void Reset() override;
};
