/*
 * Puts a duel question to the player as an item of a queue. The deadline is fixed when the action
 * is built, so time spent waiting behind other questions counts against it. Start opens a box for
 * the time that remains, and its callback Answer sends the reply and ends the action.
 */
#include "features/pvp/PlayerDiscussPvpRequestAction.h"

#include "base/Clock.h"
#include "features/pvp/PlayerDiscussPvPManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"

PlayerDiscussPvpRequestAction::PlayerDiscussPvpRequestAction(int64_t playerId, std::string nickName, float seconds)
    : playerId(playerId), nickName(std::move(nickName)), deadLine(TheClock().Real() + seconds) {}

float PlayerDiscussPvpRequestAction::SecondsLeft() const { return static_cast<float>(deadLine - TheClock().Real()); }

void PlayerDiscussPvpRequestAction::Start() {
  // With no box and no time left IsFinished is already true, so a stale question ends here without
  // an answer being sent.
  if (SecondsLeft() <= 0) return;
  window = MessageBoxManager::CreateMessageBox({.name = MessageBoxManager::MessageBoxType::TeamRequestMessageBox,
                                                .title = T("player_discuss_request_title"),
                                                .content = T("player_discuss_request_tip", nickName),
                                                .callback = {this, &PlayerDiscussPvpRequestAction::Answer},
                                                .boxType = BoxType::TwoButtom,
                                                .timerType = BtnTimerType::LeftBtn,
                                                .timeSecond = SecondsLeft(),
                                                .display = T("Team_Refuse")});
  if (window) window->SetConfirmButtonText(T("Btn_Agree"));
}

void PlayerDiscussPvpRequestAction::Answer(int choice) {
  isFinished = true;
  PlayerDiscussPvPManager::CSDiscussFightResponse(choice == 1, playerId);
}

void PlayerDiscussPvpRequestAction::CloseBox() {
  // Emptying the handle first lets Abort and UnInit both come here: the second finds no box to
  // click.
  if (const auto box = std::exchange(window, nullptr); box && !box->IsAnswered()) box->ClickClose();
}
