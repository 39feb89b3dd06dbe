#pragma once

// What the client does for auto-chess. The server's phases are `msg::AutoChessStateType`.
enum class AutoChessModeState {
  None,
  ResLoadState,       // a new match is loaded, and waits for the others
  GameFieldtate,      // the board
  FightState,         // nothing goes there
  FightToFieldState,  // nor there
  LeaveState,         // nor there
  ReconnectState,     // a running match is loaded
  ShowFightState,     // a round's fight, from the arrival of the opponent to the shot at the loser
};
