/*
 * Declares the training room's page, whose buttons lead to the skills, the challenge, the notes
 * and an explanation.
 */
#pragma once
#include "features/union/manor/UIUnionPageBase.h"

namespace msg {
// Declared here because references are enough for the handlers; the source file includes the full
// protocol.
struct SCEnterUnionTrainRoom;
struct SCTRStrongerChallenge;
}

// The training room: the members' skills, and the union's champion with their notes.
class UnionTrainPage : public UIUnionPageBase {
 public:
  void DoOpen() override;

 private:
  void ReceiveUnionTrainRoom(const msg::SCEnterUnionTrainRoom& room);
  // Champions cannot challenge themselves, so the button is hidden from them.
  void RefreshBtn(bool isSelf) { challengeBtn.SetActive(!isSelf); }
  void ClickSkillBtn();
  void OnChallenge() { Run(Challenge()); }
  // Static, as it needs nothing of the page across its waits; ShowNotes is alike.
  static Routine Challenge();
  void ReceiveChallenge(const msg::SCTRStrongerChallenge& reply);
  void OnRaider() { Run(ShowNotes()); }
  static Routine ShowNotes();
  void OnDetail();

  Ui<Button> skillBtn{this, "skillBtn", &UnionTrainPage::ClickSkillBtn};
  Ui<Button> challengeBtn{this, "challengeBtn", &UnionTrainPage::OnChallenge};
  Ui<Button> raiderBtn{this, "raiderBtn", &UnionTrainPage::OnRaider};
  Ui<Button> detailBtn{this, "detailBtn", &UnionTrainPage::OnDetail};
};
