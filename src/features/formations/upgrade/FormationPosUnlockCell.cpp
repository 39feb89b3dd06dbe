#include "features/formations/upgrade/FormationPosUnlockCell.h"

#include "tables/TableTextBlo.h"

static Class<FormationPosUnlockCell> formationPosUnlockCellEntry{"FormationPosUnlockCell"};

void FormationPosUnlockCell::SetUnlockInfo(int pos, int lv, State state) {
  left = T("Formation_Sub_Unlock", pos);
  right = fmt::format("{}{}", T("Formation_Sub_Reach_Lv"), lv);
  SetState(state);
}

void FormationPosUnlockCell::SetState(State state) {
  normalObj.SetActive(state == Open);
  lockedObj.SetActive(state == Locked);
  locekdObjEff.SetActive(state == WillOpen);
  unlockEff->Hide();
}

Routine FormationPosUnlockCell::PlayEffect() {
  co_await Seconds(0.3f);
  SetState(Open);
  unlockEff->SwitchEffect(std::string("Particles/02_UI/zhenrong/zhenrong_jihuo"), true);
  unlockEff->Show();
  co_await Seconds(1);
  unlockEff->Hide();
}
