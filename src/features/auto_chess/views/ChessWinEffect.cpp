/*
 * Requests the settlement of the fight when created and shows its gold once the answer arrives.
 */
#include "features/auto_chess/views/ChessWinEffect.h"

#include "features/auto_chess/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/auto_chess.h"

static Class<ChessWinEffect> chessWinEffectEntry{"ChessWinEffect"};

void ChessWinEffect::OnCreate() {
  // Listening starts before the request, so the answer cannot be missed.
  On(&ChessWinEffect::SetBonusToVictory);
  Ask(msg::CSAutoChessGetFightSettle{});
}

void ChessWinEffect::SetBonusToVictory(const msg::SCAutoChessGetFightSettle& settled) {
  BonusRoot.SetActive(settled.gold > 0);
  // Without gold the root stays hidden and no meteor flies.
  if (settled.gold <= 0) return;
  BonusToVictory = fmt::format("+{}", settled.gold);
  EventManager::TriggerEvent(CommonEvent::ON_PlayEffect_Meteor);
}
