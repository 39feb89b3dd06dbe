/*
 * Declares the page for the end of a raid, one class for both sides. DoOpen chooses the side from
 * the parameter and leaves in the fields what the buttons need later: side and outcome for
 * closing, name and fights for the playback.
 */
#pragma once
#include "features/home_land/HomeLandFightResultArgs.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// How a raid has ended, for the player who sailed out or for the one whose home it was.
class HomeLandFightResult : public QXPage {
 public:
  static constexpr auto Intended = "back";  // to the home
  using Parameter = HomeLandFightResultArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  // This one and ShowDefence read their settle message without a test, so DoOpen calls each only
  // when that message is there.
  void ShowAttack(const Parameter& args);
  void ShowDefence(const Parameter& args);
  void OnClickClosePage();
  void OnClickFightPlayback();

  Ui<Node> winRoot{this, "winRoot"}, failRoot{this, "failRoot"};
  Ui<Node> attackWin{this, "attackWin"}, attackFail{this, "attackFail"};
  Ui<Node> defenderWin{this, "defenderWin"}, defenderFail{this, "defenderFail"};
  Ui<Text> fightValue{this, "fightValue"}, newFightValue{this, "newFightValue"};
  // These two serve a lost defence, the pair above a won attack; both take the old value from the
  // parameter and the new one from the message.
  Ui<Text> dFightValue{this, "dFightValue"}, dNewFightValue{this, "dNewFightValue"};
  Ui<Text> plunderTime{this, "plunderTime"}, newPlunderTime{this, "newPlunderTime"};
  Ui<CommonIcon> getItem{this, "getItem"}, lostItem{this, "lostItem"};
  Ui<Button> playback{this, "playback", &HomeLandFightResult::OnClickFightPlayback};
  Ui<Button> closeBtn{this, "closeBtn", &HomeLandFightResult::OnClickClosePage};

  // Set anew at each opening, and read again when the page is closed.
  bool isWin = false, isAttack = true;
  std::string enermyName;
  std::vector<msg::Ref<msg::HomeLandClientFightResult>> oneResults;
};
