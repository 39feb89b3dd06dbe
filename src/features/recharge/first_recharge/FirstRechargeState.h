#pragma once
#include "data/LoginData.h"

// Which buttons the older panel of the first payment shows.
class FirstRechargeState : public LoginData {
 public:
  void Listen() override;
  void Reset() override { state = 0; }

  int FRState() const { return state; }
  void SetFRState(int st);
  void GetFRReward(int st);  // the reward was received

 private:
  int state = 0;
};
