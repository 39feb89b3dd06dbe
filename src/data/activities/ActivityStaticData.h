#pragma once
#include "data/LoginDataOf.h"

// Where the player wanted to go. The page that leads there clears the flag.
struct ActivityJumps {
  bool Goto_Union_Center = false, Goto_Union_StoreRoom_Donate = false;
  bool Goto_Ship_Compose = false, Goto_Ship_Decompose = false;
};

class ActivityStaticData : public LoginDataOf<ActivityJumps> {
 public:
  void ClearStaticData() { Reset(); }
};

struct ActivityFlags {
  bool MonthLogin_SignIn = false;  // the welfare page opens by itself once a day
};

class ActivityDataRecord : public LoginDataOf<ActivityFlags> {};
